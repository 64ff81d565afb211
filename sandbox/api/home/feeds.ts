// The recommend and the same-city feed. Both have sections and items that a client must drop.
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webAppUrl } from '../../web/origins.ts'
import { type Competition, CompetitionState } from '../../world/competitions.ts'
import { dayAt, timeText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Match } from '../../world/matches.ts'
import { District, placeOf } from '../../world/places.ts'
import { competitionJson } from '../competitions/competitions.ts'
import { contentJson, feedJson } from '../contents/contents.ts'
import { matchJson } from '../matches/match_json.ts'
import { organisationLogo } from '../organisations/organisation_json.ts'
import { anchorItems } from './live.ts'
import { hotPlayerItems, hotRankItems, hotTeamItems } from './rankings.ts'
import { activityItems, knowledgeItems, specialItems } from './specials.ts'

const WEB_APP = 'tovaweb/index.html#'
const HOME_CITY = placeOf(District.xihu).cityId

/**
 * Gives an array of one group, or an empty array when there is nothing to show. The handlers call
 * `flat()` on the collected results, so an empty section leaves no trace in the answer.
 */
function section(groupName: string, groupKey: string, displayType: number, displayDatas: Json[]) {
  return displayDatas.length > 0 ? [{ groupName, groupKey, list: [{ displayType, displayDatas }] }] : []
}

/**
 * A call without `sportType` falls back to the item's own sport, which equals itself, so the item
 * passes whatever its sport.
 */
const isOfSport = (call: Call, { sportType }: { sportType: number }) =>
  sportType === (call.int('sportType') ?? sportType)

/**
 * The call names a city but items carry a district, so the district is resolved first. Without
 * `cityId` the city is compared with itself and passes.
 */
function isInCity(call: Call, districtId: number): boolean {
  const { cityId } = placeOf(districtId)
  return cityId === (call.int('cityId') ?? cityId)
}

/** The closest to now first. */
function nearest(matches: Match[], count: number): Match[] {
  // The distance has no sign: a match that began an hour ago ranks level with one that begins in
  // an hour.
  const distance = ({ kickOff }: Match) => Math.abs(kickOff - Date.now())
  // `sort` reorders the very array that was passed in, and `slice` then copies its head. A caller
  // that still needs the old order must pass a copy, such as the result of a `filter`.
  return matches.sort((a, b) => distance(a) - distance(b)).slice(0, count)
}

function matchItem(call: Call, match: Match): Json {
  const title = match.teams.map(({ name }) => name).join(' VS ')
  const iconUrl = pictureUrl(call.origin, 'cover', title)
  return {
    contentId: String(match.id),
    title,
    iconUrl,
    hotCount: match.hotCount,
    match: matchJson(call, match),
  }
}

function hotMatches(call: Call): Match[] {
  // Matches of minor competitions, and of those behind a password, are not shown to everybody.
  const open = call.world.matches.all.filter(
    (match) => isOfSport(call, match) && !match.competition.minor && !match.competition.password,
  )
  // `<=` binds tighter than `===`, so this asks whether "has kicked off" equals `isPast`. The
  // order of `[true, false]` must match that of `[past, coming]`. A match that kicks off at this
  // very moment counts as past.
  const [past, coming] = [true, false].map((isPast) =>
    open.filter(({ kickOff }) => kickOff <= Date.now() === isPast),
  )
  // At most ten: up to three coming ones, then up to seven past ones. Neither side fills the gaps
  // of the other, so one coming match and twenty past ones give eight.
  return [...nearest(coming, 3), ...nearest(past, 7)]
}

