/*
 * Lets users see, create and update their own player, of whom there is one for each user and
 * sport. Reading and updating go through ownPlayer, which refuses with a special code if there is
 * none. Creation checks the opposite, that no such player exists yet.
 */
import { type Call, Code, type Handlers, Refusal } from '../../core/call.ts'
import { ownPicture } from '../../storage/uploads.ts'
import { appearancesOf, honoursOf } from '../../world/careers.ts'
import { detailsOf, type Player, type PlayerDetails } from '../../world/players.ts'
import { Sport } from '../../world/sports.ts'
import { playerJson } from './players.ts'

/**
 * The place is the index, so the first entry is empty to let 1 mean the champion. Place 0, or 4
 * and beyond, gives nothing and is left out of the honours.
 */
const PLACES = ['', '冠军', '亚军', '季军']

function ownPlayer(call: Call): Player {
  const player = call.world.players.ofUser(call.requireUser().id, call.requireInt('SportType'))
  // Without words: the app asks before it knows, and then offers the career.
  if (!player) throw new Refusal('', Code.wrongPassword)
  return player
}

function honoursText({ world }: Call, player: Player): string {
  return honoursOf(world, appearancesOf(world, player))
    .flatMap(({ competition, place }) => (PLACES[place] ? `${competition.name} ${PLACES[place]}` : []))
    .join('\n')
}

export const handlers: Handlers = {
  MyPlayer(call) {
    const player = ownPlayer(call)
    // A stored text wins, even an empty one; otherwise the honours are gathered from the career,
    // one line for each.
    return { ...playerJson(call, player), honours: detailsOf(player).honours ?? honoursText(call, player) }
  },

  PlayerCreated(call) {
    const [user, sportType] = [call.requireUser(), call.requireInt('SportType')]
    if (sportType !== Sport.football && sportType !== Sport.basketball)
      throw new Refusal('该项目没有球员生涯')
    // ownPlayer finds a player by user and sport alone, so a second one would make that ambiguous.
    if (call.world.players.ofUser(user.id, sportType)) throw new Refusal('您已经是该项目的球员')
    const name = call.requireText('PlayerName')
    call.world.players.add({ name, sportType, userId: user.id, details: { playerState: 0 } })
  },

  PlayerUpdate(call) {
    const player = ownPlayer(call)
    if (call.int('PlayerID') !== player.id) throw new Refusal('只能修改自己的球员档案')
    const photo = call.text('Photo')
    const changes: Partial<PlayerDetails> = {
      height: call.text('Height'),
      weight: call.text('Weight'),
      playerState: call.int('PlayerState'),
      ballAge: call.int('BallAge'),
      age: call.int('Age'),
      useFoot: call.int('UseFoot'),
      areaId: call.int('AreaID'),
      profile: call.text('Profile'),
      position: call.text('Position'),
      shirtNo: call.text('ShirtNo'),
      profession: call.text('Profession'),
    }
    // Added only when sent, so the old photo survives. The other keys are always present, and a
    // field missing from the call overwrites the stored value.
    if (photo) changes.photo = ownPicture(call, photo)
    // The picture and name are checked before anything is written, so a refusal leaves the player
    // unchanged.
    player.name = call.requireText('Name')
    Object.assign(detailsOf(player), changes)
  },
}
