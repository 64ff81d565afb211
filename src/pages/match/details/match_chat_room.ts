/*
 * Enters and leaves a match's chat room through the shared ChatTools instance, and lets the viewer
 * shield or report that room. Joining first asks whether the room is shielded, then enters it if
 * needed and publishes the answer, which the shield toggle later flips. The remembered room id
 * links both ends: it helps decide whether a join is redundant and whether leaving may quit the
 * room.
 */
import { MatStateType } from '@/common/match_status'
import { TargetType } from '@/common/target_type'
import { CusInputController } from '@/components/input/cus_input_controller'
import { CusReportBottomSheet } from '@/components/report/cus_report_bottom_sheet'
import { ReModel, ShieldDataModel } from '@/models/account/report_models'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { ValueNotifier } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { ShieldReqService } from '@/service/shield_req_service'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'

const SHIELD_KIND = 2

/** The match page's stay in its chat room. */
export class MatchChatRoom extends ViewState<{ detail: MatDetailModel }> {
  readonly isShield = new ValueNotifier(false)
  readonly inputController = new CusInputController()
  private readonly _tools = ChatTools.getInstance()
  private readonly _shields = new ShieldReqService()
  /** What was joined last, so that a reload keeps the messages. */
  private _joined?: string

  private get _roomId(): string {
    return this.props.detail.getChatRoomId()
  }

  initState() {
    // At once: the page below takes the room back while this one still slides out.
    void this.route?.result.then(() => this._quit())
  }

  dispose() {
    this._quit()
  }

  hideInput(): void {
    this.inputController.hideInput()
  }

  /** A finished match without streams only has its history read. */
  async join({ forcedJoin = false } = {}): Promise<void> {
    const liveRoomId = this._roomId
    // A failed check counts as not shielded, so the room still opens.
    const check = this._shields.checkShield(TargetType.chatRoom, { liveRoomId }).catch(() => false)
    const isShield = await this.latest(check)
    if (this.route?.leaving) return
    const { matchStatus, sources } = this.props.detail
    const isFinish = matchStatus === MatStateType.end && !sources?.length
    // With 'a' joined and rId still 'a', a reload skips this; if another page has moved rId to
    // 'b', 'a' is joined again.
    if (forcedJoin || this._joined !== liveRoomId || this._tools.rId !== liveRoomId) {
      this._joined = liveRoomId
      this._tools.joinRoom(liveRoomId, { isShield, isFinish, forcedJoin }).catch(console.warn)
    }
    this._setShield(isShield)
  }

  async shieldChatRoom(): Promise<void> {
    if (!G.requireSignIn()) return
    const liveRoomId = this._roomId
    // Read before the request, so the call, the toast and the new value all describe one toggle:
    // true deletes the record and ends as false.
    const lifts = this.isShield.value
    const record = ShieldDataModel.of({ type: SHIELD_KIND, targetType: TargetType.chatRoom, liveRoomId })
    const saving = lifts ? this._shields.deleteShieldRoom(liveRoomId) : this._shields.saveShieldRecord(record)
    const isDone = await saving.catch(() => false)
    G.toast(`聊天室${lifts ? '解除' : ''}屏蔽${isDone ? '成功' : '失败'}`)
    if (isDone && this.mounted) this._setShield(!lifts)
  }

  reportChatRoom(): void {
    void CusReportBottomSheet.show(ReModel.of({ reportType: TargetType.chatRoom, liveRoomId: this._roomId }))
  }

  private _setShield(isShield: boolean): void {
    this.isShield.value = this._tools.isShield = isShield
  }

  private _quit(): void {
    // Another page may have moved the shared instance to its own room, which must stay open.
    if (this._joined !== undefined && this._tools.rId === this._joined) {
      this._tools.quitRoom()
      this._tools.liveID = undefined
    }
    // Makes the second call, from dispose after the route's result, do nothing.
    this._joined = undefined
  }
}
