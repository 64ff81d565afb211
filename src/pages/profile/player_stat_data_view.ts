import { screen } from '@/platform/screen'

/**
 * A player's statistics: `<PlayerStatDataView args={router} hideBack />`. A router with `embedded` asks for
 * the user's own.
 */
export const PlayerStatDataView = screen(() => import('./stats/player_stat_data_body'))
