/*
 * Puts up a bottom sheet for one live room and passes the chosen shield kind on to
 * `toggleRoomShield`. The report row gets a model that is already filled in with the room.
 */
import { TargetType } from '@/common/target_type'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { type ShieldKind, ShieldRows } from '@/components/report/report_rows'
import { ReModel } from '@/models/account/report_models'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { G } from '@/utils/g'
import { toggleRoomShield } from './li_column_actions'
import styles from './room_options_sheet.module.css'

/** Offers to hide a live room or to report it. */
export function showReportDialog(roomID: string | undefined): void {
  if (G.requireSignIn()) void showSheet(<RoomOptions roomID={roomID} />)
}

function RoomOptions({ roomID }: { roomID?: string }) {
  const close = useClose()
  const action = useAction()
  // Closes the sheet only when the room has just been shielded. Lifting a shield or failing
  // answers false, so the sheet stays open and the toast tells which it was.
  const shield = async (kind: ShieldKind) => {
    // Checked again, since the sign-in may have ended while the sheet was open.
    if (!G.requireSignIn()) return
    if (await action.run(() => toggleRoomShield(roomID, kind), { overlay: false })) close()
  }
  return (
    <SheetFrame aria-label="更多功能" className={styles.sheet}>
      <SheetHeader>更多功能</SheetHeader>
      <div className={styles.rows}>
        <ShieldRows
          report={ReModel.of({ reportType: TargetType.liveRoom, liveRoomID: roomID })}
          onShield={shield}
        />
      </div>
    </SheetFrame>
  )
}
