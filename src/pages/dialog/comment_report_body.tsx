/*
 * Shows the reasons for a report as buttons and closes the dialog with the whole reason that was
 * tapped, text and code together.
 */
import { JuBaoType } from '@/common/constants/ju_bao_type'
import { useClose } from '@/platform/route_context'
import styles from './comment_report_body.module.css'
import type { ReportReason } from './comment_report_view_dialog'

const DEFAULT_CODES = [5, 3, 6, 2, 7, 4, 8]

export default function CommentReportBody({ reasons }: { reasons?: ReportReason[] }) {
  const close = useClose()
  // An empty array counts as none given and falls back to the default codes, whose order is the
  // order of the buttons.
  const offered = reasons?.length
    ? reasons
    : DEFAULT_CODES.map((code) => ({ text: JuBaoType.reasonTypes.get(code), code }))
  return (
    <section className={styles.card} aria-label="举报" data-costs>
      {offered.map((reason) => (
        <button key={reason.code} type="button" className="ellipsis" onClick={() => close(reason)}>
          {reason.text}
        </button>
      ))}
    </section>
  )
}
