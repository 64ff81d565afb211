import { LiveFlgAnimateView } from '@/components/badges/live_flg_animate_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './video_marks.module.css'

/** A mark takes its corner of the positioned box around it, or with `inline` stands in a row. */
interface MarkProps {
  inline?: boolean
  small?: boolean
  className?: string
}

function _classes(mark: string, { inline, small, className }: MarkProps): string {
  return cx(styles.mark, mark, inline && styles.inline, small && styles.small, className)
}

/** At the bottom right of the video that is playing. */
export function PlayingBadge(props: MarkProps) {
  return (
    <span className={_classes(styles.playing, props)} role="img" aria-label="正在播放">
      <LiveFlgAnimateView width={18} height={18} barColor="#FFFC00" />
    </span>
  )
}

/** At the top right of a paid video, until it is bought. */
export function PayMark({ paid, bought, ...props }: MarkProps & { paid?: boolean; bought?: boolean }) {
  if (!paid || bought) return null
  return (
    <img className={_classes(styles.pay, props)} src={Res.png('match_detail_need_pay_icon')} alt="付费" />
  )
}

/** A dark badge at the bottom right; `inline`, the bare text. */
export function VideoLength({ seconds, ...props }: MarkProps & { seconds?: string }) {
  return <span className={_classes(styles.length, props)}>{TimeTool.formatDuration(seconds)}</span>
}
