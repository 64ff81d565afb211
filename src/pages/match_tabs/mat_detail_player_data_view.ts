/*
 * Puts the player data panel behind a dynamic import.
 */
import { screen } from '@/platform/screen'

export const MatDetailPlayerDataView = screen(() => import('./panels/player_data_body'))
