/*
 * Offers the shirts in a single list keyed by colour code, looking up the name and picture of each
 * under that same code.
 */
import { PlayerShirtColor } from '@/components/match_card/player_shirt_color'
import { pickOne } from './pickers'

/** Answers a shirt's colour code. */
export function pickShirt(current?: number, title = '球服选择'): Promise<number | undefined> {
  const shirts = PlayerShirtColor.getShirtColorMap()
  const names = PlayerShirtColor.getShirtTextMap()
  return pickOne({
    title,
    items: [...shirts.keys()],
    label: (code) => names.get(code),
    picture: (code) => shirts.get(code),
    selected: (code) => code === current,
  })
}
