// The display groups of a competition's page: its tabs, and the cards of its home tab.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { foreignUrl, webAppUrl } from '../../web/origins.ts'
import { activitiesOf, statusOf } from '../../world/activities.ts'
import { type Competition, CompetitionState } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { placeOf } from '../../world/places.ts'
import { Sport } from '../../world/sports.ts'
import { VideoType } from '../../world/videos.ts'
import { contentJson, feedJson } from '../contents/contents.ts'
import { matchJson } from '../matches/match_json.ts'
import { videoItemJson, videosOfMatches } from '../videos/videos.ts'
import { namedCompetition } from './competitions.ts'
import { playerRankingsJson, statsJson, teamRankingsJson } from './rankings.ts'
import { prizeJson } from './tables.ts'

/**
 * The getType value that asks for notices. With another value, or none, CompetitionNews takes what
 * contents.about gives.
 */
const NOTICES = 1
const RECENT_MATCHES = 6

/**
 * Wraps one set of cards in a list with a single entry. The banner, menus and notice groups carry
 * fewer fields and bestPlayers may need several entries, so those are built by hand.
 */
const group = (groupKey: string, groupName: string, displayType: number, displayDatas: unknown[]) => ({
  groupKey,
  groupName,
  list: [{ displayType, displayDatas }],
})

/**
 * An entry holds the contentId and the title, parted by a space: '7 报名信息' becomes { contentId:
 * '7', title: '报名信息' }. A title must therefore hold no space itself, or its tail would be lost.
 * The ids stay strings.
 */
function tabs({ state }: Competition): Json[] {
  const isAhead = state === CompetitionState.applying || state === CompetitionState.editing
  const first = ['0 主页', '1 赛程', '2 榜单', '3 球队']
  // The order here is the order in which the tabs are sent; the ids need not ascend. Before the
  // start the sign-up tab stands in, and videos, popularity, album and shop are left out.
  const rest = isAhead
    ? ['7 报名信息', '4 资料', '5 动态']
    : ['4 资料', '5 动态', '6 视频', '9 人气', '8 相册', '11 商城']
  return [...first, ...rest].map((tab) => tab.split(' ')).map(([contentId, title]) => ({ contentId, title }))
}

/** Those nearest to now, in the order of their kick-off. */
function recentMatches(call: Call, competition: Competition): Json[] {
  // Absolute, so a match that began an hour ago is as near as one that begins in an hour.
  const distance = ({ kickOff }: { kickOff: number }) => Math.abs(kickOff - Date.now())
  // Two sorts with different jobs: the first picks the six nearest, the second arranges them.
  // false counts as 0, so unfinished matches come before finished ones, and kick-off decides
  // within both parts. A finished match of 10:00 with open ones of 12:00 and 14:00 gives 12:00,
  // 14:00, 10:00. toSorted copies, so the world's list keeps its order.
  return call.world.matches
    .ofCompetition(competition)
    .toSorted((a, b) => distance(a) - distance(b))
    .slice(0, RECENT_MATCHES)
    .sort((a, b) => Number(a.game.finished) - Number(b.game.finished) || a.kickOff - b.kickOff)
    .map((match) => ({ match: matchJson(call, match) }))
}

/**
 * The act tells which extra field a sponsor carries: 1 comes with contentDatas, 2 with an h5Url.
 * The showcase takes the first entry, so the order matters.
 */
export function sponsorsJson({ origin }: Call): Json[] {
  const sponsor = (title: string, slogan: string, more: Json) => ({
    title,
    iconUrl: pictureUrl(origin, 'playerAdvert', `${title} ${slogan}`),
    ...more,
  })
  // Type 1 holds HTML in content, type 2 a picture in icon.
  const contentDatas = [
    { type: 1, content: '<p>龙井山泉为每场比赛提供饮用水，已陪伴草根球员<b>十个赛季</b>。</p>' },
    { type: 2, icon: pictureUrl(origin, 'cover', '场边补给站') },
    { type: 1, content: '<p>凭参赛证可在场边的补给站领取。</p>' },
  ]
  return [
    sponsor('龙井山泉', '官方饮用水', { act: 1, contentDatas }),
    sponsor('运河体育用品', '官方装备', { act: 2, h5Url: foreignUrl(origin) }),
    sponsor('Korvel', '技术支持', { act: 2, h5Url: webAppUrl(origin, '/pages/H5APP/ContactUs') }),
  ]
}

/**
 * Turns ranking rows into cards, at most three to a ranking. A row's total is text with one
 * decimal, so '7.0' has to go through Number to become a hotCount of 7. The rankings obey the
 * call's Periods filter, if it has one.
 */
