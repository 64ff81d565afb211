import type { PayResultModel } from '@/models/wallet/pay_models'
import { ChangeNotifier } from '@/platform/notifier'

export class PayNoti extends ChangeNotifier {
  /** The last successful payment, until the screen that waited for it resets it. */
  payResult?: PayResultModel

  setPayResult(result: PayResultModel): void {
    this.payResult = result
    this.notifyListeners()
  }

  resetPayResult(): void {
    this.payResult = undefined
  }
}
