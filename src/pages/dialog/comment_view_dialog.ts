/*
 * Opens the comments sheet and drops any result, so that callers can do no more than wait for it.
 */
import { showSheetOnce } from '@/components/dialog/show_sheet_once'
import { screen } from '@/platform/screen'
import type { CommentViewProps } from './comment_view_state'

export const CommentViewDialog = screen(() => import('./comment_view_body'), {
  /** Ends when the sheet is closed. */
  async show(props: CommentViewProps): Promise<void> {
    await showSheetOnce(CommentViewDialog, props)
  },
})
