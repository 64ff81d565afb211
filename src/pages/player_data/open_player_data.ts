/*
 * Lets the user pick one of two named styles and opens the route that belongs to it, with the
 * player, the match and the side as arguments.
 */
import { pickOne } from '@/components/pickers/pickers'
import type { BkbPlayerModel } from '@/models/match/bkb_player_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { PlayerDataPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'

const STYLES = [
  { name: '样式一', route: '/playerDataView' },
  { name: '样式二', route: '/playerDataCustomView' },
] as const

/** Asks for a style, and opens the player's card or the poster maker. */
export async function openPlayerData(player: BkbPlayerModel, match: MatDetailModel, isHomeTeam: boolean) {
  const style = await pickOne({ items: STYLES, label: ({ name }) => name, confirmColor: 'var(--theme)' })
  // Without a choice nothing is opened.
  if (style) G.pushNamed(style.route, PlayerDataPageRouter.of({ player, match, isHomeTeam }))
}
