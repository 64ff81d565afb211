import type { Call } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Player } from '../../world/players.ts'

export const playerPhoto = (
  { origin }: Pick<Call, 'origin'>,
  { name, details }: Pick<Player, 'name' | 'details'>,
): string => details?.photo || pictureUrl(origin, 'avatar', name)

/** The player that the call names, under either spelling of the keys. */
export const namedPlayer = (call: Call): Player =>
  call.world.players.require(
    call.int('PlayerID') ?? call.int('playerID'),
    call.int('SportType') ?? call.int('sportType'),
  )
