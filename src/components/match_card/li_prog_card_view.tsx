/*
 * Draws a list card for a live programme, with its picture, title and state. The title and picture
 * come from the programme, while programmeStateOf settles the time, wording, tone and camera icon
 * from programme and match together.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './match_card.module.css'
import { programmeStateOf } from './match_card_texts'

/** Takes the place of the match card for a record that carries a live programme. */
export function LiProgCardView({ match, onTap }: { match: MatInfoDataModel; onTap?: () => void }) {
  // A record without a programme gives an empty object here, so the card still draws, only without
  // a title.
  const { title, titleImg } = match.liveProgram ?? {}
  // The time is an empty string once the programme has begun, and that leaves its span out.
  const { time, text, tone, hasIcon } = programmeStateOf(match)
  return (
    <article className={styles.card}>
      <button type="button" className={styles.open} aria-label={title} onClick={onTap} />
      <div className={styles.programme}>
        <CusImgCacheView
          url={titleImg}
          imageType={ImgCacheType.matchLogo}
          defImagePath={Res.png('default_competition_logo')}
          w={50}
          h={50}
          fit="cover"
          borderRadius={8}
        />
        <b className="ellipsis">{title}</b>
        <div className={styles.state}>
          {time && <span>{time}</span>}
          <span data-tone={tone}>
            {hasIcon && <Icon name="camera" className={styles.solid} />}
            {text}
          </span>
        </div>
      </div>
      <div className={styles.lower}>
        <span className={styles.bar}>
          <Icon name="star" className={cx(styles.solid, styles.star)} />
          活动
        </span>
      </div>
    </article>
  )
}

// Set on the function itself, so the height can be read without drawing a card.
LiProgCardView.height = 150
