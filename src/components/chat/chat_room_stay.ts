import { TargetType } from '@/common/target_type'
import { CusInputController } from '@/components/input/cus_input_controller'
import { CusReportBottomSheet } from '@/components/report/cus_report_bottom_sheet'
import { ReModel, ShieldDataModel } from '@/models/account/report_models'
import { Provider, ValueNotifier } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { UserModelNoti } from '@/provider/user_model_noti'
import { ShieldReqService } from '@/service/shield_req_service'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'

const SHIELD_KIND = 2

interface Props {
  chatRoomID(): string
  /** Then only the history is read. */
  isFinish?(): boolean
}

/** A page's stay in its chat room. */
export class ChatRoomStay extends ViewState<Props> {
  readonly isShield = new ValueNotifier(false)
  readonly inputController = new CusInputController()
  private readonly _tools = ChatTools.getInstance()
  private readonly _shields = new ShieldReqService()
  /** What was joined last, so that a reload keeps the messages. */
  private _joined?: string

  private get _roomID(): string {
    return this.props.chatRoomID()
  }

  initState() {
    // At once: the page below takes the room back while this one still slides out.
    void this.route?.result.then(() => this.quit())
    // The room knows who joined it, and each user shields rooms of their own.
    this.own(
      Provider.of(UserModelNoti).identity.addListener(() => {
        if (this._joined !== undefined && this._tools.rID === this._joined)
          void this.join({ forcedJoin: true })
      }),
    )
  }

  /** A room that is joined asks for what it lacks by itself; the history of a match that is over is read only once. */
  didReturn(lacksSomething: boolean) {
    const isRead = Provider.of(ChatModelNoti).messages.length > 0
    if (lacksSomething && !isRead && this._joined !== undefined && this.props.isFinish?.())
      void this.join({ forcedJoin: true })
  }

  dispose() {
    this.quit()
  }

  hideInput(): void {
    this.inputController.hideInput()
  }

  async join({ forcedJoin = false } = {}): Promise<void> {
    const liveRoomID = this._roomID
    const isShield = await this.latest(this._shields.isRoomShielded(liveRoomID, TargetType.chatRoom))
    if (this.route?.leaving) return
    const isFinish = this.props.isFinish?.()
    if (forcedJoin || this._joined !== liveRoomID || this._tools.rID !== liveRoomID) {
      this._joined = liveRoomID
      this._tools.joinRoom(liveRoomID, { isShield, isFinish, forcedJoin }).catch(console.warn)
    }
    this._setShield(isShield)
  }

  async shieldChatRoom(): Promise<void> {
    if (!G.requireSignIn()) return
    const liveRoomID = this._roomID
    const lifts = this.isShield.value
    const record = ShieldDataModel.of({ type: SHIELD_KIND, targetType: TargetType.chatRoom, liveRoomID })
    const saving = lifts ? this._shields.deleteShieldRoom(liveRoomID) : this._shields.saveShieldRecord(record)
    const isDone = await saving.catch(() => false)
    if (lifts) G.toast(isDone ? '聊天室解除屏蔽成功' : '聊天室解除屏蔽失败')
    else G.toast(isDone ? '聊天室屏蔽成功' : '聊天室屏蔽失败')
    if (!isDone || !this.mounted) return
    this._setShield(!lifts)
    if (lifts) void this._tools.loadMissed()
  }

  reportChatRoom(): void {
    void CusReportBottomSheet.show(ReModel.of({ reportType: TargetType.chatRoom, liveRoomID: this._roomID }))
  }

  private _setShield(isShield: boolean): void {
    this.isShield.value = this._tools.isShield = isShield
  }

  quit(): void {
    // A join that is still reading the shield table comes too late.
    void this.latest(Promise.resolve())
    if (this._joined !== undefined && this._tools.rID === this._joined) {
      this._tools.quitRoom()
      this._tools.liveID = undefined
    }
    this._joined = undefined
  }
}
