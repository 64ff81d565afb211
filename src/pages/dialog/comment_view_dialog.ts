import { createElement } from 'react'
import { showSheet } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { screen } from '@/platform/screen'
import type { CommentViewProps } from './comment_view_state'

export const CommentViewDialog = screen(() => import('./comment_view_body'), {
  /** Ends when the sheet is closed. */
  async show(props: CommentViewProps): Promise<void> {
    // Only while it loads: from its comments a user can get to another video, and to that one's comments.
    const isFirstTap = await oneAtATime(CommentViewDialog, CommentViewDialog.preload)
    if (isFirstTap !== undefined) await showSheet(createElement(CommentViewDialog, props))
  },
})
