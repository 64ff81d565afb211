/*
 * Describes competitions at several depths and lets their managers change the state. seasonJson
 * holds the common fields, on which the list row, the detail and the information record build, and
 * relationJson adds what depends on the caller's role. Most handlers find the competition through
 * namedCompetition, whereas updateState looks it up by id and compares the sport itself. Its
 * assignment to competition.state is the one change made here; the rest only reads.
 */
import { type Call, type Handlers, OwnEnvelope, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import { type Competition, CompetitionState, roleIn, StageMode } from '../../world/competitions.ts'
import { fieldName } from '../../world/courts.ts'
import { timeText } from '../../world/dates.ts'
import { entryList, mostPlayers } from '../../world/entries.ts'
import { FavoriteType } from '../../world/follows.ts'
import { areaName, placeOf } from '../../world/places.ts'
import { Sport } from '../../world/sports.ts'
import { follows } from '../follows/follows.ts'
import { competitionHeat } from '../home/rankings.ts'
import { competitionJson, namedCompetition } from './competitions.ts'
import { displayGroups } from './home.ts'
import { periodsJson } from './schedules.ts'

const DAY_MS = 86_400_000
const Format = { league: 1, cupWithGroups: 2 }

/**
 * The order of the checks matters. Ranking by score overrides the points of any sport, and
 * shootOutPoints counts for football alone. With [2, 1] the text gives the winner of a shoot-out 2
 * points and the loser 1.
 */
function scoreRule({ sportType, shootOutPoints, ranksByScore }: Competition): string {
  if (ranksByScore) return '按各队的总得分排名。'
  if (sportType !== Sport.football) return '胜一场得 2 分，负一场得 1 分。'
  if (!shootOutPoints) return '胜一场得 3 分，平一场得 1 分，负一场得 0 分。'
  return `胜一场得 3 分；战平后互罚点球，胜者得 ${shootOutPoints[0]} 分，负者得 ${shootOutPoints[1]} 分。`
}

/** What the detail, the information record and a list's season have in common. */
function seasonJson(call: Call, competition: Competition) {
  const { name, startsAt, playersPerSide, field } = competition
  // One stage in groups is enough to make it cupWithGroups. Everything else is sent as league,
  // whatever its stages are.
  const hasGroups = competition.stages.some((stage) => stage.mode === StageMode.groups)
  // The registration dates are derived from the start, 30 and 3 days before it. A competition that
  // starts on 31 May takes entries from 1 May to 28 May.
  return {
    ...competitionJson(call, competition),
    seasonName: `${new Date(startsAt).getFullYear()}赛季`,
    competitionType: hasGroups ? Format.cupWithGroups : Format.league,
    competitionPublicityPic: competition.hasBanner ? pictureUrl(call.origin, 'cover', name) : undefined,
    state: competition.state,
    area: areaName(field.court.districtId),
    startDate: timeText(startsAt),
    endDate: timeText(competition.endsAt),
    registrationBegin: timeText(startsAt - 30 * DAY_MS),
    registrationDeadline: timeText(startsAt - 3 * DAY_MS),
    leastPlayerNum: playersPerSide,
    mostPlayerNum: mostPlayers(competition),
    organizer: '杭州市业余体育联合会',
    contractor: '钱塘赛事运营中心',
    isFavorite: follows(call, FavoriteType.competition, competition.id),
  }
}

/** The row of competition lists. */
export function compDataJson(call: Call, competition: Competition) {
  // The row splits one competition into a competition part and a season part, which overlap in ids
  // and names. The team count is added here, since seasonJson leaves it out.
  const { id, seasonId, sportType, name, field, teams } = competition
  const { cityId, city } = placeOf(field.court.districtId)
  return {
    competition: {
      competitionID: id,
      seasonID: seasonId,
      sportType,
      name,
      competitionName: name,
      cityID: cityId,
    },
    season: { ...seasonJson(call, competition), participatingTeamCount: teams.length },
    cityName: city,
  }
}

/** As a player's and a team's profile list what they have taken part in. */
export const joinedCompetitionJson = (call: Call, competition: Competition) => ({
  competitionID: competition.id,
  sessionID: competition.seasonId,
  competitionName: competition.name,
  competitionLogo: pictureUrl(call.origin, 'competition', competition.name),
  startDate: timeText(competition.startsAt),
  endDate: timeText(competition.endsAt),
  state: competition.state,
  sportType: competition.sportType,
  competitionRules: competition.playersPerSide,
  areaName: areaName(competition.field.court.districtId),
})

/**
 * Any role at all makes canManage true, and userRole tells which one it is. A caller without a
 * role gets no userRole.
 */
function relationJson(call: Call, competition: Competition) {
  const userRole = roleIn(competition, call.user?.id)
  const isFavorite = follows(call, FavoriteType.competition, competition.id)
  return { isFavorite, canManage: userRole !== undefined, userRole, state: competition.state }
}

/**
 * Doesn't ask for the competition's password itself; CompetitionDetail does so before it calls
 * this.
 */
export function detailJson(call: Call, competition: Competition) {
  const { teams, field, ranksByScore } = competition
  const matches = call.world.matches.ofCompetition(competition)
  // Built once and sent under two keys, periods and periodGroups.
  const periods = periodsJson(call, competition)
  // playerCount adds up the entry lists team by team, so somebody entered for two teams would
  // count twice. relationJson repeats isFavorite and state from seasonJson with the same values,
  // so the order of these two spreads makes no difference.
  return {
    ...seasonJson(call, competition),
    ...relationJson(call, competition),
    address: field.court.address,
    matchCount: matches.length,
    teamCount: teams.length,
    playerCount: teams.reduce((sum, team) => sum + entryList(call.world, competition, team).length, 0),
    fansCount: call.world.follows.to(FavoriteType.competition, competition.id).length,
    hotCount: competitionHeat(call.world, competition),
    mostLeaderNum: 1,
    lessLeaderNum: 1,
    mainCoachNum: 1,
    mostCoachNum: 2,
    teamApplyIntroduce: [
      { type: 1, content: '<p>年满 18 周岁的业余球员均可报名，每人只能代表一支球队。</p>' },
      { type: 2, icon: pictureUrl(call.origin, 'cover', field.court.name) },
      { type: 1, content: '<p>领队先为球队报名，再提交参赛名单。<b>请为全队购买运动保险。</b></p>' },
    ],
    competitionData: { groupData: displayGroups(call, competition) },
    periods,
    periodGroups: periods,
    ruleDescription: `${scoreRule(competition)}\n开赛 15 分钟后仍未到场的球队按弃权处理。`,
    winDescription: `<p>1. <b>${ranksByScore ? '总得分' : '积分'}</b>高者列前；</p><p>2. 相同时，得失差大者列前；</p><p>3. 仍相同时，进球或得分多者列前。</p>`,
  }
}

function infoJson(call: Call, competition: Competition) {
  const { name, sportType, minutes, field, shootOutPoints } = competition
  // Also decides the unit of halfTime: 10 minutes of basketball go out as 600 seconds, while 45
  // minutes of football stay 45. Missing minutes are passed on as they are.
  const isBasketball = sportType === Sport.basketball
  // shortName is 杯 with the two characters before it, neither of them an opening quote, so a name
  // containing “西湖杯” is shortened to 西湖杯. A name without such a part is used in full. Inside
  // periods, name means the stage's name and hides the competition's.
  return {
    ...seasonJson(call, competition),
    shortName: name.match(/[^“]{2}杯/)?.[0] ?? name,
    cityId: placeOf(field.court.districtId).cityId,
    stadium: fieldName(field),
    halfTime: minutes && isBasketball ? minutes * 60 : minutes,
    matchMode: isBasketball ? 0 : undefined,
    scoreRule: scoreRule(competition),
    rankingRule: competition.ranksByScore ? 2 : 1,
    rankingPointWinsScore: shootOutPoints?.[0],
    rankingPointLosesScorea: shootOutPoints?.[1],
    contactName: '周老师',
    contactTel: '13800000003',
    charter: `<h3>赛事简介</h3><p>${name}面向业余爱好者，在${field.court.name}举行。</p><h3>竞赛办法</h3><p>${scoreRule(competition)}</p>`,
    periods: competition.stages.map(({ id, name, mode }) => ({ periodID: id, name, mode })),
  }
}

/** Basketball has an endpoint of its own, and neither knows the other's competitions. */
const updateState = (isBasketball: boolean) => (call: Call) => {
  // Outcomes of the checks below are returned in this envelope with a status of their own, not
  // thrown as a Refusal as in the other handlers.
  const answer = (status: number, message: string) =>
    new OwnEnvelope({ success: status === 200, status, message })
  // Looked up without a sport type, so a competition of the other sport is found here and turned
  // away below.
  const competition = call.world.competitions.byId(call.int('compid'))
  // Only a value listed in CompetitionState is found. Any other number, or none, leaves this
  // undefined and leads to status 400.
  const state = Object.values(CompetitionState).find((one) => one === call.int('state'))
  // The order of the checks decides which status a caller sees: sign-in, then existence, then
  // permission, then the value. Somebody who isn't a manager gets 403 even if the state is invalid
  // too.
  if (!call.user) return answer(401, '请先登录')
  if (!competition || (competition.sportType === Sport.basketball) !== isBasketball)
    return answer(404, '赛事不存在')
  if (!competition.managerIds.includes(call.user.id)) return answer(403, '没有修改赛事进程的权限')
  if (!state) return answer(400, '赛事进程有误')
  // Reached only when all checks have passed, so a failed call leaves the state as it was.
  competition.state = state
  return answer(200, '修改成功')
}

export const handlers: Handlers = {
  CompetitionDetail(call) {
    const competition = namedCompetition(call)
    call.requirePassword(competition.password)
    return detailJson(call, competition)
  },

  CompetitionList(call) {
    const listed = call.world.competitions.all.filter(({ name, sportType, field, minor = false }) => {
      const { cityId } = placeOf(field.court.districtId)
      // A filter that the call leaves out falls back to the competition's own value, which makes
      // the comparison true and the filter void.
      const isWanted =
        sportType === (call.int('SportType') ?? sportType) && cityId === (call.int('CityID') ?? cityId)
      // IsHot has three cases. True leaves out the minor competitions, false leaves only those,
      // and a missing flag equals neither value of minor, so all pass. A missing KeyWord becomes
      // an empty string, which every name includes.
      return isWanted && name.includes(call.text('KeyWord') ?? '') && call.flag('IsHot') !== minor
    })
    // filter has made a new array, so reverse doesn't disturb the world's own order. Later
    // competitions come first, ten to a page.
    return {
      list: pageByNumber(listed.reverse(), call.int('page'), 10).map((one) => compDataJson(call, one)),
    }
  },

  CompetitionInfo: (call) => infoJson(call, namedCompetition(call)),

  CompetitionUserInfo(call) {
    call.requireUser()
    return relationJson(call, namedCompetition(call))
  },

  'Competition/UpdateState': updateState(false),
  'Basketball/Competition/UpdateState': updateState(true),
}

export const controls: Handlers = {
  /** By its name among the seeds. */
  competitionDetail(call) {
    // The empty array stands in when no seed has that name, so the destructuring works and leaves
    // competition undefined for the check below.
    const [, competition] =
      Object.entries(call.world.competitions.seeded).find(([name]) => name === call.text('seed')) ?? []
    if (!competition) throw new Refusal('No such competition')
    return detailJson(call, competition)
  },
}

export const showcase: Handlers = {
  finishedCup: (call) => competitionJson(call, call.world.competitions.seeded.finishedCup),
  openCompetition: (call) => competitionJson(call, call.world.competitions.seeded.applying),
  // The same competition as openCompetition, but as a list row, where the id and name sit inside a
  // competition part.
  managedCompetition: (call) => compDataJson(call, call.world.competitions.seeded.applying),
}
