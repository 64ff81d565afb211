/*
 * Makes a screen of the toolbar body, which a dynamic import loads.
 */
import { screen } from '@/platform/screen'

export const ToolbarView = screen(() => import('./toolbar_body'))
