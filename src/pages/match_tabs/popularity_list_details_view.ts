/*
 * Wraps the popularity body in a dynamic import, so its code can load separately.
 */
import { screen } from '@/platform/screen'

export const PopularityListDetailsView = screen(() => import('./popularity/popularity_body'))
