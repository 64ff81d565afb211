/*
 * The form for a report: choose one reason, describe it where the choice calls for words, submit.
 * Both inputs live in local state until submit merges them into a new model and gives it to
 * sendReport. That tells the user the outcome, so the form only closes on success and otherwise
 * keeps what was entered.
 */
import { type ReactNode, useState } from 'react'
import { JuBaoType } from '@/common/constants/ju_bao_type'
import { Button } from '@/components/buttons/button'
import { TextField } from '@/components/forms/text_field'
import { ReModel } from '@/models/account/report_models'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { G } from '@/utils/g'
import { SheetFrame, SheetHeader } from '../dialog/sheet_frame'
import styles from './report_sheet_body.module.css'
import { REPORTING, sendReport } from './send_report'

/**
 * Compared with the codes of JuBaoType.reasonTypes, so it has to follow if the reason that opens
 * the text field gets another code there.
 */
const OTHER_REASON = 4

export default function ReportSheetBody({ report, header }: { report?: ReModel; header?: ReactNode }) {
  const close = useClose()
  // Undefined stands for no choice yet. Submit compares with undefined, so a code of 0 would count
  // as chosen.
  const [reasonType, setReasonType] = useState<number>()
  const [reasonCont, setReasonCont] = useState('')
  const action = useAction()

  const submit = async () => {
    // Nothing is sent until both checks pass; each failing one ends the submit with its own toast.
    if (!report) return G.toast('错误的举报参数')
    if (reasonType === undefined) return G.toast('请选择一项举报类型')
    if (await sendReport(action, ReModel.of({ ...report, reasonType, reasonCont }))) close()
  }
  return (
    <SheetFrame aria-label="举报" onSubmit={submit}>
      <SheetHeader>举报</SheetHeader>
      <div className={styles.body}>
        {header}
        <div className={styles.fields} inert={action.isRunning(REPORTING)}>
          <h3>请选择举报类型</h3>
          <div className={styles.reasons}>
            {[...JuBaoType.reasonTypes].map(([code, text]) => (
              <button
                key={code}
                type="button"
                aria-pressed={code === reasonType}
                onClick={() => setReasonType(code)}
              >
                {text}
              </button>
            ))}
          </div>
          {reasonType === OTHER_REASON && (
            <TextField
              autoFocus
              value={reasonCont}
              maxLength={100}
              hint="在此填写举报理由"
              onChange={setReasonCont}
            />
          )}
          <Button type="submit" className={styles.submit} disabled={action.isRunning(REPORTING)}>
            提交
          </Button>
        </div>
      </div>
    </SheetFrame>
  )
}
