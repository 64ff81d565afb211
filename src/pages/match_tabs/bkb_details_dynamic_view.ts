/*
 * Hands `screen` a function that imports the basketball body on demand.
 */
import { screen } from '@/platform/screen'

export const BkbDetailsDynamicView = screen(() => import('./basketball/bkb_details_dynamic_body'))
