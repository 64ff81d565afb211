/*
 * Draws a competition's logo, name and follow button on a picture, with the caller's content
 * below. The same ID and sport go two ways: to the follow button as a favourite, and to the
 * competition's page when the logo is tapped.
 */
import type { ReactNode } from 'react'
import { FavType } from '@/common/fav_type'
import { CardButton } from '@/components/buttons/card_tap'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { openCompetition } from '@/pages/competition/comp_details_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './bg_card_view.module.css'

/** Sizes are design units. */
interface Props {
  competitionID?: number
  sportType?: number
  title?: string
  logo?: string
  /**
   * Goes into a CSS `url()` without quotes, so the address can't contain spaces, quotes or
   * parentheses unless they are escaped.
   */
  bgImage: string
  /** Without it the card is as high as its content. */
  height?: number
  /**
   * The title is cut off after this many lines, 3 unless set.
   */
  maxLines?: number
  titleSize?: number
  titleColor?: string
  /** For another margin, and the content's padding. */
  className?: string
  contentClassName?: string
  children?: ReactNode
}

/** A competition's header with a follow button, over content such as its live matches. */
export function BgCardView(props: Props) {
  // The defaults replace undefined only, so an explicit 0 or empty string is kept.
  const { competitionID, sportType, title, maxLines = 3, titleSize = 32, titleColor = '#fff' } = props
  // A favourite is named by text, so 42 becomes '42'. Optional chaining skips only a missing ID,
  // so 0 still becomes '0'.
  const target = { favoriteID: competitionID?.toString(), favType: FavType.competition, sportType }
  // Bound to the logo alone; a tap on the title or the content doesn't open the competition. The
  // title travels along as the name.
  const open = () => openCompetition({ sportType, competitionID, name: title })
  return (
    <section className={cx(styles.card, props.className)} style={{ height: StyleUtil.css(props.height) }}>
      <header style={{ backgroundImage: `url(${props.bgImage})` }}>
        <CardButton className={styles.logo} aria-label={title} onTap={open}>
          <CusImgCacheView
            url={props.logo}
            fit="contain"
            defImagePath={Res.png('default_competition_logo')}
          />
        </CardButton>
        <h3
          className="clamp"
          style={{ color: titleColor, fontSize: StyleUtil.sp(titleSize), WebkitLineClamp: maxLines }}
        >
          {title}
        </h3>
        <FollowBtniew
          {...target}
          className={styles.follow}
          unText={
            <>
              <Icon name="add" />
              关注
            </>
          }
          inFeed
        />
      </header>
      <div className={cx(styles.content, props.contentClassName)}>{props.children}</div>
    </section>
  )
}
