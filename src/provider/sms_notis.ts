import { ChangeNotifier } from '@/platform/notifier'

export class SendSmsModelNoti extends ChangeNotifier {
  private _isSend = false

  /** A code was just sent, and the button counts down. */
  get isSend(): boolean {
    return this._isSend
  }

  set isSend(isSend: boolean) {
    this._isSend = isSend
    this.notifyListeners()
  }
}
