/*
 * Turns a player's made and attempted shots into the rows of the shooting table and the sections
 * of the points ring.
 */
import type { BkbPlayerModel } from '@/models/match/bkb_player_model'

/**
 * Multiplying before dividing matters: 29 of 100 gives exactly 29, while 0.29 * 100 falls just
 * short and would be cut to 28 on the card. Without attempts the percentage is 0, which avoids a
 * division by zero.
 */
function _kind(label: string, color: string, worth: number, made = 0, attempts = 0) {
  return {
    label,
    color,
    points: worth * made,
    count: made === 0 && attempts === 0 ? '0' : `${made}-${attempts}`,
    percent: attempts >= 1 ? (made * 100) / attempts : 0,
  }
}

export const shootingRows = (player?: BkbPlayerModel) => [
  _kind('二分', '#FF7C3B', 2, player?.twoShotNum, player?.twoShots),
  _kind('三分', '#FFC840', 3, player?.threeShotNum, player?.threeShots),
  _kind('罚球', '#9583EA', 1, player?.freeThrowNum, player?.freeThrows),
]

/** How the points were scored, in shares of the ring. */
export function ringSections(player?: BkbPlayerModel) {
  const [two, three, free] = shootingRows(player)
  // Shares are taken of this sum and not of the player's score, so they fill the ring even if the
  // two differ. With 10, 6 and 4 points, free throws cover 0 to 0.2, twos 0.2 to 0.7 and threes
  // the rest.
  const all = two.points + three.points + free.points
  if (!player?.score || all === 0) return [{ color: '#fff', start: 0, share: 1 }]
  let start = 0
  return [free, two, three].map(({ color, points }) => {
    const section = { color, start: start / all, share: points / all }
    start += points
    return section
  })
}
