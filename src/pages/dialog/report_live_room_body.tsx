/*
 * Draws the sheet of further functions for a live room, with the rows for shielding and reporting
 * it. The choice of a row goes to ReportLiveRoomState, which decides whether it sets or lifts the
 * shield.
 */
import { TargetType } from '@/common/target_type'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { ShieldRows } from '@/components/report/report_rows'
import { ReModel } from '@/models/account/report_models'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './report_live_room_body.module.css'
import { type ReportLiveRoomProps, ReportLiveRoomState } from './report_live_room_state'

export default function ReportLiveRoomBody(props: ReportLiveRoomProps) {
  const state = useViewState(ReportLiveRoomState, props)
  // The ground and the close button leave without calling onResult. The report takes its room id
  // from the state, so that it names the same room as the shield requests.
  return (
    <SheetFrame className={styles.sheet}>
      <div className={styles.ground} aria-hidden onClick={() => state.close()} />
      <header>
        <h2>更多功能</h2>
        <button type="button" onClick={() => state.close()}>
          <img src={Res.png('live_steaming_details_close')} alt="关闭" />
        </button>
      </header>
      <div className={styles.card}>
        <ShieldRows
          report={ReModel.of({ reportType: TargetType.liveRoom, liveRoomID: state.roomID })}
          onShield={(kind) => state.toggleShield(kind)}
        />
      </div>
    </SheetFrame>
  )
}
