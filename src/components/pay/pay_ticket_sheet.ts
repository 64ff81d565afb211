import { showSheetOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'
import type { PayTicketProps } from './pay_ticket_state'
import { checkIsSupportBuyByTicket, getProductModel } from './ticket_products'

/** Sells a signed-in user one match's stream or videos, or its competition's package, for tickets. */
export const PayTicketSheet = screen(() => import('./pay_ticket_body'), {
  getProductModel,
  checkIsSupportBuyByTicket,

  /** `onSuccess` also runs when the payment ends after the sheet has been closed. */
  show(
    match: PayTicketProps['match'],
    isLive: boolean,
    onSuccess?: () => void,
    options: Pick<PayTicketProps, 'ticketModel' | 'roomID'> = {},
  ): void {
    void showSheetOnce(PayTicketSheet, { match, isLive, onSuccess, ...options })
  },
})
