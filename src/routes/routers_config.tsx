/*
 * Turns a route name and its argument into a Route that the navigator can show. The table ties
 * names to view components; typed code enters through RoutersConfig.getRoutes, which hands over to
 * generateRoute, where the lookup is made at run time with a plain string. A name without an entry
 * gives undefined instead of an error, so callers have to deal with that. LaunchPageView and
 * ToolbarView are imported along with the table, while the other entries give screen a function
 * that imports the body. The table is not changed after it is built.
 */
import { type ComponentType, createElement } from 'react'
import { LaunchPageView } from '@/pages/launch/launch_page_view'
import { ToolbarView } from '@/pages/toolbar/toolbar_view'
import { Route } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import type { RouteName } from './route_name'
import type { RouteArgs, RouteParams } from './route_types'

/**
 * Shared by '/mobileBind' and '/mobileUnbind', so both entries hold the very same component. It
 * has to stand above the table: the object literal reads this constant while the module loads, and
 * reading a const before its own line has run throws a ReferenceError. The view gets args as its
 * one prop and not the name it was opened by, so whatever sets the two uses apart can't be read
 * from a name prop. ToolbarView is shared in the same way, by '/index', '/find', '/match', '/mine'
 * and '/release'.
 */
const _PhoneBindView = screen(() => import('@/pages/account/binding/phone_bind_body'))

