import type { PayTicketModel, TicketProductModel } from '@/models/wallet/pay_ticket_model'
import { G } from '@/utils/g'

export const productTypeOf = (isLive: boolean) => (isLive ? 1 : 2)

/** The product for the single match, or else the competition's package. */
export function getProductModel(
  model: PayTicketModel | undefined,
  isLive: boolean,
  isMatch: boolean,
): TicketProductModel | undefined {
  if (isMatch) return model?.matchProduct(isLive)
  return model?.compProducts.find(({ productType }) => productType === productTypeOf(isLive))
}

/** Tells the user when it is not. */
export function checkIsSupportBuyByTicket(model: PayTicketModel | undefined): boolean {
  if (model?.matchProducts.length) return true
  G.toast('该比赛不支持球票购买')
  return false
}
