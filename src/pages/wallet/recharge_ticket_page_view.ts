import { G } from '@/utils/g'

export const RechargeTicketPageView = {
  /** Takes the balance to show. */
  startMyself: (balance: number | undefined) => G.pushNamed('/rechargeTicketPage', balance),
}