function bestPlayers(call: Call, competition: Competition) {
  const { sportType } = competition
  const blocks = playerRankingsJson(call, competition).map(({ groupName, groupData }) => ({
    displayTypeDes: groupName,
    displayDatas: groupData.slice(0, 3).map((row: Json) => ({
      sportType,
      contentId: String(row.playerId),
      title: row.playerName,
      iconUrl: row.playerPhoto,
      contentTxt: row.teamName,
      hotCount: Number(row.total),
    })),
  }))
  // Outside basketball there is one card, the leader of the first ranking. Sports without player
  // rankings, or a competition in which nobody has scored yet, may leave no block at all; the card
  // list is then empty.
  if (sportType !== Sport.basketball)
    return group('player', '最佳射手', 1024, blocks.at(0)?.displayDatas.slice(0, 1) ?? [])
  // Rankings without rows were dropped earlier, so these are the first three that have something
  // to show. Without a single assist, for example, steals move up to third.
  const list = blocks.slice(0, 3).map((block) => ({ ...block, displayType: 1025 }))
  return { groupKey: 'player', groupName: '最佳球员', list }
}

/** The leaders of the first rankings. Of goals conceded, the best is the last. */
function bestTeams(call: Call, competition: Competition): Json[] {
  return teamRankingsJson(call, competition)
    .slice(0, 3)
    .map(({ groupName, groupData }) => {
      // Matched by the name set in rankings.ts, so the two must change together. The same name
      // makes the caption: 失球榜 becomes 失球最少, 进球榜 becomes 进球最多.
      const isFewest = groupName === '失球榜'
      // Rows run from the highest total down. A ranking without rows is not returned, so both
      // indexes find a row.
      const row: Json = groupData[isFewest ? groupData.length - 1 : 0]
      return {
        sportType: competition.sportType,
        contentId: String(row.teamID),
        title: row.teamName,
        iconUrl: row.teamLogo,
        contentTxt: groupName.replace('榜', isFewest ? '最少' : '最多'),
      }
    })
}

function activities({ world, origin }: Call, competition: Competition): Json[] {
  // Compared by identity: the seeded league alone has live activities, and other competitions get
  // an empty group.
  if (competition !== world.competitions.seeded.league) return []
  const { live, draw, ended } = activitiesOf(world)
  return [live, draw, ended].map((activity) => ({
    contentId: activity.room.id,
    title: activity.title,
    iconUrl: pictureUrl(origin, 'cover', activity.title),
    pubTime: timeText(activity.startsAt),
    status: statusOf(activity),
  }))
}

/**
 * Builds the groups in the order in which they are sent. A group without cards stays in the list
 * with empty displayDatas.
 */
export function displayGroups(call: Call, competition: Competition) {
  const notices = call.world.contents.noticesOf(competition).slice(0, 3)
  const prizeRank = prizeJson(call, competition)
  // The videos are narrowed to this competition before the count is applied, so those of other
  // competitions take up no places.
  const videos = (type: number, count: number) =>
    videosOfMatches(call, type, (match) => match.competition === competition)
      .slice(0, count)
      .map((video) => videoItemJson(call, video))
  return [
    { groupKey: 'banner' },
    { groupKey: 'menus', list: [{ displayDatas: tabs(competition) }] },
    { groupKey: 'notice', list: [{ displayDatas: notices.map((notice) => contentJson(call, notice)) }] },
    group('match', '近期比赛', 1016, recentMatches(call, competition)),
    group('highlights', '最新集锦', 1017, videos(VideoType.highlight, 4)),
    group('replays', '比赛回放', 1017, videos(VideoType.replay, 2)),
    group('activities', '直播活动', 1039, activities(call, competition)),
    group('stats', '赛事数据', 1026, [
      { title: competition.name, competitionStats: [statsJson(call, competition)] },
    ]),
    bestPlayers(call, competition),
    group('team', '最佳球队', 1023, bestTeams(call, competition)),
    group('prize', '赛事名次', 1027, prizeRank ? [{ prizeRank }] : []),
    group('sponsors', '赞助商', 1019, sponsorsJson(call)),
  ]
}

export const handlers: Handlers = {
  CompetitionCityList(call) {
    const competition = namedCompetition(call)
    const { court } = competition.field
    const { cityId: cityID, city: cityName } = placeOf(court.districtId)
    // The court may have fields for other sports, which are left out of both the list and
    // fieldCount.
    const fields = court.fields
      .filter(({ sportType }) => sportType === competition.sportType)
      .map(({ name }) => ({ stadium: court.name, field: name }))
    const matchCount = call.world.matches.ofCompetition(competition).length
    // A competition is tied to one field and so to one city: the answer has a single row, or none
    // while there are no matches.
    return matchCount > 0 ? [{ cityID, cityName, matchCount, fieldCount: fields.length, fields }] : []
  },

  CompetitionNews(call) {
    const { contents } = call.world
    const competition = namedCompetition(call)
    return feedJson(
      call,
      call.int('getType') === NOTICES ? contents.noticesOf(competition) : contents.about(competition),
    )
  },

  /** The additional rows of the information tab. */
  SponsorContent(call) {
    // The row ids are joined as text, not added: RelatedTypeID 12 gives '121' and '122'.
    const id = call.requireInt('RelatedTypeID')
    return [
      { id: `${id}1`, title: '官方饮用水', h5Content: '龙井山泉' },
      { id: `${id}2`, title: '官方装备', h5Content: '运河体育用品' },
    ]
  },
}

export const showcase: Handlers = {
  sponsor: (call) => sponsorsJson(call)[0],
}