/** Without `isFlow`: clients ask for that. */
function hotCompetitionItems(call: Call): Json[] {
  // IDs in the order of heat, so that an index is a place in the ranking. That ranking is filtered
  // by sport but not by city: the places below hold for all cities, even when the call names one.
  const ranking = hotRankItems(call).map(({ contentId }) => contentId)
  const isOn = ({ state, password }: Competition) => state === CompetitionState.playing && !password
  const competitions = call.world.competitions.all.filter(
    (one) => isOn(one) && isOfSport(call, one) && isInCity(call, one.field.court.districtId),
  )
  // The first two in the world's own order, not the two hottest.
  return competitions.slice(0, 2).map((competition) => {
    const { id, name, sportType, state, field } = competition
    const { city, district } = placeOf(field.court.districtId)
    // Counts from 0, while the label counts from 1: an index of 2 reads 赛事热榜第3名>. The label is
    // given to indexes 0 to 4 only; from 5 on it is an empty string. `indexOf` yields -1 for an ID
    // outside the ranking, which the lower bound keeps from getting a label.
    const rank = ranking.indexOf(String(id))
    return {
      contentId: String(id),
      title: name,
      sportType,
      srcName: call.world.users.require(competition.managerIds[0]).nickName,
      circle: { circlePic: competitionJson(call, competition).competitionLogo },
      beginDate: timeText(competition.startsAt),
      endDate: timeText(competition.endsAt),
      areaName: `${city},${district}`,
      status: state,
      hotCount: hotRankItems(call)[rank]?.hotCount,
      topicNames: rank >= 0 && rank < 5 ? `赛事热榜第${rank + 1}名>` : '',
    }
  })
}

function bannerItems(call: Call): Json[] {
  const { world, origin } = call
  // Whatever is not sport 1, a missing `sportType` included, gets the football match. Its
  // competition, its first team and its sport then serve the other banners too.
  const match = call.int('sportType') === 1 ? world.showcase.basketball : world.showcase.football
  const { competition, sportType, teams } = match
  const article = world.contents.posts.find(({ kind }) => kind === 'article')
  // `line` appears in no field of its own: it only goes into the picture, joined to the title by a
  // bar.
  const banner = (act: number, id: unknown, title: string, line: string) => ({
    act,
    contentId: String(id),
    title,
    sportType,
    iconUrl: pictureUrl(origin, 'feedBanner', `${title}|${line}`),
  })
  // The banner's fields are spread last, so that its title and picture win over those of
  // `contentJson`. The line is the article's title up to the first full-width colon or comma:
  // A：B，C gives A. Without an article, `post` is undefined and its banner is left out below.
  const post = article && {
    ...contentJson(call, article),
    ...banner(1011, article.id, '本周必读', article.title.split(/[：，]/)[0]),
  }
  return [
    banner(1007, match.id, '焦点之战', teams.map(({ name }) => name).join(' VS ')),
    banner(1002, competition.id, competition.name, '赛程、积分、射手榜全在这里'),
    banner(1009, teams[0].id, teams[0].name, '走进本周人气球队'),
    ...(post ? [post] : []),
    {
      ...banner(1010, 0, '办赛就用Korvel', '赛程、比分、直播一站搞定'),
      h5Url: `${WEB_APP}/pages/IntroPage/IntroPage`,
    },
    banner(1013, 0, '旧版活动', '只有旧版客户端能打开'),
  ]
}

/** The app puts a shortcut's title over a path's page, which must then draw no bar of its own. */
const underAppBar = (route: string) => `${WEB_APP}${route}?noAppBarH=0`

function menuItems({ origin }: Call): Json[] {
  // An entry without an address gets an undefined `h5Url`. The one for 合作伙伴 takes the call's
  // origin and swaps the host name alone: the pattern stops at a colon or a slash, so scheme and
  // port stay, and the page opens on a foreign origin.
  const entries: [title: string, act: number, h5Url?: string][] = [
    ['赛事', 10003],
    ['场馆', 10004],
    ['协会', 10005],
    ['知识库', 10008],
    ['任务中心', 10009],
    ['旧版商城', 10010],
    ['积分商城', 10007],
    ['合作机构', 10006],
    ['裁判', 10015],
    ['教练', 10016],
    ['运动保险', 10012, webAppUrl(origin, '/pagesWallet/Wallet/MyInsurance')],
    ['校园社团', 10017],
    ['院校协会', 10018],
    ['青训俱乐部', 10019],
    ['办赛介绍', 10002, underAppBar('/pages/IntroPage/IntroPage')],
    ['直播介绍', 10002, webAppUrl(origin, '/pages/IntroPage/IntroPage2')],
    ['联系我们', 10002, underAppBar('/pages/H5APP/ContactUs')],
    ['合作伙伴', 10001, `${origin.replace(/\/\/[^:/]+/, '//foreign.localhost')}/site/`],
  ]
  return entries.map(([title, act, h5Url]) => ({
    title,
    act,
    h5Url,
    iconUrl: pictureUrl(origin, 'menu', title),
  }))
}

