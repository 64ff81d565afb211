import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { pageByCursor } from '../../core/paging.ts'
import { videoCoverUrl } from '../../media/samples.ts'
import { type Appearance, appearancesOf, played, tallyOf } from '../../world/careers.ts'
import type { Match } from '../../world/matches.ts'
import type { Player } from '../../world/players.ts'
import { Sport } from '../../world/sports.ts'
import { count, points } from '../../world/tallies.ts'
import { memberOf } from '../../world/teams.ts'
import { VideoType } from '../../world/videos.ts'
import { matchJson } from '../matches/match_json.ts'
import { videosOfPlayer } from '../videos/videos.ts'
import { experienceJson } from './staff.ts'

const PAGE = 10
const RECENT = 2
/** As clients ask for them; 5 stands for all others. */
const FINISHED = 2

/** The matches of the caller's teams, and those that the caller has played in. */
function ownMatches(call: Call): Match[] {
  const { id } = call.requireUser()
  const sportType = call.requireInt('sportType')
  const player = call.world.players.ofUser(id, sportType)
  const played = player ? appearancesOf(call.world, player).map(({ match }) => match) : []
  const ofTeams = call.world.matches.all.filter(
    (match) =>
      match.sportType === sportType &&
      match.teams.some((team) => team.managerId === id || memberOf(team, id)),
  )
  return [...new Set([...played, ...ofTeams])].sort((a, b) => a.kickOff - b.kickOff)
}

function recentMatchJson(call: Call, player: Player, appearance: Appearance) {
  const tally = tallyOf(player, [appearance])
  const figure = (name: string, value: number) => ({ name, value })
  const isBasketball = player.sportType === Sport.basketball
  return {
    match: matchJson(call, appearance.match),
    cover: videoCoverUrl(call.origin, isBasketball ? 'wide' : 'replay'),
    scoreStatistics: isBasketball
      ? figure('得分', points(tally))
      : figure('进球', count('goal', 'penalty')(tally)),
    slineStatistics: figure('首发 / 替补', Number(appearance.isStarter)),
    [isBasketball ? 'btbStatisticsc' : 'fbbStatistics']: isBasketball
      ? [
          figure('篮板', count('attackBoard', 'defensiveBoard')(tally)),
          figure('助攻', tally.assists),
          figure('盖帽', count('block')(tally)),
        ]
      : [
          figure('助攻', tally.assists),
          figure('黄牌', count('yellow')(tally)),
          figure('红牌', count('red', 'secondYellow')(tally)),
        ],
  }
}

export const handlers: Handlers = {
  MyCareerData(call) {
    const { id } = call.requireUser()
    const sportType = call.requireInt('sportType')
    if (sportType !== Sport.football && sportType !== Sport.basketball) throw new Refusal('该项目没有生涯')
    const { players, staff } = call.world
    const player = players.ofUser(id, sportType)
    const videos = (type: number) => (player ? videosOfPlayer(call, player.id, type).length : 0)
    const last = player ? played(appearancesOf(call.world, player)).slice(-RECENT).reverse() : []
    const [coach, referee] = [staff.coaches, staff.referees].map((store) => store.ofUser(id, sportType))
    return {
      videosStatistics: {
        excitingShots: videos(VideoType.highlight),
        myPlayback: videos(VideoType.replay),
      },
      recentMatch: player && last.map((appearance) => recentMatchJson(call, player, appearance)),
      matchList: ownMatches(call)
        .filter(({ game }) => !game.finished)
        .map((match) => matchJson(call, match)),
      coachID: coach?.id,
      coachStatistics: experienceJson(call, 'coach', sportType, coach),
      refereeID: referee?.id,
      refereeStatistics: experienceJson(call, 'referee', sportType, referee),
    }
  },

  /** The finished ones from the latest back, the others from the next on. */
  MyAllMatch(call) {
    const isFinished = call.requireInt('matchStatus') === FINISHED
    const matches = ownMatches(call).filter(({ game }) => game.finished === isFinished)
    const cursorOf = ({ kickOff }: Match) => (isFinished ? kickOff : -kickOff)
    const rows = isFinished ? matches.reverse() : matches
    const page = pageByCursor(rows, call.int('minTime'), cursorOf, PAGE)
    const last = page.at(-1)
    return { minTime: last && String(cursorOf(last)), list: page.map((match) => matchJson(call, match)) }
  },
}
