import { showDialogOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'

/** The poster with which a user gives a viewing ticket away. */
export const MatTicketShareView = screen(() => import('./mat_ticket_share_body'), {
  /** `url` is where the ticket is claimed. */
  async show(url: string): Promise<void> {
    await showDialogOnce(MatTicketShareView, { url })
  },
})
