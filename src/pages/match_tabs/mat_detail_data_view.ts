/*
 * Puts the data tab's body behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const MatDetailDataView = screen(() => import('./data/mat_detail_data_body'))