/** Yesterday's results. */
function newsItems(call: Call): Json[] {
  // The time has an upper bound only, so older results fill the places when the day before had too
  // few matches. Postponed matches are left out because they have no score to report.
  const played = call.world.matches.all.filter(
    (match) =>
      isOfSport(call, match) && match.kickOff < dayAt(0) && !match.postponed && !match.competition.password,
  )
  // Among matches that are over, the nearest are the latest, so the freshest result leads. A score
  // of 2 and 1 is joined to 2:1.
  return nearest(played, 3).map(({ competition, round, teams: [home, away], game }) => ({
    title: `${competition.name}${round.name}：${home.name} ${game.score.join(':')} ${away.name}`,
  }))
}

function organisationItems(call: Call): Json[] {
  // An organisation may have no district. That is tested first, because `isInCity` needs a
  // district to look up.
  const local = call.world.organisations.all.filter(
    ({ districtId }) => districtId !== undefined && isInCity(call, districtId),
  )
  return local.slice(0, 5).map((organisation) => ({
    contentId: String(organisation.id),
    title: organisation.name,
    organizationType: organisation.kind,
    iconUrl: organisationLogo(call, organisation),
  }))
}

export const handlers: Handlers = {
  IndexRecommend: (call) => ({
    groupData: [
      section('轮播图', 'banner', 1001, bannerItems(call)),
      section('菜单', 'menus', 1008, menuItems(call)),
      section(
        '热门比赛',
        'hotmatch',
        1028,
        hotMatches(call).map((match) => matchItem(call, match)),
      ),
      section('热门赛事', 'hotcomption', 1002, hotCompetitionItems(call)),
      section('旧版主播', 'anchors', 1004, anchorItems(call).slice(0, 1)),
      section('赛事热榜', 'hotrank', 1032, hotRankItems(call).slice(0, 3)),
      section('热门活动', 'activities', 1029, activityItems(call).slice(0, 2)),
      section('精选专题', 'subjects', 1030, specialItems(call).slice(0, 2)),
      section('知识库', 'knowledge', 1031, knowledgeItems(call).slice(0, 4)),
      section('7×24', 'sevenTwentyFour', 9999999, newsItems(call)),
    ].flat(),
  }),

  // Needs a user, as the groups are the competitions that the user follows. Each becomes a group
  // with its own logo, and `isFlow` is a fixed 1 since the list holds nothing else.
  CompetitionMatchLive(call) {
    const { competitions, follows, matches } = call.world
    // A follow whose competition can't be found yields an empty array, which `flatMap` drops, so
    // the steps below need no check for undefined.
    const followed = follows
      .by(call.requireUser(), FavoriteType.competition)
      .flatMap(({ targetId }) => competitions.byId(Number(targetId)) ?? [])
    // A competition without matches would be a group with no items, so it is dropped here, as
    // `section` does elsewhere.
    return followed
      .filter((competition) => isOfSport(call, competition) && matches.ofCompetition(competition).length > 0)
      .map((competition) => ({
        displayType: 1007,
        groupName: competition.name,
        groupKey: competition.id,
        groupImgUrl: competitionJson(call, competition).competitionLogo,
        sportType: competition.sportType,
        isFlow: 1,
        displayDatas: nearest(matches.ofCompetition(competition), 4).map((match) => matchItem(call, match)),
      }))
  },

  IndexCity(call) {
    // Other cities hear nothing of 杭州's teams and matches.
    const isAtHome = (call.int('cityId') ?? HOME_CITY) === HOME_CITY
    // A call without `cityId` counts as being at home and gets all posts. Elsewhere only the posts
    // with no `about` remain.
    const posts = call.world.contents.posts.filter(({ about }) => isAtHome || !about)
    // The last group is not made by `section`, so it stays in the answer even when no post is
    // left. Its list comes ready from `feedJson` instead of being wrapped in one display type.
    return {
      groupData: [
        section('同城赛事', 'hotcomption', 1002, hotCompetitionItems(call).slice(0, 1)),
        section('同城主播', 'cityanchors', 1004, anchorItems(call).slice(0, 6)),
        section('热门球队', 'hotteams', 1034, hotTeamItems(call).slice(0, 6)),
        section('热门球星', 'hotplayers', 1035, hotPlayerItems(call).slice(0, 6)),
        section('热门机构', 'hotorganizations', 1042, organisationItems(call)),
        { groupName: '同城动态', groupKey: 'citynews', list: feedJson(call, posts).list },
      ].flat(),
    }
  },
}
