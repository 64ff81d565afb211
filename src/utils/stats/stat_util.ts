/*
 * Turns opened pages, player events and taps into visit records for the service. A name picks a
 * rule from a table, the rule checks its arguments and builds an action type with details, and
 * `_send` posts them. An unknown name or unsuitable arguments end quietly without a record. Lists
 * of the match tab go through a table of their own and a set that remembers what was visited,
 * while adverts, album photos and banners are sent directly.
 */
import { ExtensionMatMenuType, MatMenuType } from '@/common/match_menus'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { parseInteger, parseStr } from '@/platform/loose'
import { isJson, type Json } from '@/platform/model'
import type { VisitDetails } from '@/request/request_stat'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { LiRoomDetailPageRouter, MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { ContentDetailPageRouter, UserPageRouter } from '@/routes/entity/page_routers'
import {
  type AlbumPageRouter,
  PlayerDetailsPageRouter,
  TeamDetailsPageRouter,
} from '@/routes/entity/team_routers'

type Visit = [actionType: string, values?: VisitDetails]
/** Answers nothing for arguments of the wrong kind. */
type Rule = (args: unknown) => Visit | undefined

/**
 * Ties a rule to a router class. The table holds rules for `unknown` arguments, so the check at
 * run time is what makes the typed access inside the rule valid.
 */
function _record<A>(type: new () => A, rule: (args: A) => Visit): Rule {
  return (args) => (args instanceof type ? rule(args) : undefined)
}

function _map(rule: (map: Json) => Visit): Rule {
  // The constructor check turns away class instances such as page routers, whose fields have other
  // names than the keys of a player event.
  return (args) => (isJson(args) && args.constructor === Object ? rule(args) : undefined)
}

/**
 * Takes a router or a match, as both use these field names. Without a source all three values are
 * undefined, so callers can spread the result and add their own ID.
 */
function _season(source?: { sportType?: number; competitionID?: number; seasonID?: number }): VisitDetails {
  return { SportType: source?.sportType, CompetitionId: source?.competitionID, SeasonId: source?.seasonID }
}

/**
 * Player events use short keys and loose values, hence the parsing: the text '5' becomes the
 * number 5, and an empty text becomes undefined.
 */
function _match(map: Json): VisitDetails {
  return {
    SportType: parseInteger(map.st),
    CompetitionId: parseInteger(map.compid),
    SeasonId: parseInteger(map.sid),
    MatchId: parseInteger(map.mthid),
  }
}

/**
 * Tells a page opened within a competition from one opened by itself: with competition 2, 'Team'
 * becomes 'CompTeam'. Just undefined means no competition, so an ID of 0 still adds the prefix.
 */
function _within(source: { competitionID?: number } | undefined, kind: string): string {
  return source?.competitionID === undefined ? kind : `Comp${kind}`
}

const REPLAY = '集锦回放'

/**
 * The keys must equal the names given to `visitRecord`, except for the replay entry, which serves
 * all names with that ending. In the last entry a `progid` that is null or absent means a match,
 * and any other value a program.
 */
const _rules: Record<string, Rule> = {
  '/competitionDetails': _record(CompPageRouter, (comp) => ['Comp', _season(comp)]),
  '/liveRoomMatchDetailMain': _record(MatDetailsPageRouter, ({ matchInfo }) => [
    _within(matchInfo, 'Match'),
    { ..._season(matchInfo), MatchId: matchInfo?.matchID },
  ]),
  '/teamDetailsV2': _record(TeamDetailsPageRouter, (team) => [
    _within(team, 'Team'),
    { ..._season(team), TeamId: team.teamID },
  ]),
  playerDetails: _record(PlayerDetailsPageRouter, (player) => [
    _within(player, 'Player'),
    { ..._season(player), PlayerId: player.playerID },
  ]),
  '/liveRoomDetail': _record(LiRoomDetailPageRouter, ({ roomID }) => ['LiveRoom', { LiveId: roomID }]),
  // This rule ignores its arguments, so it answers even when none are given.
  Find: () => ['IndexDiscover'],
  '/contentDetails': _record(ContentDetailPageRouter, ({ id }) => ['Content', { ContentId: id }]),
  '/mineFollow': _record(UserPageRouter, ({ userID }) => ['', { SourceUserID: userID }]),
  CompeRankView: _record(CompPageRouter, (comp) => ['CompRank', _season(comp)]),
  ScheduleViewV2: _record(CompPageRouter, (comp) => ['CompSchedule', _season(comp)]),
  比赛详情直播: _map((map) => ['MatchLive', { ..._match(map), LiveId: parseStr(map.playid) }]),
  [REPLAY]: _map((map) => [
    'MatchVod',
    {
      ..._match(map),
      ContentId: parseStr(map.playid),
      TeamId: parseInteger(map.tid),
      PlayerId: parseInteger(map.pid),
    },
  ]),
  直播播放时长: _map((map) => [
    'MatchLiveDuration',
    { ..._match(map), LiveId: parseStr(map.liveid), Duration: parseInteger(map.duration) },
  ]),
  集锦回放下载: _map((map) => ['MatchVodDownload', { ..._match(map), ContentId: parseStr(map.vid) }]),
  主播节目比赛: _map((map) => [
    map.progid == null ? 'LiveRoomMatchLive' : 'LiveRoomProgram',
    { ..._match(map), LiveId: parseStr(map.roomid), ProgramId: parseStr(map.progid) },
  ]),
}

const _matchTabList = new Map([
  [MatMenuType.hot, 'IndexHotMatch'],
  [MatMenuType.football, 'IndexFootballMatch'],
  [MatMenuType.basketball, 'IndexBasketballMatch'],
  [MatMenuType.activity, 'IndexProgram'],
  [MatMenuType.competition, 'IndexComp'],
])
/**
 * Lives as long as the module, which is what makes "once in a run" hold.
 */
const _visitHistoryList = new Set<MatMenuType>()

/**
 * Nothing waits for the answer: callers carry on at once and don't learn whether the record
 * arrived.
 */
function _send(url: string, actionType: string, values?: VisitDetails): void {
  void new RequestTool().stat.addVisitRecord(url, actionType, values)
}

/** Tells the service's own statistics what the user opens and taps. */
export class StatUtil {
  /** `args` is a route's argument record, or the map of a player event. */
  static visitRecord(name: string, { arguments: args }: { arguments?: unknown } = {}): void {
    // Replay events differ in what stands before the ending. '比赛详情集锦回放' is looked up as '集锦回放' but
    // sent under its full name; '集锦回放下载' ends differently and keeps its own rule.
    const key = name.endsWith(REPLAY) ? REPLAY : name
    // The own-key check matters because a plain object inherits names such as `constructor`, which
    // would otherwise be called as rules.
    const visit = Object.hasOwn(_rules, key) ? _rules[key](args) : undefined
    if (visit) _send(name, ...visit)
  }

  /** A list of the match tab, which is recorded once in a run. */
  static matchListVisit(type: MatMenuType): void {
    const list = _matchTabList.get(type)
    // A type without an entry in the table sends nothing. The check must come before the type is
    // added below, or the first visit would be lost too.
    if (list && !_visitHistoryList.has(type)) _send(`比赛列表-${ExtensionMatMenuType.name(type)}`, list)
    _visitHistoryList.add(type)
  }

  static adView({ id }: Pick<LiPlayerAdvert, 'id'>): void {
    _send('广告被展示', 'AdView', { ContentId: id })
  }

  static adClick({ id }: Pick<LiPlayerAdvert, 'id'>): void {
    _send('广告被点击', 'AdClick', { ContentId: id })
  }

  static startupClick({ id }: Pick<LiPlayerAdvert, 'id'>): void {
    _send('启动图', 'StartupClick', { ContentId: id })
  }

  /**
   * Viewing and downloading carry the same details and differ in name and action type.
   */
  static albumPic(album: AlbumPageRouter, photoID: string | undefined, isDownload: boolean): void {
    const values = { ..._season(album), ContentId: photoID }
    if (isDownload) _send('相册照片下载', 'AlbumDownload', values)
    else _send('相册照片点开', 'AlbumClick', values)
  }

  static mainSlideClick({ isShowAdFlag, contentID }: DisDataModel): void {
    // An advert in the banner is counted with the other advert clicks, not as a banner click too,
    // so one tap gives one record.
    if (isShowAdFlag) StatUtil.adClick({ id: contentID })
    else _send('首页轮播图', 'MainSlideClick', { ContentId: contentID })
  }
}
