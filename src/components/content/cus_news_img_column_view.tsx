/*
 * Draws a live room or match as one large button: a picture with a badge and a footer, and below
 * it either a title or two team rows. `titleH` alone decides between the two. Sizes are turned
 * into aspect ratios, so the card scales with the width it gets.
 */
import type { ImgCacheType } from '@/common/img_cache_type'
import { LiveFlgAnimateView } from '@/components/badges/live_flg_animate_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './cus_news_img_column_view.module.css'

/**
 * Any other value draws no overlay either, since only `live` and `pictureSet` are checked for.
 */
export const NewsImgOverlay = { none: -1, live: 0, pictureSet: 1 } as const

interface Props {
  /** The source, the author or the match's status. */
  srcName?: string
  /**
   * The default image is passed along with it for when there is none.
   */
  iconUrl?: string
  onTap?: () => void
  popularity?: number
  title?: string
  /**
   * Cuts the title only; team names are kept to one line by their own style.
   */
  titleMaxLines: number
  /** With a home team, the two teams and their scores take the title's place. */
  titleH?: string
  /**
   * Counts as 0 when it is left out, like `scoreA`.
   */
  scoreH?: number
  /**
   * Drawn only together with `titleH`; without it the away row has a score but no name.
   */
  titleA?: string
  scoreA?: number
  /** A `NewsImgOverlay`; the live badge when it is left out. */
  type?: number
  /** Only the proportions count: the card is as wide as its list makes it. */
  width?: number
  /**
   * Gives the card's ratio together with `width`. At 338 by 348 with an `imageHeight` of 228, the
   * picture takes 228 parts of the height and leaves 120 for the text.
   */
  height?: number
  /**
   * Shares `width` with the card's ratio, so changing the width alone alters the shape of both.
   */
  imageHeight?: number
  imageType?: ImgCacheType
  /**
   * Colours `srcName` in the footer and nothing else.
   */
  authorColor?: string
  bgColor?: string
  boxShadow?: string
}

/** The picture card of a live room or a live match. */
export function CusNewsImgColumnView(props: Props) {
  const { width = 316, height = 292, imageHeight = 220, scoreH = 0, scoreA = 0 } = props
  // Asks whether the prop was passed, not whether it has a value: an explicit undefined shows no
  // badge, while leaving it out shows the live one.
  const type = 'type' in props ? props.type : NewsImgOverlay.live
  return (
    <button
      type="button"
      className={styles.card}
      style={{ aspectRatio: width / height, background: props.bgColor, boxShadow: props.boxShadow }}
      onClick={props.onTap}
    >
      <span className={styles.picture} style={{ aspectRatio: width / imageHeight }}>
        <CusImgCacheView
          className={styles.cover}
          url={props.iconUrl}
          imageType={props.imageType}
          defImagePath={Res.homeDefaultImg}
          defFit="cover"
        />
        {type === NewsImgOverlay.live && (
          <span className={styles.live}>
            <LiveFlgAnimateView width={14} height={14} barColor="#FFFC00" />
            直播中
          </span>
        )}
        {type === NewsImgOverlay.pictureSet && <Icon name="pictures" className={styles.pictureSet} />}
        <span className={styles.footer}>
          <b className="ellipsis" style={{ color: props.authorColor }}>
            {props.srcName}
          </b>
          <img src={Res.png('hot')} alt="热度" />
          <span>{G.formatPopularity(props.popularity)}</span>
        </span>
      </span>
      {props.titleH ? (
        <span className={styles.scores}>
          <TeamRow name={props.titleH} score={scoreH} against={scoreA} />
          <TeamRow name={props.titleA} score={scoreA} against={scoreH} />
        </span>
      ) : (
        <span className={cx('clamp', styles.title)} style={{ WebkitLineClamp: props.titleMaxLines }}>
          {props.title}
        </span>
      )}
    </button>
  )
}

/**
 * Called once for each team with the scores swapped. At 3 to 1 the home row gets `ahead` and the
 * away score `behind`; at 2 to 2 neither row gets a class. The triangle is in the markup of both
 * rows, and only its class tells who leads.
 */
function TeamRow({ name, score, against }: { name?: string; score: number; against: number }) {
  return (
    <span className={styles.team}>
      <span className="ellipsis">{name}</span>
      <b className={cx(score < against && styles.behind)}>{score}</b>
      <img className={cx(score > against && styles.ahead)} src={Res.png('icon_triangle')} alt="领先" />
    </span>
  )
}
