/*
 * Loads the ranking body through a dynamic import, when it is needed.
 */
import { screen } from '@/platform/screen'

export const CompeRankView = screen(() => import('./ranking/compe_rank_body'))
