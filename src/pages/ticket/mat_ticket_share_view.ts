import { createElement } from 'react'
import { showDialog } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { screen } from '@/platform/screen'

/** The poster with which a user gives a viewing ticket away. */
export const MatTicketShareView = screen(() => import('./mat_ticket_share_body'), {
  /** `url` is where the ticket is claimed. */
  async show(url: string): Promise<void> {
    await oneAtATime(MatTicketShareView, async () => {
      await MatTicketShareView.preload()
      await showDialog(createElement(MatTicketShareView, { url }))
    })
  },
})
