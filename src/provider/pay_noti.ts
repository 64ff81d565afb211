import type { PayResultModel } from '@/models/wallet/pay_models'
import { ChangeNotifier } from '@/platform/notifier'

export class PayNoti extends ChangeNotifier {
  /** The last successful payment, until the screen that waited for it resets it. */
  payResult?: PayResultModel
  /** The same for listeners, of whom several may show what was paid for: none can reset it for the others. */
  news?: PayResultModel

  setPayResult(result: PayResultModel): void {
    this.payResult = this.news = result
    this.notifyListeners()
  }

  resetPayResult(): void {
    this.payResult = undefined
  }
}
