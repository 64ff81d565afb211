/*
 * Draws the rows by which a user hides an item or reports it. All rows share one button component,
 * and the report row alone unfolds, where a tap on a reason sends at once without a submit step.
 * Hiding is left to the caller, who is told the kind, while reporting is carried through here and
 * closes the sheet on success.
 */
import { useState } from 'react'
import { JuBaoType } from '@/common/constants/ju_bao_type'
import { Icon } from '@/components/pictures/icons'
import { ReModel } from '@/models/account/report_models'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './report_rows.module.css'
import { REPORTING, sendReport } from './send_report'

export enum ShieldKind {
  notInterested = 1,
  shield = 2,
  seenSimilar = 4,
}

/** The ways to be rid of an item or a live room. */
export function ShieldRows({ report, onShield }: { report: ReModel; onShield: (kind: ShieldKind) => void }) {
  // Called as a function and not used as a component, since a component type created on each
  // render would remount its button each time.
  const row = (title: string, icon: string, kind: ShieldKind) => (
    <CusReportListTitleView title={title} icon={icon} data-costs onClick={() => onShield(kind)} />
  )
  return (
    <>
      {row('不感兴趣', Res.iconNotLike, ShieldKind.notInterested)}
      {row('屏蔽', Res.iconShield, ShieldKind.shield)}
      <CusReportExpansionItemView report={report} reasons={JuBaoType.reasonTypes} />
      {row('看过相似内容', Res.iconHaveSeen, ShieldKind.seenSimilar)}
    </>
  )
}

interface RowProps {
  title: string
  subtitle?: string
  icon: string
  /** Only for a row that unfolds. */
  isExpanded?: boolean
  onClick: () => void
}

/**
 * An undefined isExpanded means a plain row without arrow or aria-expanded; false shows the arrow
 * beside icon and subtitle; true drops icon and subtitle. The remaining props go to the button,
 * which is how data-costs gets there.
 */
export function CusReportListTitleView({ title, subtitle, icon, isExpanded, ...props }: RowProps) {
  return (
    <button type="button" className={styles.row} aria-expanded={isExpanded} {...props}>
      {!isExpanded && <img src={icon} alt="" />}
      <span>
        {title}
        {subtitle && !isExpanded && <small>{subtitle}</small>}
      </span>
      {isExpanded !== undefined && <Icon name="down" className={styles.arrow} />}
    </button>
  )
}

interface ReportProps {
  /** All but its reason. */
  report: ReModel
  reasons: ReadonlyMap<number, string>
}

/** The row that unfolds into reasons. A tap on one sends the report, and closes the sheet if it is taken. */
export function CusReportExpansionItemView({ report, reasons }: ReportProps) {
  const close = useClose()
  const [isExpanded, setExpanded] = useState(false)
  const action = useAction()

  const send = async (reasonType: number) => {
    // Sign-in is asked for at the tap on a reason, so anyone can unfold the row and read the list.
    if (!G.requireSignIn()) return
    // The reason goes into a new model and the prop stays without one, so after a failure another
    // reason can be tapped.
    if (await sendReport(action, ReModel.of({ ...report, reasonType }))) close()
  }
  // Folded reasons stay rendered, and inert keeps them from taps and the Tab key. The subtitle
  // takes the first three in the map's order: A, B, C, D read as A、B、C等.
  return (
    <div>
      <CusReportListTitleView
        title="举报"
        subtitle={`${[...reasons.values()].slice(0, 3).join('、')}等`}
        icon={Res.iconReport}
        isExpanded={isExpanded}
        onClick={() => setExpanded(!isExpanded)}
      />
      <div className={styles.fold} inert={!isExpanded}>
        <div>
          <div className={styles.reasons} data-costs>
            {[...reasons].map(([code, text]) => (
              <button
                key={code}
                type="button"
                disabled={action.isRunning(REPORTING)}
                onClick={() => void send(code)}
              >
                {text}
              </button>
            ))}
          </div>
        </div>
      </div>
    </div>
  )
}
