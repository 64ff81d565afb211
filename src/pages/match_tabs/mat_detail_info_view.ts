/*
 * Puts `MatDetailInfoBody`, its module's default export, behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const MatDetailInfoView = screen(() => import('./info/mat_detail_info_body'))
