/*
 * Wraps the net-sport dynamic body in a dynamic import, so its code can load separately.
 */
import { screen } from '@/platform/screen'

export const TMatDetailDynamicView = screen(() => import('./net_sport/t_mat_detail_dynamic_body'))
