/*
 * Imports the guide's body dynamically, so its code is loaded separately from this module.
 */
import { screen } from '@/platform/screen'

export const GuidePageView = screen(() => import('./guide_page_body'))