// The first screen loads this table, so a line names the body and not the door with all that it imports.
const _routes = {
  '/': LaunchPageView,
  '/about': screen(() => import('@/pages/settings/about_us_body')),
  '/allCirclePage': screen(() => import('@/pages/circle/picker/all_circle_page_body')),
  '/auditNotify': screen(() => import('@/pages/message/audit_noti_body')),
  '/blacklistView': screen(() => import('@/pages/settings/blacklist_body')),
  '/certification': screen(() => import('@/pages/account/real_name/real_name_auth_body')),
  '/circle': screen(() => import('@/pages/circle/home/circle_main_page_body')),
  '/CoachJudgeDetails': screen(() => import('@/pages/profile/staff/coach_judge_detail_body')),
  '/collectRelay': screen(() => import('@/pages/replay/collect_replay_body')),
  '/comment': screen(() => import('@/pages/message/comment_body')),
  '/contentDetails': screen(() => import('@/pages/content/content_detail_body')),
  '/competitionDetails': screen(() => import('@/pages/competition/details/comp_details_body')),
  '/competitionManage': screen(() => import('@/pages/my_competition/manage/comp_manage_body')),
  '/competitionMore': screen(() => import('@/pages/competition/list/comp_more_body')),
  '/CompetitionNewsList': screen(() => import('@/pages/competition/feed/comp_news_list_body')),
  '/competitionSponsorsArticle': screen(
    () => import('@/pages/competition/sponsors/comp_sponsors_article_body'),
  ),
  '/competitionSponsorWebView': screen(() => import('@/pages/competition/sponsors/comp_sponsor_web_body')),
  '/competitionTeamRankView': screen(() => import('@/pages/competition_data/prize/comp_team_rank_body')),
  '/dianZan': screen(() => import('@/pages/message/dian_zan_body')),
  '/dioSetting': screen(() => import('@/pages/settings/server/dio_set_body')),
  '/commentReplyList': screen(() => import('@/pages/comment/commen_reply_list_body')),
  '/displayComHotTopListView': screen(() => import('@/pages/home/lists/com_hot_top_list_body')),
  '/displayHotActivityListView': screen(() => import('@/pages/home/lists/hot_activity_list_body')),
  '/displayKnowledgeBaseView': screen(() => import('@/pages/home/lists/knowl_base_body')),
  '/displayMyFocusAnchorList': screen(() => import('@/pages/home/lists/my_follow_anchor_list_body')),
  '/displayPopularyAnchorList': screen(() => import('@/pages/home/lists/popul_anchor_list_body')),
  '/displaySelectSpecialDetailView': screen(() => import('@/pages/home/special/sel_spel_detail_body')),
  '/displaySelectSpecialListView': screen(() => import('@/pages/home/lists/sel_spe_list_body')),
  '/eventDetail': screen(() => import('@/pages/competition/vote/event_detail_body')),
  '/feedbackInappWebView': screen(() => import('@/pages/settings/feedback_inapp_body')),
  '/feedbackWebView': screen(() => import('@/pages/settings/feedback_body')),
  '/contestantsListView': screen(() => import('@/pages/team/members/contest_list_body')),
  '/createTeam': screen(() => import('@/pages/team/edit/create_team_body')),
  '/courtDetail': screen(() => import('@/pages/court/detail/court_detail_body')),
  '/courtEdit': screen(() => import('@/pages/court/edit/court_edit_body')),
  '/courtMonitoringDetail': screen(() => import('@/pages/court/camera/court_monitor_detail_body')),
  '/courtMonitoringList': screen(() => import('@/pages/court/camera/court_monitor_list_body')),
  '/delayPlayerWidget': screen(() => import('@/txplayer/pages/delay_player_body')),
  '/find': ToolbarView,
  '/findRecommendFollowPage': screen(() => import('@/pages/find/follow/find_recommend_follow_page_body')),
  '/findTopicRankView': screen(() => import('@/pages/circle/topics/find_topic_rank_body')),
  '/follow': screen(() => import('@/pages/message/follow_body')),
  '/followMore': screen(() => import('@/pages/find/follow/follow_more_body')),
  '/homeCustomerView': screen(() => import('@/pages/home/home_cus_body')),
  '/homeHotLiveMoreView': screen(() => import('@/pages/home/live/hot_li_more_page_body')),
  '/huatiListPage': screen(() => import('@/pages/circle/topics/huati_list_page_body')),
  '/imageFilterPage': screen(() => import('@/pages/release/filter/img_filter_page_body')),
  '/index': ToolbarView,
  '/inputPhoneNumber': screen(() => import('@/pages/login/password/input_phone_body')),
  '/kvlImagePicker': screen(() => import('@/pages/picker/img_pick_body')),
  '/kvlImagePickerPreview': screen(() => import('@/pages/picker/img_pick_preview_body')),
  '/kvlImagePickerTakePhoto': screen(() => import('@/pages/picker/img_pick_take_photo_body')),
  '/liveRoomDetail': screen(() => import('@/pages/live_room/detail/li_room_detail_body')),
  '/liveRoomMatchDetailMain': screen(() => import('@/pages/live_room/mode/live_room_match_detail_main_body')),
  '/liveStreamingRoomDetail': screen(() => import('@/pages/live_room/streaming/live_streaming_details_body')),
  '/login': screen(() => import('@/pages/login/login_body')),
  '/match': ToolbarView,
  '/matchCalendar': screen(() => import('@/pages/match_calendar/mat_cal_body')),
  '/matchDetails': screen(() => import('@/pages/match/details/mat_details_body')),
  '/mine': ToolbarView,
  '/mineBindWechat': screen(() => import('@/pages/account/binding/my_bind_wechat_body')),
  '/mineCompetition': screen(() => import('@/pages/my_competition/my_comp_body')),
  '/mineCourt': screen(() => import('@/pages/court/list/mine_court_body')),
  '/mineFollow': screen(() => import('@/pages/user/homepage/my_follow_body')),
  '/mineMessage': screen(() => import('@/pages/message/my_msg_body')),
  '/mineOrder': screen(() => import('@/pages/order/mine_order_body')),
  '/mineTeam': screen(() => import('@/pages/team/mine/my_team_body')),
  '/mineWallet': screen(() => import('@/pages/wallet/view/my_wallet_body')),
  '/mineWalletBill': screen(() => import('@/pages/wallet/view/mine_wallet_bill_body')),
  '/mobileBind': _PhoneBindView,
  '/mobileUnbind': _PhoneBindView,
  '/modifyTeamInfo': screen(() => import('@/pages/team/edit/modify_team_info_body')),
  '/myGiftPage': screen(() => import('@/pages/wallet/gifts/my_gift_page_body')),
  '/nativeWebView': screen(() => import('@/pages/webview/native_web_body')),
  playerDetails: screen(() => import('@/pages/profile/home/player_detail_body')),
  '/playerCompetitionView': screen(() => import('@/pages/profile/lists/player_comp_body')),
  '/playerDataCustomResultView': screen(() => import('@/pages/player_data/poster/player_data_cus_res_body')),
  '/playerDataCustomView': screen(() => import('@/pages/player_data/poster/player_data_cus_body')),
  '/playerDataView': screen(() => import('@/pages/player_data/card/player_data_list_body')),
  '/privacySettings': screen(() => import('@/pages/settings/privacy/privacy_settings_body')),
  '/privacySettingsPersonnal': screen(
    () => import('@/pages/settings/privacy/privacy_settings_personnal_body'),
  ),
  '/privacySettingsThirdParty': screen(
    () => import('@/pages/settings/privacy/privacy_settings_third_party_body'),
  ),
  '/publishShortVideo': screen(() => import('@/pages/short_video/publish/pub_short_video_body')),
  '/playerMatchView': screen(() => import('@/pages/profile/lists/player_mat_body')),
  '/playerMoreTeamsView': screen(() => import('@/pages/profile/lists/player_more_teams_info_body')),
  '/playerStatView': screen(() => import('@/pages/profile/stats/player_stat_data_body')),
  '/playerListView': screen(() => import('@/pages/team/members/player_list_body')),
  '/publish': screen(() => import('@/pages/publish/editor/pub_body')),
  '/qrCodeScanView': screen(() => import('@/pages/scanner/qr_scan_body')),
  '/rechargeTicketPage': screen(() => import('@/pages/wallet/recharge/recharge_body')),
  '/register': screen(() => import('@/pages/login/register_body')),
  '/release': ToolbarView,
  '/resetPassWord': screen(() => import('@/pages/login/password/reset_password_body')),
  '/sameCityHotPlayerListView': screen(() => import('@/pages/home/lists/hot_player_list_body')),
  '/sameCityHotTeamListView': screen(() => import('@/pages/home/lists/hot_team_list_body')),
  '/search': screen(() => import('@/pages/search/results/sear_main_page_body')),
  '/searchComptionMore': screen(() => import('@/pages/search/ranks/sear_comp_more_body')),
  '/searchIndex': screen(() => import('@/pages/search/start/sear_index_page_body')),
  '/searchMatchMore': screen(() => import('@/pages/search/ranks/sear_mat_more_body')),
  '/selectShortVideo': screen(() => import('@/pages/short_video/select/sel_short_video_body')),
  '/shootShortVideo': screen(() => import('@/pages/short_video/shoot/shoot_short_video_body')),
  '/shortVideo': screen(() => import('@/txplayer/short_video/short_video_body')),
  '/splitShortVideo': screen(() => import('@/pages/short_video/split/split_short_video_body')),
  '/systemNotify': screen(() => import('@/pages/message/system_noti_body')),
  '/teamAlbum': screen(() => import('@/pages/team/album/team_album_body')),
  '/teamAlbumChoose': screen(() => import('@/pages/team/album/team_album_choose_body')),
  '/teamAlbumDetail': screen(() => import('@/pages/team/album/team_album_detail_body')),
  '/teamAlbumEdit': screen(() => import('@/pages/team/album/team_album_edit_body')),
  '/teamAlbumNew': screen(() => import('@/pages/team/album/team_album_new_body')),
  '/teamAlbumUpload': screen(() => import('@/pages/team/album/team_album_upload_body')),
  '/teamDetailsV2': screen(() => import('@/pages/team/home/team_details_body')),
  '/teamDutyView': screen(() => import('@/pages/team/members/team_duty_body')),
  '/teamCreateMatch': screen(() => import('@/pages/team/match/team_create_match_body')),
  '/teamEnterForCompetition': screen(() => import('@/pages/team/match/team_enter_for_comp_body')),
  '/teamFans': screen(() => import('@/pages/team/view/team_fans_body')),
  '/teamIntro': screen(() => import('@/pages/team/view/team_intro_body')),
  '/teamList': screen(() => import('@/pages/team/view/team_list_body')),
  '/teamSchedule': screen(() => import('@/pages/team/view/team_schedule_body')),
  '/teamSquadSetting': screen(() => import('@/pages/team/lineup/squad_body')),
  '/teamVideo': screen(() => import('@/pages/team/view/team_video_body')),
  '/teamSelectOpponent': screen(() => import('@/pages/team/match/team_select_opponent_body')),
  '/teenagerMode': screen(() => import('@/pages/teenager_mode/teenager_mode_body')),
  '/teenagerModePassword': screen(() => import('@/pages/teenager_mode/teenager_mode_pw_body')),
  '/testWebView': screen(() => import('@/pages/webview/test_web_body')),
  '/userDestory': screen(() => import('@/pages/account/profile/user_destry_body')),
  '/userDetails': screen(() => import('@/pages/account/profile/user_details_body')),
  '/userSetting': screen(() => import('@/pages/settings/user_set_body')),
  '/verifyPhone': screen(() => import('@/pages/login/password/verify_phone_body')),
  '/videoJoinPublish': screen(() => import('@/pages/clip/publish/video_join_pub_body')),
  '/videoOnlineChoose': screen(() => import('@/pages/clip/choose/video_online_choos_body')),
  '/votebar': screen(() => import('@/pages/competition/vote/votebar_body')),
  '/voteRank': screen(() => import('@/pages/competition/vote/vote_rank_list_body')),
  '/webViewPage': screen(() => import('@/pages/webview/cus_web_body')),
} satisfies { [Name in RouteName]?: ComponentType<{ args: RouteArgs<Name> }> }

