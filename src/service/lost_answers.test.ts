import { startLocalService } from '@test/local_service'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ChatInputState } from '@/components/chat/chat_input_state'
import { postComment } from '@/components/comment/post_comment'
import { CusInputController } from '@/components/input/cus_input_controller'
import { HostListItemState } from '@/components/live/host_list_item_state'
import { PayTicketState } from '@/components/pay/pay_ticket_state'
import { loadRanking, RankType } from '@/components/support/ranking'
import { UserDataModel } from '@/models/account/user_data_model'
import { UserLocationModel } from '@/models/account/user_location_model'
import { AlbumModel } from '@/models/competition/album_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { UploadMediaDataModel } from '@/models/content/media_models'
import { PubParamModel } from '@/models/content/publish_models'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import { StadiumDataModel, StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { CourtMonitorDetailState } from '@/pages/court/camera/court_monitor_state'
import { CourtEditState, StadiumGalleryModel } from '@/pages/court/edit/court_edit_state'
import { CreateMatchState } from '@/pages/create_match/create_match_state'
import { LiChatGiftViewState } from '@/pages/live_room/gift/li_chat_gift_state'
import { PubViewState } from '@/pages/publish/editor/pub_state'
import { PubType } from '@/pages/publish/editor/pub_type'
import { TeamAlbumNewState } from '@/pages/team/album/team_album_new_state'
import { TeamAlbumUploadState } from '@/pages/team/album/team_album_upload_state'
import { CreateTeamState } from '@/pages/team/edit/create_team_state'
import { TeamCreateMatchState } from '@/pages/team/match/team_create_match_state'
import { files } from '@/platform/files'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { AlbumPageRouter } from '@/routes/entity/team_routers'
import { ChatTools } from '@/utils/chat/chat_tools'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import type { World } from '../../sandbox/world/world.ts'
import { PubModel } from './pub_share_instance'

class Page extends ViewState {}

const PICTURE = '/picked.png'
const tomorrow = () => TimeTool.dateToString(new Date(Date.now() + 86_400_000))

type Tap = () => unknown
/** Opens where the user does it, and answers what the button does. */
type Deed = (service: Awaited<ReturnType<typeof startLocalService>>) => Promise<Tap> | Tap

/** Whoever taps again at once is held up, so each tap is that of an editor of its own. */
function editor(pubType: number, fill: (state: PubViewState) => void): Deed {
  return ({ world }) => {
    const [{ id, name }] = world.teams.seeded.league
    const related = { relatedType: 3, relatedTypeID: String(id), relatedName: name }
    return () => {
      const state = new PubViewState({ args: PubParamModel.of({ pubType, ...related }) }).mount()
      state.pictures.imgList = [new PubModel(PICTURE)]
      fill(state)
      return state.publish()
    }
  }
}

const giftSheet =
  (isCompetition: boolean): Deed =>
  async ({ world }) => {
    const { id: matchID, sportType, competition: played } = world.showcase.football
    const matchInfo = await new RequestTool().matchDetails.matchInfo({ matchID, sportType })
    const competition = CompDetailsModel.of({ competitionID: played.id, sportType })
    const competitionList = await loadRanking(competition, RankType.player)
    const args = isCompetition
      ? { competition, competitionList, toPlayerID: competitionList[0].playerID }
      : { matchInfo, chatRoomID: matchInfo?.getChatRoomID() }
    const sheet = new LiChatGiftViewState(args).mount()
    await vi.waitUntil(() => sheet.gift && sheet.balance !== undefined)
    return () => sheet.send()
  }

const paySheet =
  (isPackage: boolean): Deed =>
  async ({ world }) => {
    const match = { matchID: world.showcase.paid.id, sportType: 0 }
    const sheet = new PayTicketState({ match, isLive: true }).mount()
    await vi.waitUntil(() => sheet.products && sheet.balance)
    sheet.select(isPackage)
    return () => sheet.tapBuy()
  }

function albumOwner({ teams, competitions }: World, isCompetition: boolean) {
  const [team] = teams.seeded.league
  const { id: competitionID, seasonId: seasonID, sportType } = competitions.seeded.applying
  return isCompetition
    ? { isCompetition, competitionID, seasonID, sportType }
    : { isCompetition, teamID: team.id, sportType: team.sportType }
}

const newAlbum =
  (isCompetition: boolean): Deed =>
  async ({ world }) => {
    vi.spyOn(FileTool, 'chooseOneImageOrVideo').mockResolvedValue(PICTURE)
    const state = new TeamAlbumNewState({
      args: AlbumPageRouter.of(albumOwner(world, isCompetition)),
    }).mount()
    await state.draft.pickCover()
    state.draft.rename('夏训')
    return () => state.submit()
  }

const photos =
  (isCompetition: boolean): Deed =>
  async ({ world }) => {
    const owner = albumOwner(world, isCompetition)
    const { competition, team } = new RequestTool()
    const { competitionID, seasonID, sportType, teamID } = owner
    const albums = isCompetition
      ? await competition.albumList({ competitionID, seasonID, sportType })
      : await team.teamAlbum({ teamID, sportType })
    const album = AlbumModel.of({ id: albums?.[0].id })
    const state = new TeamAlbumUploadState({ args: AlbumPageRouter.of({ ...owner, album }) }).mount()
    state.photos = [UploadMediaDataModel.of({ file: PICTURE })]
    return () => state.upload()
  }

const DEEDS: Record<string, [endpoint: string, Deed, userId?: string]> = {
  'a gift in a match': ['GiftGiving', giftSheet(false)],
  "a competition's gift": ['GiftGiving', giftSheet(true)],
  'a ticket': ['MatchTicketBuy', paySheet(false)],
  'a package': ['CompetitionTicketPackageBuy', paySheet(true)],
  "a court's clip": [
    'StadiumVideoOrderCreate',
    async ({ control }) => {
      const { court, camera } = await control<Record<string, object>>('showcase')
      const args = CourtMonitorDetailRouter.of({
        stadiumDetails: StadiumDetailsDataModel.fromJson({ stadium: court }),
        camera: CourtMonitorListModel.fromJson(camera),
      })
      const page = new CourtMonitorDetailState({ args }).mount()
      vi.spyOn(page.player, 'startWithAd').mockResolvedValue()
      page.selectDay(1)
      await vi.waitUntil(() => page.day.videoList.length > 5)
      page.clip.updateStartTime(TimeTool.dateToEpoch(`${page.day.date} 06:10:00`))
      page.clip.updateEndTime(TimeTool.dateToEpoch(`${page.day.date} 06:11:00`))
      return () => page.clip.payAndDownload()
    },
  ],
  'a rating': [
    'AddLiveAuthorRate',
    async ({ world }) => {
      const match = { matchID: world.showcase.football.id, sportType: 0 }
      const [sourceModel] = (await new RequestTool().matchDetails.getMatchLiveSources(match)) ?? []
      const props = { isPlaying: false, matchID: match.matchID, sportType: 0, rateList: [], onTapAuthor() {} }
      const row = new HostListItemState({ sourceModel, ...props }).mount()
      return () => row.rate(8)
    },
  ],
  'a post': ['CirclePost', editor(PubType.post, (state) => state.content.setText('雨停了'))],
  'an album': [
    'PublishAlbum',
    editor(PubType.album, (state) => {
      state.title.setText('夏训')
      state.content.setText('雨停了')
    }),
  ],
  'an article': [
    'PublishArticle',
    editor(PubType.article, (state) => {
      state.title.setText('夏训')
      state.article.blocks = [{ blockType: 'text', blockText: '雨停了' }]
    }),
  ],
  'a comment': [
    'ContentComment',
    ({ world }) => {
      const input = new CusInputController()
      input.setText('好球')
      const page = new Page({}).mount()
      return () => postComment(page, input, { contentID: world.contents.all[0].id })
    },
  ],
  'a line of chat': [
    'SendChatMsg',
    async ({ world }) => {
      const room = String(world.showcase.football.id)
      const chat = ChatTools.getInstance()
      vi.spyOn(chat, 'isIn').mockReturnValue(true)
      chat.rID = room
      const input = new ChatInputState({ chatRoomID: () => room }).mount()
      return () => input.sendPhrase('好球')
    },
  ],
  'a team': [
    'TeamCreate',
    () => {
      const state = new CreateTeamState({}).mount()
      state.logo = PICTURE
      state.change({ teamName: '雨后联队', areaName: '浙江省杭州市', areaID: 330_100 })
      return () => state.submit()
    },
  ],
  "a team's match": [
    'MatchCreate',
    ({ world }) => {
      const [{ id: homeTeamID, name: homeTeamName, sportType }] = world.teams.seeded.league
      const args = MatCreatePageRouter.of({ homeTeamID, homeTeamName, sportType, isNew: true })
      const state = new TeamCreateMatchState({ args }).mount()
      state.edit({ awayTeamName: '村口联队', date: tomorrow(), title: '加赛', stadium: '村口' })
      return () => state.save()
    },
  ],
  'a match': [
    'MatchCreate',
    ({ world }) => {
      const [home, away] = world.teams.seeded.league
      const state = new CreateMatchState({ args: MatCreatePageRouter.of({ sportType: 0 }) }).mount()
      state.edit({ rule: 11, homeTeamID: home.id, homeTeamName: home.name, awayTeamID: away.id })
      state.edit({ awayTeamName: away.name, date: tomorrow(), title: '加赛', stadium: '村口' })
      state.edit({ cityID: 330_100, cityName: '杭州市' })
      return () => state.create()
    },
  ],
  'a court': [
    'SportStadiumAdd',
    () => {
      const state = new CourtEditState({}).mount()
      state.change({ addressDetail: '1号', name: '村口球场', phones: '0571' })
      state.location = UserLocationModel.of({ province: '浙江省', city: '杭州市', district: '西湖区' })
      state.gallery = [StadiumGalleryModel.of({ file: PICTURE, isLocal: true })]
      const fields = [StadiumDataModel.of({ name: '1号场', fieldScale: 5, sportType: 0 })]
      state.groups = [
        Object.assign(state.groups.at(0) ?? {}, { fields, fieldScale: 5, sportType: 0 }),
      ] as never
      return () => state.onSubmit()
    },
  ],
  "a team's album": ['TeamAlbumCreate', newAlbum(false)],
  "a competition's album": ['CompetitionAlbumCreate', newAlbum(true), '1003'],
  "a team's photos": ['AlbumItemCreateList', photos(false)],
  "a competition's photos": ['CompetitionAlbumItemCreateList', photos(true), '1003'],
}

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test.each(Object.entries(DEEDS))(
  '%s: when the connection breaks after it was stored, it is not told as failed, nor done again unasked',
  async (_, [endpoint, open, userID = '1001']) => {
    const service = await startLocalService()
    Provider.of(UserModelNoti).user = UserDataModel.fromJson(await service.control('signIn', { id: userID }))
    await files.write(PICTURE, new Blob(['GIF89a']))
    vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('?w=1')
    const stored: unknown[] = []
    let isBroken = false
    const isAgreed = (question: string) => question !== '上次可能已成功，仍要提交吗？' || !isBroken
    vi.spyOn(G, 'showConfirmDialog').mockImplementation(async (question) => isAgreed(question))
    const tap = await open(service)

    const real = fetch
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      const answer = isBroken ? undefined : await real(url, init)
      if (answer && !String(url).endsWith(`/${endpoint}`)) return answer
      if (answer) stored.push(await answer.json())
      isBroken = true
      throw new TypeError('the connection broke')
    })
    const toasts = vi.spyOn(toastOverlay, 'show')
    await tap()
    const [[told]] = toasts.mock.calls.slice(-1)
    await tap()
    expect(stored).toMatchObject([{ code: 200, status: 1 }])
    expect(told).toMatch(/^未能确认/)
  },
)
