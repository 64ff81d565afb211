import type { Handlers } from '../../core/call.ts'
import { Sport } from '../../world/sports.ts'

export const showcase: Handlers = {
  player({ world }) {
    const player = world.players.ofUser('1001', Sport.football)
    return player && { playerID: player.id, playerName: player.name, sportType: player.sportType }
  },
}
