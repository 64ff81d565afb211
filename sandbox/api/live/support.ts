// What the gifts add up to: the teams' support in a match, and the three rankings.
import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import {
  type Giving,
  givingsAt,
  givingsIn,
  sideSupported,
  takesGifts,
  ticketsSpent,
} from '../../world/gifts.ts'
import type { Match } from '../../world/matches.ts'
import { userJson } from '../account/user_json.ts'
import { playerPhoto } from '../players/player_json.ts'
import { teamLogo } from '../teams/team_json.ts'

/** For the match page's record. */
export function supportJson({ world }: Call, match: Match) {
  // The side is the index: 0 for home, 1 for away. A negative side, for a giving that supports
  // neither team, is skipped. Votes count gifts and not their price, so 5 cheap ones outweigh 1
  // dear one.
  const votes = [0, 0]
  for (const giving of givingsAt(world, match)) {
    if (sideSupported(giving) >= 0) votes[sideSupported(giving)] += giving.count
  }
  return { giftSwitch: takesGifts(match), homeSupportCount: votes[0], awaySupportCount: votes[1] }
}

/** How the caller stands to the match. */
export function ownSupportJson({ world, user }: Call, match: Match) {
  const own = givingsAt(world, match).filter((giving) => giving.user === user)
  // The caller's first giving that supports a side decides, even if later ones went to the other
  // team. Adding 1 turns -1, 0 and 1 into 0 for none, 1 for home and 2 for away.
  const side = own.map(sideSupported).find((one) => one >= 0) ?? -1
  return { hasGiftGiving: own.length > 0, userIsSupport: side + 1 }
}

/** The tickets spent at the match or in the competition that the call names, by `keyOf`, the most first. */
function totals<K>(call: Call, keyOf: (giving: Giving) => K | undefined): [K, number][] {
  const { world } = call
  const [matchId, sportType] = [call.int('MatchID'), call.int('SportType')]
  // A MatchID takes precedence; CompetitionID is looked at only without one.
  const givings =
    matchId === undefined
      ? givingsIn(world, world.competitions.require(call.int('CompetitionID'), sportType))
      : givingsAt(world, world.matches.require(matchId, sportType))
  const sums = new Map<K, number>()
  for (const giving of givings) {
    // An undefined key leaves the giving out of the ranking. Keys are objects compared by
    // identity, so all givings to one player must hold the same member object.
    const key = keyOf(giving)
    if (key) sums.set(key, (sums.get(key) ?? 0) + ticketsSpent(giving))
  }
  // The sort is stable: equal sums stay in the order in which their keys first appeared.
  return [...sums].sort(([, a], [, b]) => b - a)
}

export const handlers: Handlers = {
  PlayerSupportRank(call) {
    // Gifts to streamers and to whole teams do not count here. The likeNum sent is a sum of
    // tickets.
    const ranking = totals(call, ({ to }) => ('team' in to ? to.member : undefined))
    return pageByNumber(ranking, call.int('page')).map(([{ player, shirtNo }, likeNum]) => ({
      playerID: player.id,
      playerName: player.name,
      photo: playerPhoto(call, player),
      sportType: player.sportType,
      shirtNo,
      likeNum,
    }))
  },

  UserContributeRank(call) {
    // Everything a user gave counts, whoever received it.
    const ranking = totals(call, ({ user }) => user)
    return pageByNumber(ranking, call.int('page')).map(([user, val]) => {
      const { id, nickName, photo, level, lvLabel, lvColor, vipId } = userJson(call, user)
      return { userId: id, nickName, photo, level, lvLabel, lvColor, vipId, val }
    })
  },

  // Only gifts to the team as a whole count; those to its players appear in the player ranking
  // alone. The list is not paged.
  TeamSupportRank: (call) =>
    totals(call, ({ to }) => ('team' in to && !to.member ? to.team : undefined)).map(([team, likeNum]) => ({
      teamId: team.id,
      teamName: team.name,
      logo: teamLogo(call, team),
      likeNum,
    })),
}
