/*
 * Maps route names to the samples that they are shown with, as data for the tour. An args function
 * receives the world, the records of the local service by name, and answers what the route takes:
 * a router object, a parsed model, a plain value or a promise of one. The user field asks for
 * somebody signed in, and a function there gives a particular id. Conversions sit inside these
 * functions, so records are read when a stop's arguments are asked for and not while the table
 * loads.
 */
import { createElement } from 'react'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { OrganiType } from '@/common/organization_enums'
import { settings } from '@/common/settings'
import { UserLocationModel } from '@/models/account/user_location_model'
import { ClaimListItemDataModel } from '@/models/career/claim_list_data_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CompScore } from '@/models/competition/score_rank'
import { DisDataModel } from '@/models/content/dis_data_model'
import { PubParamModel } from '@/models/content/publish_models'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import { StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { CompData } from '@/models/match/mat_comp'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { GroupMatView } from '@/pages/competition_data/group_mat_view'
import { squadPosterArgs } from '@/pages/match_poster/open_squad_poster'
import { PubView } from '@/pages/publish/pub_view'
import { MatIndexView } from '@/pages/toolbar/mat_index_view'
import type { Json } from '@/platform/model'
import {
  CompetitionTeamRankViewRouter,
  CompMoreRouter,
  CompPageRouter,
  CompRankSharePageRouter,
  CompSponsorsArticlePageRouter,
  CooperationAgencyControllerRouter,
  OrganiPageRouter,
} from '@/routes/entity/competition_routers'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import {
  CollectReplayData,
  MatCalPageRouter,
  MatCreatePageRouter,
  VideoEditPageRouter,
} from '@/routes/entity/match_routers'
import {
  CommentPageRouter,
  ContentDetailPageRouter,
  FeedbackPageRoute,
  LiveMoreRouter,
  ShortVideoPageRouter,
  StadiumPageRouter,
  TeenagerModeParametersModel,
  UserPageRouter,
  VerifyPhonePageRouter,
  WebviewPageRouter,
} from '@/routes/entity/page_routers'
import { ImgPickerModel, ImgPickPreviewModel } from '@/routes/entity/picker_routers'
import {
  ClaimPageRouter,
  CoachJudgePageRouter,
  MineArchivesPageRouter,
  TeamDetailsPageRouter,
  TeamDutyPageRouter,
} from '@/routes/entity/team_routers'
import { Res } from '@/utils/look/res'
import { CusMideaInfo } from '@/utils/media/cus_midea_info'
import { fileOf } from './showcase'
import {
  album,
  allowCamera,
  competition,
  loadLaunchData,
  match,
  newMatch,
  organisation,
  organisationRecord,
  organiser,
  player,
  playerData,
  replaysOf,
  room,
  search,
  shortVideo,
  startOn,
} from './tour_args'
import type { Tour } from './tour_types'
import { watchSamples } from './watch_samples'

/** Every route, with sample arguments: one stop, or a list of its variants. */
export const TOUR: Tour = {
  '/': { root: true },
  '/about': {},
  '/allCirclePage': { user: true },
  '/auditNotify': { user: true },
  '/blacklistView': { user: true },
  '/certification': { user: true },
  '/claimListWidget': { user: () => '1003' },
  '/claimSubmitPage': {
    user: () => '1003',
    // The world holds plain JSON, while the router's item is a model, so the record is parsed on
    // the way in.
    args: ({ claimableRecord }) =>
      ClaimPageRouter.of({ kind: 0, item: ClaimListItemDataModel.fromJson(claimableRecord) }),
  },
  '/city': {},
  '/circle': [
    { args: ({ circle }) => String(circle.circleId), user: true },
    { variant: 'topic', args: () => '#复盘打卡#' },
  ],
  '/CoachJudgeDetails': [
    { args: ({ coachAndReferee }) => CoachJudgePageRouter.of(coachAndReferee), user: true },
    { variant: 'referee', args: ({ referee }) => CoachJudgePageRouter.of(referee) },
    { variant: 'basketball', args: ({ coach }) => CoachJudgePageRouter.of(coach) },
    { variant: 'bare', args: ({ bareReferee }) => CoachJudgePageRouter.of(bareReferee) },
  ],
  '/collectRelay': {
    // The highlight is parsed once and used three times, so that the id, the sport and the item in
    // the result belong together. The id is that of the competition of its match, and is undefined
    // for a highlight without a match. '/organizationCollectRelay' takes the same record but goes
    // by an organisation's id.
    args: ({ highlight }) => {
      const item = DisDataModel.fromJson(highlight)
      return CollectReplayData.of({ id: item.match?.competitionID, sportType: item.sportType, item })
    },
  },
  '/comment': { user: true },
  '/contentDetails': [
    { args: (world) => ContentDetailPageRouter.of(world.article), user: true },
    {
      variant: 'notice',
      // Splits the notice in two: comp is parsed into a model, and the remaining fields reach the
      // router just as the service spelled them.
      args: ({ competitionNotice: { comp, ...notice } }) =>
        ContentDetailPageRouter.of({ ...notice, comp: CompDetailsModel.fromJson(comp) }),
    },
  ],
  '/competitionDetails': [
    { args: (world) => competition(world.competition), user: true },
    { variant: 'banner', args: (world) => competition(world.finishedCup) },
    { variant: 'applying', args: (world) => competition(world.openCompetition), user: true },
    { variant: 'schedule', args: (world) => competition(world.cup, 1), user: true },
    { variant: 'tables', args: (world) => competition(world.finishedCup, 2) },
    { variant: 'teams', args: (world) => competition(world.openCompetition, 3), user: () => '1003' },
    { variant: 'info', args: (world) => competition(world.cup, 4) },
    { variant: 'posts', args: (world) => competition(world.cup, 5) },
    { variant: 'videos', args: (world) => competition(world.competition, 6) },
    { variant: 'popularity', args: (world) => competition(world.competition, 7), user: true },
    { variant: 'albums', args: (world) => competition(world.cup, 8) },
  ],
  '/competitionManage': { args: (world) => CompData.fromJson(world.managedCompetition), user: () => '1003' },
  '/competitionMore': { args: () => new CompMoreRouter() },
  '/CompetitionNewsList': { args: (world) => CompDetailsModel.fromJson(world.competition) },
  '/competitionRankShare': {
    // This page gets a finished view as its content, so the stop has to build the table as well as
    // the texts around it. Both come from the one prize record, which keeps the heading and the
    // table on the same competition.
    args: ({ prize }) => {
      // The prize has a flat list of ranks, while the score is read from a list of groups. The
      // whole list therefore becomes a single group named 'A'.
      const scoreRankGroupList = [{ groupName: 'A', scoreRankList: prize.prizeRankDatas }]
      // The record goes through the router's own factory, so these four values have the types that
      // the share router takes rather than those of raw JSON.
      const { competitionID, competitionName, competitionLogo, sportType } = CompPageRouter.of(prize)
      // The view is made with createElement because a .ts file can't contain JSX. It gets the same
      // sport and competition id as the page around it, and seasonID is passed as undefined
      // outright.
      return CompRankSharePageRouter.of({
        shareTitle: '积分榜',
        competitionID,
        competitionName,
        competitionLogo,
        sportType,
        content: createElement(GroupMatView, {
          score: CompScore.fromJson({ periodMode: '3', scoreRankGroupList }),
          sportType,
          competitionID,
          seasonID: undefined,
        }),
      })
    },
  },
  '/competitionSponsorsArticle': {
    // The sponsor's record is read in two ways: its title directly, turned into a string because a
    // JSON value could have another type, and its articles through the model, whose contentDatas
    // become the items.
    args: ({ sponsor }) =>
      CompSponsorsArticlePageRouter.of({
        title: String(sponsor.title),
        items: DisDataModel.fromJson(sponsor).contentDatas,
      }),
  },
  '/competitionSponsorWebView': {
    // Browsers resolve names under localhost to the machine itself. The page thus comes from the
    // same port as the gallery but counts as another origin, as a real sponsor's site would. The
    // server has to answer to that host name too. '/nativeWebView' uses the same address.
    args: () =>
      WebviewPageRouter.of({ title: '运河体育用品', url: `http://foreign.localhost:${location.port}/site/` }),
  },
  '/competitionTeamRankView': { args: (world) => CompetitionTeamRankViewRouter.of(world.prize) },
  '/dianZan': { user: true },
  '/dioSetting': {},
  '/commentReplyList': { args: (world) => CommentPageRouter.of(world.commentWithReplies), user: true },
  '/displayComHotTopListView': {},
  '/displayHotActivityListView': {},
  '/displayKnowledgeBaseView': {},
  '/displayMyFocusAnchorList': { user: true },
  '/displayPopularyAnchorList': {},
  '/displaySelectSpecialDetailView': { args: (world) => DisDataModel.fromJson(world.special), user: true },
  '/displaySelectSpecialListView': {},
  '/downloadHistory': {},
  '/eventDetail': {},
  '/feedbackInappWebView': { args: () => FeedbackPageRoute.of({ userID: '1001', nickName: '追风的阿杰' }) },
  '/feedbackWebView': { args: () => FeedbackPageRoute.of({ userID: '1001', nickName: '追风的阿杰' }) },
  '/contestantsListView': { args: (world) => TeamDetailsPageRouter.of(world.roster) },
  '/createMatch': { args: () => MatCreatePageRouter.of({ sportType: 0 }), user: true },
  '/createTeam': { user: true },
  '/cooperationAgencyController': [
    {},
    {
      variant: 'partners',
      // The organisation's id comes from the world, while the kinds and the sport are fixed here.
      // They have to suit the association record, so replacing that record means checking these
      // numbers as well. The first stop of this route passes no argument at all.
      args: ({ organisations }) =>
        CooperationAgencyControllerRouter.of({
          isSingleKind: true,
          organization: OrganiPageRouter.of({
            organizationID: Number((organisations.association as Json).organizationID),
            organizationKind: 3,
            partnerKind: 5,
            sportType: 0,
          }),
        }),
      user: true,
    },
  ],
  '/cooperationCompetitionList': { args: (world) => organisation(world, 'association', 6), user: organiser },
  '/cooperationOrganizationList': { args: (world) => organisation(world, 'association', 5), user: organiser },
  '/cooperationTeamList': { args: (world) => organisation(world, 'association', 7), user: organiser },
  '/cooperationTeamPlayerAuth': { args: (world) => organisation(world, 'agency', 8), user: true },
  '/courtDetail': {
    // The page is opened by id alone. Number is needed because a field of a JSON record has no
    // narrower type than Json.
    args: ({ court }) => StadiumPageRouter.of({ stadiumID: Number(court.stadiumID) }),
    user: true,
  },
  '/courtEdit': [
    { user: true },
    { variant: 'known', args: ({ court }) => Number(court.stadiumID), user: true },
  ],
  '/courtMonitoringDetail': {
    // The details model is read from a reply that has the court under the key stadium, so the bare
    // record is wrapped in such an object first. The camera is a record of its own and is parsed
    // as it is. '/courtMonitoringList' wraps the court in the same way.
    args: ({ court, camera }) =>
      CourtMonitorDetailRouter.of({
        stadiumDetails: StadiumDetailsDataModel.fromJson({ stadium: court }),
        camera: CourtMonitorListModel.fromJson(camera),
      }),
    user: true,
  },
  '/courtMonitoringList': { args: ({ court }) => StadiumDetailsDataModel.fromJson({ stadium: court }) },
  '/delayPlayerWidget': {
    // The sources come after the spread and so replace any that the football match has. In the
    // other order the match's own sources would win, and the player might not get the live stream
    // that this stop is for.
    args: ({ football, media }) =>
      MatDetailModel.fromJson({ ...football, sources: [{ sourceUrl: media.live }] }),
  },
  '/find': { root: true },
  '/findRecommendFollowPage': { user: true },
  '/findTopicRankView': { user: true },
  '/follow': { user: true },
  '/followMore': { user: true },
  '/homeCareerMyMatchView': { args: () => 0, user: true },
  '/homeCustomerView': {},
  '/homeHotLiveMoreView': { args: () => new LiveMoreRouter() },
  '/homeLocationView': {},
  '/homeSpecialTopicCompetitionView': {
    // Inside this function organisation is the record from the world. It hides the imported helper
    // of the same name, which other stops call with the world and a key.
    args: ({ organisation }) => OrganiDetailModel.fromJson(organisation),
  },
  '/hotOrganizationListView': {},
  '/huatiListPage': {},
  '/imageFilterPage': {
    // The filter page works on files of the app, so both pictures are copied there first. For 1001
    // fileOf fetches '/storage/photos/IMG_1001.jpg' and answers the temporary folder followed by
    // '/gallery/storage/photos/IMG_1001.jpg'. Promise.all keeps the order of the ids, whichever
    // copy is finished first, and fails if either of them does.
    args: () => Promise.all([1001, 1002].map((n) => fileOf(`/storage/photos/IMG_${n}.jpg`))),
  },
  '/index': [
    { root: true },
    { variant: 'signedIn', root: true, user: true },
    { variant: 'sameCity', root: true, user: true, args: startOn('同城', 3) },
    { variant: 'career', root: true, user: true, args: startOn('生涯', 1) },
    { variant: 'noCareer', root: true, user: () => '1002', args: startOn('生涯', 1) },
  ],
  '/inputPhoneNumber': {},
  '/kvlImagePicker': { args: () => ImgPickerModel.of({ maxCount: 9, showRatio: true }) },
  '/kvlImagePickerPreview': {
    args: () => {
      // Here the id is the address of the picture on the server. Unlike the filter page's
      // pictures, this one isn't copied into the app's files beforehand.
      const media = CusMideaInfo.of({ id: '/storage/photos/IMG_1001.jpg', name: 'IMG_1001.jpg' })
      // Each item of the preview is itself a picker model that wraps its media, so the single
      // picture is wrapped before it goes into the list.
      return ImgPickPreviewModel.of({ allItems: [ImgPickerModel.of({ media })], showRatio: true })
    },
  },
  '/kvlImagePickerTakePhoto': {},
  '/liveRoomDetail': [
    { args: ({ rooms }) => room(rooms.coming) },
    {
      variant: 'streamer',
      args: ({ rooms }) => room(rooms.streamer, 0),
      user: true,
    },
  ],
  '/liveRoomMatchDetailMain': { args: (world) => match(world.football) },
  '/liveStreamingRoomDetail': { args: ({ rooms }) => room(rooms.football) },
  '/login': {},
  '/matSquadQr': [
    { args: (world) => squadPosterArgs(MatDetailModel.fromJson(world.football)) },
    { variant: 'longNames', args: (world) => squadPosterArgs(MatDetailModel.fromJson(world.longNames)) },
  ],
  '/match': [
    { root: true },
    {
      variant: 'activities',
      root: true,
      user: true,
      // The route takes no argument: the match tab starts where it was left. This is its last tab.
      args: () => void Object.assign(MatIndexView, { index: Infinity }),
    },
  ],
  '/manageOrganizationAuthority': { args: (world) => organisation(world, 'association'), user: true },
  '/manageOrganizationContents': [
    { args: (world) => organisation(world, 'association'), user: true },
    { variant: 'empty', args: (world) => organisation(world, 'bare'), user: true },
  ],
  '/manageOrganizationFans': { args: (world) => organisation(world, 'association'), user: true },
  '/manageOrganizationHomepage': [
    {
      // This route takes the whole parsed organisation. The cast is for the compiler alone and
      // checks nothing at run time: a missing association would reach fromJson as undefined.
      args: ({ organisations }) => OrganiDetailModel.fromJson(organisations.association as Json),
      user: true,
    },
    {
      variant: 'bare',
      // The same conversion on the record named bare, which '/manageOrganizationContents' uses for
      // its empty variant.
      args: ({ organisations }) => OrganiDetailModel.fromJson(organisations.bare as Json),
      user: true,
    },
  ],
  '/matchCalendar': { args: (world) => MatCalPageRouter.of({ displayDate: String(world.longNames.date) }) },
  '/matchDetails': [
    { args: (world) => match(world.basketball), user: true },
    { variant: 'badminton', args: (world) => match(world.badminton, 0) },
    { variant: 'boxScore', args: (world) => match(world.twoOvertimes, 0) },
    { variant: 'longNames', args: (world) => match(world.longNames, 4) },
    { variant: 'textLive', args: (world) => match(world.noCompetition, 3) },
    { variant: 'posts', args: (world) => match(world.penalties, 5) },
    { variant: 'info', args: (world) => match(world.overtime, 6) },
    { variant: 'penalties', args: (world) => match(world.penalties, 0) },
    { variant: 'replays', args: (world) => match(world.penalties), user: true },
    { variant: 'shop', args: (world) => match(world.football, 8) },
    { variant: 'popularity', args: (world) => match(world.football, 2) },
    { variant: 'data', args: (world) => match(world.absences, 9) },
    { variant: 'postponed', args: (world) => match(world.postponed) },
  ],
  '/mine': [{ root: true }, { variant: 'signedIn', root: true, user: true }],
  '/mineArchives': [
    { user: true },
    { variant: 'start', user: true, args: () => MineArchivesPageRouter.of({ sportType: 1 }) },
  ],
  '/mineArchivesEditView': { user: true, args: () => CompPageRouter.of({ sportType: 0 }) },
  '/mineBindWechat': { user: () => '1061' },
  '/mineCollection': { user: () => '1002' },
  '/mineCompetition': { user: true },
  '/mineCooperationOrganizationList': [
    { args: (world) => organisation(world, 'association', 7), user: true },
    { variant: 'competitions', args: (world) => organisation(world, 'series', 6), user: true },
  ],
  '/mineCourt': { user: true },
  '/mineData': [{ user: true }, { variant: 'start', user: true, args: () => 1 }],
  '/mineFollow': [
    { args: () => UserPageRouter.of({ userID: '1003' }), user: true },
    { variant: 'own', args: () => UserPageRouter.of({ userID: '1001', tabIndex: 1 }), user: true },
    { variant: 'signedOut', args: () => UserPageRouter.of({ userID: '1001', tabIndex: 2 }) },
  ],
  '/mineMessage': { user: true },
  '/mineOrder': { user: true },
  '/mineTeam': { user: true },
  '/mineOrganizationView': { user: true },
  '/minePublish': { user: true },
  '/mineWallet': { user: true, args: loadLaunchData },
  '/mineWalletBill': {},
  '/mobileBind': { user: () => '1061' },
  '/mobileUnbind': { args: () => '13800000001', user: true },
  '/modifyTeamInfo': { args: (world) => TeamDetailsPageRouter.of(world.managedTeam), user: true },
  '/myGiftPage': { user: true, args: () => void ImageGifCached.init() },
  '/nativeWebView': { args: () => ({ url: `http://foreign.localhost:${location.port}/site/` }) },
  '/organizationCollectRelay': {
    // The counterpart of '/collectRelay' for an organisation. The flag isOrganization tells the
    // page which sort of id it gets, so the flag and the id must change together.
    args: ({ highlight, organisations }) => {
      const item = DisDataModel.fromJson(highlight)
      // The id is that of the series organisation and not of the highlight's competition. The two
      // records are independent, and only the sport is still taken from the highlight.
      const id = Number((organisations.series as Json).organizationID)
      return CollectReplayData.of({ isOrganization: true, id, sportType: item.sportType, item })
    },
  },
  '/organizationDetails': [
    { args: ({ organisations }) => organisationRecord(organisations.association), user: true },
    { variant: 'agency', args: ({ organisations }) => organisationRecord(organisations.agency) },
    { variant: 'bare', args: ({ organisations }) => organisationRecord(organisations.bare) },
  ],
  '/organizationDetailsEdit': {
    // The edit page gets the bare id as a number, whereas '/manageOrganizationHomepage' gets the
    // parsed record of the same association.
    args: ({ organisations }) => Number((organisations.association as Json).organizationID),
    user: true,
  },
  '/organizationEnter': { user: true },
  '/organizationIndex': { args: ({ organisations }) => organisationRecord(organisations.series) },
  '/organizationList': [
    { args: () => OrganiType.Association },
    { variant: 'clubs', args: () => OrganiType.JuniorClub },
  ],
  playerDetails: [
    { args: (world) => player(world.player), user: () => '1002' },
    { variant: 'basketball', args: (world) => player(world.basketballPlayer) },
    { variant: 'badminton', args: (world) => player(world.badmintonPlayer) },
    { variant: 'new', args: (world) => player(world.newPlayer) },
    { variant: 'archive', args: (world) => player(world.player, 3), user: true },
  ],
  '/playerCompetitionView': { args: (world) => player(world.player) },
  '/playerDataCustomResultView': { args: (world) => playerData(world, Res.playerDataBG) },
  '/playerDataCustomView': { args: playerData },
  '/playerDataView': { args: playerData },
  '/privacySettings': {},
  '/privacySettingsPersonnal': {},
  '/privacySettingsThirdParty': {},
  '/playerMatchView': { args: (world) => player(world.player) },
  '/playerMoreTeamsView': { args: (world) => player(world.player) },
  '/playerStatView': [
    { args: (world) => player(world.player) },
    { variant: 'basketball', args: (world) => player(world.basketballPlayer) },
  ],
  '/playerListView': [
    { args: (world) => TeamDetailsPageRouter.of({ ...world.managedTeam, isManager: true }), user: true },
    { variant: 'visitor', args: (world) => TeamDetailsPageRouter.of(world.managedTeam) },
  ],
  '/publishShortVideo': {
    // The copy has to be complete before the argument is made, because shortVideo receives the
    // path that fileOf answers. A failed fetch or write rejects here, and there is no argument.
    // '/splitShortVideo' does the same with the wide video.
    args: async () => shortVideo(await fileOf('/media/video/portrait.mp4')),
    user: true,
  },
  '/publish': [
    { args: () => PubParamModel.of({ pubType: 4 }), user: true },
    { variant: 'album', args: () => PubParamModel.of({ pubType: 3 }), user: true },
    { variant: 'article', args: () => PubParamModel.of({ pubType: 1 }), user: true },
    { variant: 'topic', args: () => PubParamModel.of({ pubType: 5 }), user: true },
  ],
  '/publishSelectAddressView': {
    // Besides answering a place, this function stores two through PubView, so it leaves something
    // behind that outlasts the call. Asking for the arguments again stores them again.
    args: () => {
      const place = UserLocationModel.of({
        name: '滨江体育公园',
        address: '浙江省-杭州市',
        addrDetail: '江汉路 1515 号',
      })
      // The place that is answered is stored as well, so the current choice is also one of the
      // saved places.
      PubView.saveLocationList(place)
      // The second place has a one-letter name and no addrDetail, which shows how the list copes
      // with a short entry next to a full one.
      PubView.saveLocationList(UserLocationModel.of({ name: 'A', address: '广东省-深圳市' }))
      return place
    },
  },
  '/qrCodeScanView': { user: true },
  '/rechargeTicketPage': { args: () => 600.5, user: true },
  '/register': {},
  '/release': { root: true },
  '/resetPassWord': { args: () => ({ code: '', phoneNum: '13800000001', type: '1' }) },
  '/sameCityHotPlayerListView': {},
  '/sameCityHotTeamListView': {},
  '/search': [
    { args: () => search(0) },
    { variant: 'competitions', args: () => search(1) },
    { variant: 'streamers', args: () => search(2), user: true },
    { variant: 'players', args: () => search(4) },
  ],
  '/searchComptionMore': {},
  '/searchIndex': {},
  '/searchMatchMore': {},
  '/selectShortVideo': { args: () => new ShortVideoPageRouter(), user: true },
  '/shootShortVideo': { args: allowCamera, user: true },
  '/shortVideo': [
    { args: (world) => [DisDataModel.fromJson(world.shortVideos.first)], user: true },
    { variant: 'own', args: (world) => [DisDataModel.fromJson(world.shortVideos.own)], user: true },
  ],
  '/splitShortVideo': { args: async () => shortVideo(await fileOf('/media/video/wide.mp4')), user: true },
  '/startacareer': { user: true, args: () => TeamDetailsPageRouter.of({ sportType: 1 }) },
  '/systemNotify': { user: true },
  '/teamAlbum': [
    { args: ({ albums }) => TeamDetailsPageRouter.of(albums.team as Json), user: true },
    {
      variant: 'competition',
      // The flag follows the spread, so it holds even if the record has a field of that name. It
      // sets this variant apart from the team's album, which goes through the same router without
      // it.
      args: ({ albums }) =>
        TeamDetailsPageRouter.of({ ...(albums.competition as Json), competitionAlbums: true }),
    },
  ],
  '/teamAlbumChoose': { args: album, user: true },
  '/teamAlbumDetail': [
    { args: album, user: true },
    { variant: 'competition', args: (world) => album(world, true), user: () => '1003' },
  ],
  '/teamAlbumEdit': { args: album, user: true },
  '/teamAlbumNew': { args: album, user: true },
  '/teamAlbumUpload': { args: album, user: true },
  '/teamDetailsV2': [
    { args: ({ teams }) => TeamDetailsPageRouter.of(teams.football as Json), user: true },
    { variant: 'basketball', args: ({ teams }) => TeamDetailsPageRouter.of(teams.basketball as Json) },
    { variant: 'badminton', args: ({ teams }) => TeamDetailsPageRouter.of(teams.badminton as Json) },
    {
      variant: 'password',
      // This variant names no user, unlike the football one. Adding one could change what the page
      // shows, since a signed-in user may have a relation to the team.
      args: ({ teams }) => TeamDetailsPageRouter.of(teams.newcomer as Json),
    },
    {
      variant: 'empty',
      args: ({ teams }) => TeamDetailsPageRouter.of(teams.empty as Json),
      // A particular user instead of true, which the football variant uses. '/index' takes the
      // same id for its variant without a career.
      user: () => '1002',
    },
  ],
  '/teamDutyView': {
    // The duties are set after the spread and replace any in the record. The page therefore starts
    // with 2 and 8 whatever the managed team's sample data says.
    args: ({ managedTeam }) => TeamDutyPageRouter.of({ ...managedTeam, duties: [2, 8] }),
    user: true,
  },
  '/teamCreateMatch': [
    { args: ({ team }) => newMatch(team), user: true },
    {
      variant: 'edit',
      // The match in the argument is what separates editing from creating: '/createMatch' uses the
      // same router with a sport alone. The sport is given here by hand and has to agree with that
      // of the match. The record is the one with long names, which also tries the form's layout.
      args: (world) =>
        MatCreatePageRouter.of({ sportType: 0, match: MatInfoDataModel.fromJson(world.longNames) }),
      user: true,
    },
  ],
  '/teamEnterForCompetition': {
    args: (world) => TeamDetailsPageRouter.of(world.enteredTeam),
    // The id that '/competitionManage' and the teams variant of '/competitionDetails' use too, so
    // a change to this user's sample data reaches those stops as well.
    user: () => '1003',
  },
  '/teamFans': { args: (world) => TeamDetailsPageRouter.of(world.teamWithFans), user: true },
  '/teamIntro': { args: ({ teams }) => TeamDetailsPageRouter.of(teams.football as Json) },
  '/teamList': [
    { args: () => TeamDetailsPageRouter.of({}), user: true },
    {
      variant: 'competition',
      // Two fields are picked out instead of spreading the competition, so its other fields can't
      // end up in a router made for teams. The cast is needed because the picked values are typed
      // more loosely than the factory's parameter.
      args: ({ competition: { competitionID, sportType } }) =>
        TeamDetailsPageRouter.of({ competitionID, sportType } as Json),
    },
  ],
  '/teamSchedule': { args: ({ teams }) => TeamDetailsPageRouter.of(teams.football as Json) },
  '/teamSquadSetting': [
    { args: (world) => TeamDetailsPageRouter.of({ ...world.managedTeam, isManager: true }), user: true },
    {
      variant: 'basketball',
      // The flag isManager isn't left to the record but set after the spread. The visitor variant
      // below leaves it out, so the pair shows the page with and without a manager's rights.
      args: ({ hoopsTeam }) => TeamDetailsPageRouter.of({ ...hoopsTeam, isManager: true }),
      user: true,
    },
    { variant: 'visitor', args: (world) => TeamDetailsPageRouter.of(world.managedTeam) },
  ],
  '/teamVideo': { args: ({ teams }) => TeamDetailsPageRouter.of(teams.football as Json), user: true },
  '/teamSelectOpponent': { args: () => TeamDetailsPageRouter.of({ sportType: 0 }) },
  '/teenagerMode': { args: () => true },
  '/teenagerModePassword': { args: () => TeenagerModeParametersModel.of({ isSetPassword: true }) },
  '/testWebView': {},
  '/userDestory': { user: true },
  '/userDetails': { user: true },
  '/userSetting': { user: true },
  '/verifyPhone': { args: () => VerifyPhonePageRouter.of({ purpose: 1, phone: '13800000001' }) },
  '/videoJoinPublish': {
    // The clip runs from second 2 to second 8, which makes 6 seconds. The recording must be at
    // least 8 seconds long for the end to lie within it. The match and the address come from
    // separate records, so the address is not looked up in the match.
    args: ({ clipMatches, media }) =>
      VideoEditPageRouter.of({
        match: MatDetailModel.fromJson(clipMatches.football),
        playUrl: String(media.clip),
        startSecond: 2,
        endSecond: 8,
      }),
    user: true,
  },
  '/videoOnlineChoose': [
    { args: ({ clipMatches }) => replaysOf(clipMatches.football), user: true },
    { variant: 'basketball', args: ({ clipMatches }) => replaysOf(clipMatches.basketball), user: true },
  ],
  '/votebar': {},
  '/voteRank': {},
  '/watchHistory': { args: watchSamples },
  '/webViewPage': {
    // The address is joined without a slash, so webUrl has to end with one. It comes from the
    // production settings and not from the local service, so what this stop shows depends on a
    // site outside the sample data.
    args: () => WebviewPageRouter.of({ title: '隐私政策', url: `${settings.production.webUrl}privacy.html` }),
  },
}
