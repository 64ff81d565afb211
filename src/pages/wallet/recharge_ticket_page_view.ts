import { G } from '@/utils/g'

export const RechargeTicketPageView = {
  /** Takes the balance to show. Answers true after a recharge. */
  startMyself: (balance: number | undefined) => G.pushNamedCallBack('/rechargeTicketPage', balance),
}