/** The routes that have a screen. */
export type ScreenName = keyof typeof _routes

/**
 * The typed way in: Name is inferred from the first argument, and RouteParams then fixes what may
 * follow it. Name ranges over RouteName and not ScreenName, and the keys in the table's satisfies
 * type are optional, so a name can compile here and still have no screen; the result must be
 * checked for undefined. To add a screen, put its name in RouteName first, as the table accepts no
 * other keys. Callers such as start_routes.ts reach the method through the class, which lets a
 * test put a spy in its place.
 */
export class RoutersConfig {
  /** Nothing for a name that is not in the table. */
  static getRoutes<Name extends RouteName>(name: Name, ...[args]: RouteParams<Name>): Route | undefined {
    // The rest parameter lets a route without an argument be asked for by name alone.
    // getRoutes('/login') leaves the rest empty, so args is undefined, and that goes on as it is.
    // The destructuring takes the first of the values that follow the name and does not look
    // inside it: for getRoutes('/shortVideo', [item]) the rest is [[item]] and args is [item], the
    // whole array. A second value after the name would be dropped here, so a route that needs
    // several has to take them in one object or array.
    return generateRoute(name, args)
  }
}

/** For the navigator, which knows no names. Its callers have matched the argument to the name. */
export function generateRoute(name: string, args?: unknown): Route | undefined {
  // An own-property check is needed because the name can be any string. Plain indexing would also
  // find what the table inherits from Object.prototype: 'toString' or 'constructor' would give a
  // function, and that would be taken for a component. The match is exact, with upper and lower
  // case and the slash counted: '/CoachJudgeDetails' is a key and '/coachJudgeDetails' is not,
  // while 'playerDetails' is a key without a slash. A text with parameters after the name doesn't
  // match either, so they must be cut off beforehand.
  if (!Object.hasOwn(_routes, name)) return undefined
  // Object.hasOwn doesn't narrow a string for the compiler, so the first cast states what the
  // check above has just proved; it must stay below that check. Indexing with the whole union of
  // names gives a union of components, each with its own type of args, and the second cast turns
  // them into one that takes unknown. From here on the compiler no longer compares the argument
  // with the view. A wrong one would reach the screen without an error at this point, so the match
  // has to be right before the call.
  const View = _routes[name as ScreenName] as ComponentType<{ args: unknown }>
  // createElement only describes the view; React runs it when the element is rendered. The
  // argument goes out twice, by the same reference: as the args prop for the view, and as
  // arguments beside the name in the route's settings. For '/mineFollow' with a userID of '1003',
  // the view finds it in args.userID and code that holds the route's settings finds it in
  // arguments.userID. Keep the two the same, or the screen and its route would disagree. Each call
  // makes a new Route, also for a name that was asked for before.
  return new Route(createElement(View, { args }), { name, arguments: args })
}
