import { createElement } from 'react'
import { showSheet } from '@/platform/navigator'
import { screen } from '@/platform/screen'

export const AtListViewDialog = screen(() => import('./at_list_body'), {
  /** Answers the nickname that was picked. */
  async show(chatRoomId: string | undefined): Promise<string | undefined> {
    await AtListViewDialog.preload()
    return showSheet(createElement(AtListViewDialog, { chatRoomId }))
  },
})
