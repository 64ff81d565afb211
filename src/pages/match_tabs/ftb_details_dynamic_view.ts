/*
 * Puts the football tab's body behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const FtbDetailsDynamicView = screen(() => import('./football/ftb_details_dynamic_body'))
