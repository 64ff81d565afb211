/*
 * Turns standings, knockout ties and final placings into the answers of the table and prize
 * endpoints. Results are computed afresh from the world's matches on each call, and nothing is
 * kept here. CompScoreRank maps the stages of a competition through stageTableJson, which fills
 * either the tie list or the tables and leaves the other empty. The prize comes from prizeJson,
 * which the showcase shares.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { type Competition, type Stage, StageMode } from '../../world/competitions.ts'
import { FavoriteType } from '../../world/follows.ts'
import { placings, type Standing, standings, type Tie, tiesOf } from '../../world/standings.ts'
import { follows } from '../follows/follows.ts'
import { teamLogo } from '../teams/team_json.ts'
import { competitionJson, namedCompetition } from './competitions.ts'
import { roundJson, scheduleRowJson } from './schedules.ts'

/**
 * Merely reported to the client as winOutTeamsNum; changing it does not change who advances.
 */
const QUALIFY_FROM_A_GROUP = 2
/**
 * Indexed by place - 1. From place 4 on, prizeJson falls back to a numbered name such as 第4名.
 */
const PLACE_NAMES = ['冠军', '亚军', '季军']

/**
 * The rank is the position in the list, so teams level on points still get different ranks. With 2
 * wins in 3 games winRate is 67; with no games it is 0, while scoreAvg is left undefined.
 */
function standingJson(call: Call, standing: Standing, index: number) {
  const { team, games, wins, scored, conceded } = standing
  return {
    rank: index + 1,
    teamID: team.id,
    teamName: team.name,
    teamLogo: teamLogo(call, team),
    games,
    wins,
    flats: standing.draws,
    loses: standing.losses,
    flatWins: standing.shootOutWins,
    flatLoses: standing.shootOutLosses,
    goalsScored: scored,
    fumbles: conceded,
    points: standing.points,
    score: scored,
    scoreGap: scored - conceded,
    netWinScore: scored - conceded,
    winRate: games && Math.round((100 * wins) / games),
    scoreAvg: games ? scored / games : undefined,
  }
}

function tieJson(call: Call, { legs, totals, winner }: Tie) {
  const rows = legs.map((leg) => scheduleRowJson(call, leg))
  if (rows.length === 1) return { ...rows[0], winOutTeamID: winner?.id }
  const last = rows[rows.length - 1]
  // The first leg's row supplies the teams, and the fields after the spread replace what belongs
  // to one match. While the last leg's status is 0, the first leg's status stands for the tie.
  return {
    ...rows[0],
    matchID: undefined,
    status: last.status || rows[0].status,
    homeScoreAll: totals[0],
    awayScoreAll: totals[1],
    homeScorePoint: undefined,
    awayScorePoint: undefined,
    winTeamID: winner?.id,
    winOutTeamID: winner?.id,
    scheduleChildList: rows,
  }
}

/** A stage as it stands: its tables, or the ties of its knockout tree. */
export function stageTableJson(call: Call, stage: Stage) {
  const { competition, mode } = stage
  const matches = call.world.matches.ofCompetition(competition).filter((match) => match.round.stage === stage)
  const head = { periodId: stage.id, periodName: stage.name, periodMode: mode }
  if (mode === StageMode.knockout) {
    const scheduleList = stage.rounds.flatMap((round) => {
      const ties = tiesOf(round, matches)
      // A round without ties still gets one row, so the tree shows it before its teams are known.
      return ties.length > 0 ? ties.map((tie) => tieJson(call, tie)) : [roundJson(round)]
    })
    return { ...head, scheduleList, scoreRankGroupList: [] }
  }
  const hasGroups = mode === StageMode.groups
  // A stage without groups becomes a single table of all the competition's teams, under group id
  // 0.
  const groups = hasGroups ? stage.groups : [{ id: 0, name: stage.name, teams: competition.teams }]
  const scoreRankGroupList = groups.map(({ id, name, teams }) => ({
    groupId: id,
    groupName: name,
    winOutTeamsNum: hasGroups ? QUALIFY_FROM_A_GROUP : 0,
    scoreRankList: standings(competition, teams, matches).map((one, at) => standingJson(call, one, at)),
  }))
  return { ...head, scheduleList: [], scoreRankGroupList }
}

/** The final placings as a prize; nothing before the first place is played for. */
export function prizeJson(call: Call, competition: Competition) {
  const placed = placings(competition, call.world.matches.ofCompetition(competition))
  if (placed.length === 0) return undefined
  return {
    prizeID: String(competition.seasonId),
    prizeTitle: '最终名次',
    prizeRankDatas: placed.map(({ place, team }) => ({
      rank: place,
      rankName: PLACE_NAMES[place - 1] ?? `第${place}名`,
      teamID: team.id,
      teamName: team.name,
      teamLogo: teamLogo(call, team),
      isFollow: follows(call, FavoriteType.team, team.id),
    })),
  }
}

export const handlers: Handlers = {
  CompScoreRank(call) {
    const { stages, teams } = namedCompetition(call)
    // With no teams the answer is an empty list, not stages with empty tables.
    return teams.length > 0 ? stages.map((stage) => stageTableJson(call, stage)) : []
  },

  prizeDetail(call) {
    const competition = namedCompetition(call)
    call.requirePassword(competition.password)
    const prize = prizeJson(call, competition)
    // A missing prize is refused here as well: its id is undefined, which cannot equal the
    // required text.
    if (prize?.prizeID !== call.requireText('prizeID')) throw new Refusal('奖项不存在')
    return prize
  },
}

export const showcase: Handlers = {
  prize(call) {
    const { finishedCup } = call.world.competitions.seeded
    return { ...competitionJson(call, finishedCup), ...prizeJson(call, finishedCup) }
  },
}
