import { SportType } from '@/common/sport_type'

/** Football counts the keeper apart, where there is one: 10 + 1. Basketball reads 5 v 5. */
export function playersPerSide(
  players: number | undefined,
  sportType: number | undefined,
): string | undefined {
  if (players === undefined) return undefined
  if (sportType === SportType.football) return players >= 4 ? `${players - 1} + 1` : String(players)
  return sportType === SportType.basketball ? `${players} v ${players}` : undefined
}
