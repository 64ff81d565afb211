/*
 * Puts the content tab's body behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const MatDetailContView = screen(() => import('./content/mat_detail_cont_body'))
