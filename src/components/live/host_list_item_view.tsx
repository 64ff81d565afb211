/*
 * Renders one row of a streamer list: avatar, name, match counts, a rating bar and the average
 * score. The source and the playing flag come straight from the props, while the figures and the
 * viewer's own pick come from the state object. A tap on the stars goes to that state, and its new
 * values are drawn by the same row.
 */
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { MarqueeText } from '@/components/text/marquee_text'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { CustomRatingBar } from './custom_rating_bar'
import { type HostListItemProps, HostListItemState } from './host_list_item_state'
import styles from './host_list_item_view.module.css'

/**
 * The bound is inclusive and is held against the unformatted average: 7 gets the highlight, 6.99
 * doesn't, whatever the one-decimal text shows.
 */
const GOOD_AVERAGE = 7

/** A streamer of a match, with the stars that rate them. `onTap` is a tap on the rest of the row. */
export function HostListItemView({ onTap, ...props }: HostListItemProps & { onTap?: () => void }) {
  // `onTap` was split off above, so the state object sees only the props that concern the
  // streamer.
  const state = useViewState(HostListItemState, props)
  const { sourceModel: source, isPlaying } = props
  const { grade, rateCount, gradeAvg } = state.figures
  const name = source.authorName ?? ''
  // An entry with count 3 and name 足球 reads "3场足球", and a missing count reads as 0. The separator
  // is two non-breaking spaces, because HTML would collapse ordinary ones. A missing list gives
  // undefined and an empty one gives '', and either leaves the marquee out.
  const counts = source.countList
    ?.map((entry) => `${entry.count ?? 0}场${entry.name ?? ''}`)
    .join('\u00a0\u00a0')
  // The row-wide button is a sibling of the avatar button and the stars, not their parent, since
  // HTML forbids interactive elements inside a button. Without `onTap` it isn't rendered at all.
  // The bar prefers the viewer's pick to the loaded grade, and `??` lets a pick of 0 stand.
  return (
    <article className={styles.row} aria-label={name} aria-current={isPlaying}>
      {onTap && <button type="button" className={styles.whole} aria-label={`观看${name}`} onClick={onTap} />}
      <button
        type="button"
        className={styles.control}
        aria-label="主播主页"
        onClick={() => props.onTapAuthor(source)}
      >
        <UserAvatar
          user={{ photo: source.authorPhoto, vipID: source.vipID }}
          size={92}
          borderWidth={2}
          borderColor="#3465FF"
          isLive={isPlaying}
          badgeRight={2}
        />
      </button>
      <div className={styles.about}>
        <div className={styles.name}>
          <b className="ellipsis">{name}</b>
          <CusUserLvMarkView user={source} />
        </div>
        {counts && <MarqueeText className={cx(styles.note, styles.counts)} text={counts} />}
        <div className={styles.control}>
          <CustomRatingBar
            value={state.picked ?? grade}
            starSize={30}
            spacing={10}
            onRatingUpdate={(score) => state.rate(score)}
          />
        </div>
      </div>
      <div className={styles.figures}>
        <b className={cx(gradeAvg >= GOOD_AVERAGE && styles.good)}>{G.formatNumToStr(gradeAvg, 1)}</b>
        <span className={styles.note}>{rateCount}位Korvel评分</span>
      </div>
    </article>
  )
}
