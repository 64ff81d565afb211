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
import type { Json, Model, ModelClass, Struct } from '@/platform/model'
import { type Route, rootNavigator } from '@/platform/navigator'
import { respellIDs } from '@/platform/saved_ids'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import * as Comp from './entity/competition_routers'
import { CourtMonitorDetailRouter } from './entity/court_routers'
import * as Match from './entity/match_routers'
import * as Page from './entity/page_routers'
import * as Team from './entity/team_routers'
import type { RouteArgs, RouteName } from './route_types'
import { generateRoute } from './routers_config'

/** The fields that hold a record, or a list of them. The floating window has gone with the old run. */
type Records<S> = {
  [Field in Exclude<keyof S, 'floatModel'> as NonNullable<S[Field]> extends Model | Model[]
    ? Field
    : never]-?: ModelClass
}

/** An argument with records in it needs their classes. */
function _args<S extends Struct>(
  type: new () => S,
  ...[records]: keyof Records<S> extends never ? [] : [Records<S>]
) {
  return (json: Json): S => {
    const { floatModel: _, ...args } = respellIDs<Json>(json)
    for (const [field, model] of Object.entries<ModelClass>(records ?? {})) {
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

type TakesRecord = {
  [Name in RouteName]: Extract<RouteArgs<Name>, object> extends never ? never : Name
}[RouteName]

/**
 * How each argument that is a record comes back from JSON. With `undefined` the page was opened for another page's
 * sake, or can't be had again: the one below it is opened.
 */
const _readers: { [Name in TakesRecord]: ((json: Json) => RouteArgs<Name>) | undefined } = {
  '/CoachJudgeDetails': _args(Team.CoachJudgePageRouter),
  '/CompetitionNewsList': (json) => CompDetailsModel.fromJson(json),
  '/claimSubmitPage': undefined,
  '/collectRelay': _replay,
  '/commentReplyList': _args(Page.CommentPageRouter),
  '/competitionDetails': _comp,
  '/competitionManage': (json) => CompData.fromJson(json),
  '/competitionMore': _args(Comp.CompMoreRouter),
  '/competitionRankShare': undefined,
  '/competitionSponsorsArticle': undefined,
  '/competitionSponsorWebView': _web,
  '/competitionTeamRankView': _args(Comp.CompetitionTeamRankViewRouter),
  '/contentDetails': _args(Page.ContentDetailPageRouter, { comp: CompDetailsModel, user: UserDataModel }),
  '/contestantsListView': _team,
  '/cooperationAgencyController': undefined,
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
  '/delayPlayerWidget': undefined,
  '/displaySelectSpecialDetailView': (json) => DisDataModel.fromJson(json),
  '/feedbackInappWebView': undefined,
  '/feedbackWebView': undefined,
  '/homeHotLiveMoreView': _args(Page.LiveMoreRouter),
  '/homeLocationView': undefined,
  '/homeSpecialTopicCompetitionView': _organisation,
  '/imageFilterPage': undefined,
  '/kvlImagePicker': undefined,
  '/kvlImagePickerPreview': undefined,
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
  '/nativeWebView': undefined,
  '/organizationCollectRelay': _replay,
  '/organizationDetails': _organisation,
  '/organizationIndex': (json) => json,
  '/playerCompetitionView': _player,
  '/playerDataCustomResultView': undefined,
  '/playerDataCustomView': undefined,
  '/playerDataView': _args(Match.PlayerDataPageRouter, { player: BkbPlayerModel, match: MatDetailModel }),
  '/playerListView': _team,
  '/playerMatchView': _player,
  '/playerMoreTeamsView': _player,
  '/playerStatView': _player,
  '/publish': (json) => PubParamModel.fromJson(json),
  '/publishSelectAddressView': undefined,
  '/publishShortVideo': undefined,
  '/resetPassWord': undefined,
  '/search': _args(Page.SearchPageRouter),
  '/selectShortVideo': undefined,
  '/shootShortVideo': undefined,
  '/shortVideo': (json) => Object.values(json).map((video) => DisDataModel.fromJson(video)),
  '/splitShortVideo': undefined,
  '/startacareer': _team,
  '/teamAlbum': _team,
  '/teamAlbumChoose': undefined,
  '/teamAlbumDetail': _album,
  '/teamAlbumEdit': undefined,
  '/teamAlbumNew': _album,
  '/teamAlbumUpload': _album,
  '/teamCreateMatch': _args(Match.MatCreatePageRouter, { match: MatInfoDataModel }),
  '/teamDetailsV2': _team,
  '/teamDutyView': undefined,
  '/teamEnterForCompetition': _team,
  '/teamFans': _team,
  '/teamIntro': _team,
  '/teamList': _team,
  '/teamSchedule': _team,
  '/teamSelectOpponent': undefined,
  '/teamSquadSetting': _team,
  '/teamVideo': _team,
  '/teenagerModePassword': undefined,
  '/verifyPhone': undefined,
  '/videoJoinPublish': undefined,
  '/videoOnlineChoose': undefined,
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
  const read = _readers[name as TakesRecord]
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
