/*
 * Ties the name of each route to its argument and result, so that the compiler can check a call
 * that opens a screen. The signatures are never implemented or called; the types at the end take
 * them apart by name. For '/homeCustomerView' they give an optional boolean to pass and a number
 * or undefined to wait for. Everything here is erased when compiled, so these imports load no page
 * or model. It also means that nothing here checks a name or argument that arrives as data, such
 * as those of a kept page: `generateRoute` has to answer undefined for a name it doesn't know.
 */
import type { OrganiType } from '@/common/organization_enums'
import type { UserLocationModel } from '@/models/account/user_location_model'
import type { AlbumModel } from '@/models/competition/album_model'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import type { HuatiDataModel } from '@/models/content/circle_models'
import type { ContentDelModel } from '@/models/content/content_detail_models'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { PubParamModel, RelCircle } from '@/models/content/publish_models'
import type { StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import type { CompData } from '@/models/match/mat_comp'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import type { OrganiDetailModel, OrganiInfoEditModel } from '@/models/organization/organi_detail_model'
import type { TeamModel } from '@/models/team/team_model'
import type { NativeWebViewRouter } from '@/utils/host/ios_tool'
import type { CusMideaInfo } from '@/utils/media/cus_midea_info'
import type * as Comp from './entity/competition_routers'
import type { CourtMonitorDetailRouter, EditStadiumResult } from './entity/court_routers'
import type * as Match from './entity/match_routers'
import type * as Page from './entity/page_routers'
import type * as Picker from './entity/picker_routers'
import type * as Team from './entity/team_routers'

/** Each route as a call: what it takes, and what it is closed with. */
interface Signatures {
  '/'(): void
  '/about'(): void
  '/allCirclePage'(): AllCircleListBeanModel
  '/auditNotify'(): void
  '/blacklistView'(): void
  '/CoachJudgeDetails'(args: Team.CoachJudgePageRouter): void
  '/CompetitionNewsList'(args: CompDetailsModel): void
  /** True once verified; else why the last attempt failed. */
  '/certification'(): true | string
  '/circle'(args: string): void
  /** The city's id and name. */
  '/city'(): [id: string, name: string]
  '/claimListWidget'(): void
  '/claimSubmitPage'(args: Team.ClaimPageRouter): void
  '/collectRelay'(args: Match.CollectReplayData): void
  '/comment'(): void
  '/commentReplyList'(args: Page.CommentPageRouter): void
  '/competitionDetails'(args: Comp.CompPageRouter): void
  '/competitionManage'(args: CompData): void
  '/competitionMore'(args: Comp.CompMoreRouter): void
  '/competitionRankShare'(args: Comp.CompRankSharePageRouter): void
  '/competitionSponsorsArticle'(args: Comp.CompSponsorsArticlePageRouter): void
  '/competitionSponsorWebView'(args: Page.WebviewPageRouter): void
  '/competitionTeamRankView'(args: Comp.CompetitionTeamRankViewRouter): void
  '/contentDetails'(args: Page.ContentDetailPageRouter): ContentDelModel
  '/contestantsListView'(args: Team.TeamDetailsPageRouter): void
  '/cooperationAgencyController'(args?: Comp.CooperationAgencyControllerRouter): void
  '/cooperationCompetitionList'(args: Comp.OrganiPageRouter): void
  '/cooperationOrganizationList'(args: Comp.OrganiPageRouter): void
  '/cooperationTeamList'(args: Comp.OrganiPageRouter): void
  '/cooperationTeamPlayerAuth'(args: Comp.OrganiPageRouter): void
  '/courtDetail'(args: Page.StadiumPageRouter): void
  '/courtEdit'(args?: number): EditStadiumResult
  '/courtMonitoringDetail'(args: CourtMonitorDetailRouter): void
  '/courtMonitoringList'(args?: StadiumDetailsDataModel): void
  /** True once the match is created. */
  '/createMatch'(args: Match.MatCreatePageRouter): boolean
  '/createTeam'(args?: CompDetailsModel): void
  '/delayPlayerWidget'(args: MatDetailModel): void
  '/dianZan'(): void
  '/dioSetting'(): void
  '/displayComHotTopListView'(): void
  '/displayHotActivityListView'(): void
  '/displayKnowledgeBaseView'(): void
  '/displayMyFocusAnchorList'(): void
  /** The city's id; without one, all cities. */
  '/displayPopularyAnchorList'(args?: string): void
  '/displaySelectSpecialDetailView'(args: DisDataModel): void
  '/displaySelectSpecialListView'(): void
  '/downloadHistory'(): void
  '/eventDetail'(): void
  '/feedbackInappWebView'(args: Page.FeedbackPageRoute): void
  '/feedbackWebView'(args: Page.FeedbackPageRoute): void
  '/find'(): void
  '/findRecommendFollowPage'(): void
  '/findTopicRankView'(): void
  '/follow'(): void
  '/followMore'(): void
  '/homeCareerMyMatchView'(args: number): void
  '/homeCustomerView'(args?: boolean): number
  '/homeHotLiveMoreView'(args: Page.LiveMoreRouter): void
  '/homeLocationView'(args?: Page.HomeLocationRouter): UserLocationModel
  '/homeSpecialTopicCompetitionView'(args: OrganiDetailModel): void
  '/hotOrganizationListView'(): void
  /** With true it is closed with the topic that is tapped. */
  '/huatiListPage'(args?: boolean): HuatiDataModel
  /** Closed with the paths to use in place of the given ones; nothing when the user cancels. */
  '/imageFilterPage'(args: string[]): string[]
  '/index'(): void
  '/inputPhoneNumber'(): void
  '/kvlImagePicker'(args: Picker.ImgPickerModel): CusMideaInfo[]
  '/kvlImagePickerPreview'(args: Picker.ImgPickPreviewModel): Picker.ImgPickPreviewResult
  '/kvlImagePickerTakePhoto'(): string
  '/liveRoomDetail'(args: Match.LiRoomDetailPageRouter): void
  '/liveRoomMatchDetailMain'(args: Match.MatDetailsPageRouter | Match.LiRoomDetailPageRouter): void
  '/liveStreamingRoomDetail'(args: Match.LiRoomDetailPageRouter): void
  /** The server's reply after a sign-in through the carrier. */
  '/login'(): unknown
  '/manageOrganizationAuthority'(args: Comp.OrganiPageRouter): void
  '/manageOrganizationContents'(args: Comp.OrganiPageRouter): void
  '/manageOrganizationFans'(args: Comp.OrganiPageRouter): void
  '/manageOrganizationHomepage'(args: OrganiDetailModel): void
  '/match'(): void
  '/matchCalendar'(args: Match.MatCalPageRouter): void
  '/matchDetails'(args: Match.MatDetailsPageRouter): void
  '/matSquadQr'(args: Match.MatchSquadQrCodeRouter): void
  '/mine'(): void
  '/mineArchives'(args?: Team.MineArchivesPageRouter): void
  '/mineArchivesEditView'(args: Comp.CompPageRouter): void
  '/mineBindWechat'(): void
  '/mineCollection'(): void
  '/mineCompetition'(args?: number): void
  '/mineCooperationOrganizationList'(args: Comp.OrganiPageRouter): void
  '/mineCourt'(): void
  '/mineData'(args?: number): void
  '/mineFollow'(args: Page.UserPageRouter): void
  '/mineMessage'(): void
  '/mineOrder'(): void
  '/mineOrganizationView'(): void
  '/minePublish'(): void
  '/mineTeam'(): void
  '/mineWallet'(): void
  '/mineWalletBill'(): void
  '/mobileBind'(): void
  '/mobileUnbind'(args: string): void
  '/modifyTeamInfo'(args: Team.TeamDetailsPageRouter): void
  '/myGiftPage'(): void
  '/nativeWebView'(args: NativeWebViewRouter): void
  '/organizationCollectRelay'(args: Match.CollectReplayData): void
  '/organizationDetails'(args: OrganiDetailModel): void
  /** The organisation's id. Closed with the record that was saved. */
  '/organizationDetailsEdit'(args: number | undefined): OrganiInfoEditModel
  /** True once the organisation is registered. */
  '/organizationEnter'(args?: OrganiType): boolean
  '/organizationIndex'(args: { organizationID?: number; title?: string }): void
  '/organizationList'(args: OrganiType): void
  '/playerCompetitionView'(args: Team.PlayerDetailsPageRouter): void
  '/playerDataCustomResultView'(args: Match.PlayerDataPageRouter): void
  '/playerDataCustomView'(args: Match.PlayerDataPageRouter): void
  '/playerDataView'(args: Match.PlayerDataPageRouter): void
  /** The number of members. */
  '/playerListView'(args: Team.TeamDetailsPageRouter): number
  '/playerMatchView'(args: Team.PlayerDetailsPageRouter): void
  '/playerMoreTeamsView'(args: Team.PlayerDetailsPageRouter): void
  '/playerStatView'(args: Team.PlayerDetailsPageRouter): void
  '/privacySettings'(): void
  '/privacySettingsPersonnal'(): void
  '/privacySettingsThirdParty'(): void
  '/publish'(args?: PubParamModel): void
  '/publishSelectAddressView'(args?: UserLocationModel): void
  '/publishShortVideo'(args: Page.ShortVideoPageRouter): void
  '/qrCodeScanView'(): void
  /** Takes the balance. */
  '/rechargeTicketPage'(args?: number): void
  '/register'(): void
  '/release'(): void
  '/resetPassWord'(args: { code: string; phoneNum: string; type: string }): void
  '/sameCityHotPlayerListView'(): void
  '/sameCityHotTeamListView'(): void
  '/search'(args: Page.SearchPageRouter): void
  '/searchComptionMore'(): void
  '/searchIndex'(): void
  '/searchMatchMore'(): void
  '/selectShortVideo'(args: Page.ShortVideoPageRouter): void
  '/shootShortVideo'(args?: RelCircle): void
  '/shortVideo'(args: DisDataModel[]): DisDataModel | ContentDelModel
  '/splitShortVideo'(args: Page.ShortVideoPageRouter): void
  '/startacareer'(args: Team.TeamDetailsPageRouter): number
  '/systemNotify'(): void
  '/teamAlbum'(args: Team.TeamDetailsPageRouter): void
  '/teamAlbumChoose'(args: Team.AlbumPageRouter): AlbumModel
  '/teamAlbumDetail'(args: Team.AlbumPageRouter): void
  '/teamAlbumEdit'(args: Team.AlbumPageRouter): void
  '/teamAlbumNew'(args: Team.AlbumPageRouter): AlbumModel
  '/teamAlbumUpload'(args: Team.AlbumPageRouter): void
  /** True once the match is saved. */
  '/teamCreateMatch'(args: Match.MatCreatePageRouter): boolean
  '/teamDetailsV2'(args: Team.TeamDetailsPageRouter): void
  /** The member's duties. */
  '/teamDutyView'(args: Team.TeamDutyPageRouter): number[]
  '/teamEnterForCompetition'(args: Team.TeamDetailsPageRouter): void
  '/teamFans'(args: Team.TeamDetailsPageRouter): void
  '/teamIntro'(args: Team.TeamDetailsPageRouter): void
  '/teamList'(args: Team.TeamDetailsPageRouter): void
  '/teamSchedule'(args: Team.TeamDetailsPageRouter): void
  '/teamSelectOpponent'(args: Team.TeamDetailsPageRouter): TeamModel
  '/teamSquadSetting'(args: Team.TeamDetailsPageRouter): void
  '/teamVideo'(args: Team.TeamDetailsPageRouter): void
  '/teenagerMode'(args?: boolean): void
  '/teenagerModePassword'(args: Page.TeenagerModeParametersModel): void
  '/testWebView'(): void
  '/userDestory'(): boolean
  '/userDetails'(): void
  '/userSetting'(): 'logOut'
  '/verifyPhone'(args: Page.VerifyPhonePageRouter): void
  '/videoJoinPublish'(args: Match.VideoEditPageRouter): void
  '/videoOnlineChoose'(args: Match.VideoEditPageRouter): void
  '/votebar'(): void
  '/voteRank'(): void
  '/watchHistory'(): void
  /** "refresh" when the page asks its opener to reload. */
  '/webViewPage'(args: Page.WebviewPageRouter): string
  /**
   * The one name without a leading slash, and it has to be written that way by callers too. Names
   * are compared as they stand, so '/playerDetails' fails the type check in a call and gives no
   * route at run time. The argument is required, although its class has no required field: a
   * caller with nothing to say would still have to pass an empty `PlayerDetailsPageRouter`.
   */
  playerDetails(args: Team.PlayerDetailsPageRouter): void
}

/**
 * The union of the names above, so a new entry in the interface is at once a name that calls may
 * use, and a removed one turns its callers into type errors. Kept pages are beyond that check:
 * they are stored under their name as text, and after a rename a page stored under the old name is
 * no longer found and stays closed. Pass a literal name where possible. With a variable of this
 * whole union, the parameters become the union of those of all routes, and an argument meant for
 * another route would be accepted.
 */
export type RouteName = keyof Signatures

/** What follows the name in a call: the argument, or nothing. */
export type RouteParams<Name extends RouteName> = Parameters<Signatures[Name]>
/**
 * The type of the argument as the screen receives it, where `RouteParams` is the list that a
 * caller writes. A route without parameters has an empty list with no element 0, so it is answered
 * apart: '/about' gives undefined and '/circle' gives string. An optional parameter doesn't count
 * as an empty list, so '/courtEdit' takes the second branch and gives number or undefined, and its
 * screen must cope with both. '/organizationDetailsEdit' gives the same type, but its parameter
 * isn't optional, so there the caller has to write undefined out.
 */
export type RouteArgs<Name extends RouteName> =
  RouteParams<Name> extends [] ? undefined : RouteParams<Name>[0]
/** Back closes any screen without a result. */
export type RouteResult<Name extends RouteName> = ReturnType<Signatures[Name]> | undefined
