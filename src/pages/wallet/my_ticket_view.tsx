import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

/** The user's tickets for matches. */
export const MyTicketView = screen(() => import('./ticket/my_ticket_body'), {
  show: () => void showPage(<MyTicketView />),
})
