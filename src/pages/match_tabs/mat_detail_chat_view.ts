/*
 * Puts the chat tab's body behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const MatDetailChatView = screen(() => import('./chat/mat_detail_chat_body'))
