/*
 * Opens the nickname sheet for a chat room and passes on its result, which is undefined without a
 * pick.
 */
import { showSheetOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'

export const AtListViewDialog = screen(() => import('./at_list_body'), {
  /** Answers the nickname that was picked. */
  async show(chatRoomID: string | undefined): Promise<string | undefined> {
    return showSheetOnce(AtListViewDialog, { chatRoomID })
  },
})
