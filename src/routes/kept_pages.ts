// Opens again what was open when the app started anew.
import { UserDataModel } from '@/models/account/user_data_model'
import { AlbumModel } from '@/models/competition/album_model'
import { CompDetailsModel, CompetitionData } from '@/models/competition/comp_details_model'
import { TeamCompItem } from '@/models/competition/comp_item'
import { Period } from '@/models/competition/period'
import { DisDataModel } from '@/models/content/dis_data_model'
import { PubParamModel } from '@/models/content/publish_models'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import { StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { BkbPlayerModel } from '@/models/match/bkb_player_model'
import { CompData } from '@/models/match/mat_comp'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { TeamPermiss } from '@/models/team/team_model'
import type { Json, ModelClass, Struct } from '@/platform/model'
import { type Route, rootNavigator } from '@/platform/navigator'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import * as Comp from './entity/competition_routers'
import { CourtMonitorDetailRouter } from './entity/court_routers'
import * as Match from './entity/match_routers'
import * as Page from './entity/page_routers'
import * as Team from './entity/team_routers'
import type { RouteArgs, RouteName } from './route_types'
import { generateRoute } from './routers_config'

/** `records` names the fields that hold a record, or a list of them. */
function _args<S extends Struct>(type: new () => S, records: { [Field in keyof S]?: ModelClass } = {}) {
  return (json: Json): S => {
    // The floating window has gone with the old run.
    const { floatModel: _, ...args } = json
    for (const [field, model] of Object.entries<ModelClass>(records as Record<string, ModelClass>)) {
      const value = json[field]
      if (value)
        args[field] = Array.isArray(value) ? value.map((one) => model.fromJson(one)) : model.fromJson(value)
    }
    return Object.assign(new type(), args)
  }
}

const _comp = _args(Comp.CompPageRouter, {
  competitionData: CompetitionData,
  periods: Period,
  periodGroups: Period,
})
const _match = _args(Match.MatDetailsPageRouter, { matchInfo: MatInfoDataModel })
const _organisation = (json: Json) => OrganiDetailModel.fromJson(json)
const _partners = _args(Comp.OrganiPageRouter, { selection: OrganiDetailModel })
const _player = _args(Team.PlayerDetailsPageRouter)
const _replay = _args(Match.CollectReplayData, { item: DisDataModel })
const _room = _args(Match.LiRoomDetailPageRouter)
const _team = _args(Team.TeamDetailsPageRouter, {
  competitionData: CompetitionData,
  competitions: TeamCompItem,
})
const _album = _args(Team.AlbumPageRouter, { album: AlbumModel, permission: TeamPermiss })
const _web = _args(Page.WebviewPageRouter)

/**
 * The arguments that are records, as they come back from JSON. A page that isn't named here, and takes one, was opened
 * for another page's sake, or can't be had again: the one below it is opened.
 */
const _readers: { [Name in RouteName]?: (json: Json) => RouteArgs<Name> } = {
  '/CoachJudgeDetails': _args(Team.CoachJudgePageRouter),
  '/CompetitionNewsList': (json) => CompDetailsModel.fromJson(json),
  '/collectRelay': _replay,
  '/commentReplyList': _args(Page.CommentPageRouter),
  '/competitionDetails': _comp,
  '/competitionManage': (json) => CompData.fromJson(json),
  '/competitionMore': _args(Comp.CompMoreRouter),
  '/competitionSponsorWebView': _web,
  '/competitionTeamRankView': _args(Comp.CompetitionTeamRankViewRouter),
  '/contentDetails': _args(Page.ContentDetailPageRouter, { comp: CompDetailsModel, user: UserDataModel }),
  '/contestantsListView': _team,
  '/cooperationCompetitionList': _partners,
  '/cooperationOrganizationList': _partners,
  '/cooperationTeamList': _partners,
  '/cooperationTeamPlayerAuth': _partners,
  '/courtDetail': _args(Page.StadiumPageRouter),
  '/courtMonitoringDetail': _args(CourtMonitorDetailRouter, {
    stadiumDetails: StadiumDetailsDataModel,
    camera: CourtMonitorListModel,
  }),
  '/courtMonitoringList': (json) => StadiumDetailsDataModel.fromJson(json),
  '/createMatch': _args(Match.MatCreatePageRouter, { match: MatInfoDataModel }),
  '/createTeam': (json) => CompDetailsModel.fromJson(json),
  '/displaySelectSpecialDetailView': (json) => DisDataModel.fromJson(json),
  '/homeHotLiveMoreView': _args(Page.LiveMoreRouter),
  '/homeSpecialTopicCompetitionView': _organisation,
  '/liveRoomDetail': _room,
  '/liveRoomMatchDetailMain': (json) => (json.matchInfo ? _match(json) : _room(json)),
  '/liveStreamingRoomDetail': _room,
  '/manageOrganizationAuthority': _partners,
  '/manageOrganizationContents': _partners,
  '/manageOrganizationFans': _partners,
  '/manageOrganizationHomepage': _organisation,
  '/matchCalendar': _args(Match.MatCalPageRouter),
  '/matchDetails': _match,
  '/matSquadQr': _args(Match.MatchSquadQrCodeRouter),
  '/mineArchives': _args(Team.MineArchivesPageRouter),
  '/mineArchivesEditView': _comp,
  '/mineCooperationOrganizationList': _partners,
  '/mineFollow': _args(Page.UserPageRouter),
  '/modifyTeamInfo': _team,
  '/organizationCollectRelay': _replay,
  '/organizationDetails': _organisation,
  '/organizationIndex': (json) => json,
  '/playerCompetitionView': _player,
  '/playerDataView': _args(Match.PlayerDataPageRouter, { player: BkbPlayerModel, match: MatDetailModel }),
  '/playerListView': _team,
  '/playerMatchView': _player,
  '/playerMoreTeamsView': _player,
  '/playerStatView': _player,
  '/publish': (json) => PubParamModel.fromJson(json),
  '/search': _args(Page.SearchPageRouter),
  '/shortVideo': (json) => Object.values(json).map((video) => DisDataModel.fromJson(video)),
  '/startacareer': _team,
  '/teamAlbum': _team,
  '/teamAlbumDetail': _album,
  '/teamAlbumNew': _album,
  '/teamAlbumUpload': _album,
  '/teamCreateMatch': _args(Match.MatCreatePageRouter, { match: MatInfoDataModel }),
  '/teamDetailsV2': _team,
  '/teamEnterForCompetition': _team,
  '/teamFans': _team,
  '/teamIntro': _team,
  '/teamList': _team,
  '/teamSchedule': _team,
  '/teamSquadSetting': _team,
  '/teamVideo': _team,
  '/webViewPage': _web,
  playerDetails: _player,
}

/** They answer the page that opened them, and would answer nobody. */
const CHOOSERS: RouteName[] = [
  '/allCirclePage',
  '/homeLocationView',
  '/huatiListPage',
  '/kvlImagePickerTakePhoto',
  '/publishSelectAddressView',
]

type Kept = [name: string, args?: unknown]

function _open([name, args]: Kept): Route | undefined {
  if (CHOOSERS.includes(name as RouteName)) return undefined
  const read = _readers[name as RouteName]
  try {
    if (typeof args !== 'object' || args === null) return generateRoute(name, args ?? undefined)
    return read && generateRoute(name, read(args as Json))
  } catch (error) {
    console.warn(`Can't open ${name} again`, error)
    return undefined
  }
}

/** Answers the lowest page, the tab shell, and opens the topmost over it. */
export function reopenPages(text: string): Route | undefined {
  const [first, ...others]: Kept[] = JSON.parse(text)
  const shell = _open(first)
  if (!shell) return undefined
  const top = others.map(_open).findLast(Boolean)
  setTimeout(() => {
    if (top) void rootNavigator.push(top)
    // What the launch screen and the home tab begin otherwise.
    TeenagerModeTool.dealWithTimer()
    import('@/service/start_up_chores').then(({ runLaunchChores }) => runLaunchChores(), console.warn)
  })
  return shell
}
