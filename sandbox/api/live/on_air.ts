import type { Call } from '../../core/call.ts'
import { streamsOf } from '../../media/streams.ts'
import type { Match } from '../../world/matches.ts'
import { Sport } from '../../world/sports.ts'

/** From the match's start to its final whistle, but for a streamer who is late or has gone ("endStream"). */
export const isOnAir = ({ world }: Call, { game }: Match, sourceId: string) =>
  game.elapsed > 0 && !game.finished && streamsOf(world).downStatus(sourceId) !== 404

/** Whether one of the two cameras that all matches have is on air. Nobody streams badminton. */
export const isStreamed = (call: Call, match: Match) =>
  match.sportType !== Sport.badminton &&
  ['a', 'b'].some((letter) => isOnAir(call, match, `${match.id}${letter}`))
