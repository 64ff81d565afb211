import { createElement } from 'react'
import { showDialog } from '@/platform/navigator'
import { screen } from '@/platform/screen'

/** The poster with which a user gives a viewing ticket away. */
export const MatTicketShareView = screen(() => import('./mat_ticket_share_body'), {
  /** `url` is where the ticket is claimed. */
  async show(url: string): Promise<void> {
    await MatTicketShareView.preload()
    await showDialog(createElement(MatTicketShareView, { url }))
  },
})
