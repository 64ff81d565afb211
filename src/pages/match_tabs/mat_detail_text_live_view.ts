/*
 * Puts the text live tab's body behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const MatDetailTextLiveView = screen(() => import('./text_live/text_live_body'))
