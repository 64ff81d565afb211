/*
 * Submits forms, gifts, purchases and messages through their own state classes to a local service,
 * while the network loses, delays or refuses answers, and counts what gets stored. DEEDS pairs an
 * endpoint with an opener that prepares the page and returns the button's action. start signs
 * somebody in, puts itself between the app and fetch, and returns a user object whose fields
 * decide the fate of the next calls. Tests change those fields between taps, so the order of these
 * steps is the scenario itself.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { afterEach, describe, expect, test, vi } from 'vitest'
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
import { GiftDataModel } from '@/models/wallet/gift_models'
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
import { Route, rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { RequestURLCached } from '@/request/request_url_cached'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { MatCreatePageRouter } from '@/routes/entity/match_routers'
import { AlbumPageRouter } from '@/routes/entity/team_routers'
import { ChatTools } from '@/utils/chat/chat_tools'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { NetStateTool, OFFLINE_TIP } from '@/utils/host/net_state_tool'
import { TimeTool } from '@/utils/text/time_tool'
import type { World } from '../../sandbox/world/world.ts'
import { PubModel } from './pub_share_instance'

class Page extends ViewState {}

const PICTURE = '/picked.png'
/**
 * Counts from the clock at the moment of the call. TOMORROW is therefore fixed when the module
 * loads, before a test moves the time.
 */
const inDays = (days: number) => TimeTool.dateToString(new Date(Date.now() + days * 86_400_000))
const TOMORROW = inDays(1)

type Tap = () => unknown
/** Opens where the user does it, and answers what the button does. */
type Opener = (service: Awaited<ReturnType<typeof startLocalService>>) => Promise<Tap> | Tap

/**
 * Shared by show, which adds to it, and leave, which empties it. One test also takes the open form
 * from here to change its fields.
 */
const opened: ViewState[] = []

/** Each form is a page of its own. */
function show<S extends ViewState>(state: S): S {
  const page = new Route(null)
  void rootNavigator.push(page)
  opened.push(state)
  return state.mount(page)
}

function leave(): void {
  // splice(0) empties the list before the loop runs, so a second call, as from afterEach after a
  // test has left by itself, finds nothing to close twice.
  for (const state of opened.splice(0)) {
    state.close()
    state.unmount()
  }
}

/**
 * The picture and the related team are the same for all three kinds of post; fill adds what
 * differs. The state is filled once, so repeated taps submit the same content.
 */
function editor(pubType: number, fill: (state: PubViewState) => void): Opener {
  return ({ world }) => {
    const [{ id, name }] = world.teams.seeded.league
    const related = { relatedType: 3, relatedTypeID: String(id), relatedName: name }
    const state = show(new PubViewState({ args: PubParamModel.of({ pubType, ...related }) }))
    state.pictures.imgList = [new PubModel(PICTURE)]
    fill(state)
    return () => state.publish()
  }
}

/**
 * matchOf picks the match whose room gets the gift, so that a test can give the same gift
 * elsewhere. A competition's gift goes to the first player of its ranking instead of to a chat
 * room.
 */
const giftSheet =
  (isCompetition: boolean, matchOf = ({ showcase }: World) => showcase.football): Opener =>
  async ({ world }) => {
    const { id: matchID, sportType, competition: played } = matchOf(world)
    const matchInfo = await new RequestTool().matchDetails.matchInfo({ matchID, sportType })
    const competition = CompDetailsModel.of({ competitionID: played.id, sportType })
    const competitionList = await loadRanking(competition, RankType.player)
    const args = isCompetition
      ? { competition, competitionList, toPlayerID: competitionList[0].playerID }
      : { matchInfo, chatRoomID: matchInfo?.getChatRoomID() }
    const sheet = show(new LiChatGiftViewState(args))
    // The balance is compared with undefined, so that a loaded balance of 0 ends the wait as well.
    await vi.waitUntil(() => sheet.gift && sheet.balance !== undefined)
    // An old price, so that the new one has to be agreed to.
    sheet.gift = GiftDataModel.of({ ...sheet.gift, ticket: 0 })
    return () => sheet.send()
  }

const paySheet =
  (isPackage: boolean): Opener =>
  async ({ world }) => {
    const match = { matchID: world.showcase.paid.id, sportType: 0 }
    const sheet = show(new PayTicketState({ match, isLive: true }))
    await vi.waitUntil(() => sheet.products && sheet.balance)
    // Ticket and package share one sheet, and this choice decides which of the two endpoints the
    // tap reaches.
    sheet.select(isPackage)
    return () => sheet.tapBuy()
  }

/**
 * The album openers use the same owner, so the competition deeds must be done by a user who may
 * add to that competition. That is why they name '1003' in DEEDS.
 */
function albumOwner({ teams, competitions }: World, isCompetition: boolean) {
  const [team] = teams.seeded.league
  const { id: competitionID, seasonId: seasonID, sportType } = competitions.seeded.applying
  return isCompetition
    ? { isCompetition, competitionID, seasonID, sportType }
    : { isCompetition, teamID: team.id, sportType: team.sportType }
}

const newAlbum =
  (isCompetition: boolean): Opener =>
  async ({ world }) => {
    // Stands in for the system's file picker, which would otherwise wait for somebody to choose.
    vi.spyOn(FileTool, 'chooseOneImageOrVideo').mockResolvedValue(PICTURE)
    const state = show(
      new TeamAlbumNewState({
        args: AlbumPageRouter.of(albumOwner(world, isCompetition)),
      }),
    )
    await state.draft.pickCover()
    state.draft.rename('夏训')
    return () => state.submit()
  }

const photos =
  (isCompetition: boolean): Opener =>
  async ({ world }) => {
    const owner = albumOwner(world, isCompetition)
    const { competition, team } = new RequestTool()
    const { competitionID, seasonID, sportType, teamID } = owner
    const albums = isCompetition
      ? await competition.albumList({ competitionID, seasonID, sportType })
      : await team.teamAlbum({ teamID, sportType })
    // Photos need an album that exists already, so the first one listed for the owner is taken. An
    // owner without albums would make this opener fail.
    const album = AlbumModel.of({ id: albums?.[0].id })
    const state = show(new TeamAlbumUploadState({ args: AlbumPageRouter.of({ ...owner, album }) }))
    state.photos = [UploadMediaDataModel.of({ file: PICTURE })]
    return () => state.upload()
  }

/**
 * The endpoint is the last part of the request's path, compared as it is in start. Without a
 * userID the deed is done by '1001'.
 */
type Deed = [endpoint: string, open: Opener, userID?: string]

/**
 * The keys are also test titles, and ONCE, SAME and AT_ONCE refer to them as plain strings.
 * Renaming one here without changing it there silently alters what is expected of it.
 */
const DEEDS: Record<string, Deed> = {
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
      const page = show(new CourtMonitorDetailState({ args }))
      // Playback isn't needed for buying a clip, so the player is kept from starting.
      vi.spyOn(page.player, 'startWithAd').mockResolvedValue()
      page.selectDay(1)
      // The day's videos load after selectDay, and the clip's times are set once more than five
      // are there. The clip then runs for one minute, from 06:10 to 06:11.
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
      const row = show(new HostListItemState({ sourceModel, ...props }))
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
      const page = show(new Page({}))
      return () => postComment(page, input, { contentID: world.contents.all[0].id })
    },
  ],
  'a line of chat': [
    'SendChatMsg',
    async ({ world }) => {
      const room = String(world.showcase.football.id)
      const chat = ChatTools.getInstance()
      // The line is sent from inside the room, so the chat has to count as joined and carry the
      // same room ID as the input.
      vi.spyOn(chat, 'isIn').mockReturnValue(true)
      chat.rID = room
      const input = show(new ChatInputState({ chatRoomID: () => room }))
      return () => {
        // Set on each tap rather than once, so that a second tap sends the same line whatever the
        // input has done with its text after the first.
        input.controller.setText('好球')
        return input.send()
      }
    },
  ],
  'a team': [
    'TeamCreate',
    () => {
      const state = show(new CreateTeamState({}))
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
      const state = show(new TeamCreateMatchState({ args }))
      state.edit({ awayTeamName: '村口联队', date: TOMORROW, title: '加赛', stadium: '村口' })
      return () => state.save()
    },
  ],
  'a match': [
    'MatchCreate',
    ({ world }) => {
      const [home, away] = world.teams.seeded.league
      const state = show(new CreateMatchState({ args: MatCreatePageRouter.of({ sportType: 0 }) }))
      state.edit({ rule: 11, homeTeamID: home.id, homeTeamName: home.name, awayTeamID: away.id })
      state.edit({ awayTeamName: away.name, date: TOMORROW, title: '加赛', stadium: '村口' })
      state.edit({ cityID: 330_100, cityName: '杭州市' })
      return () => state.create()
    },
  ],
  'a court': [
    'SportStadiumAdd',
    () => {
      const state = show(new CourtEditState({}))
      state.change({ addressDetail: '1号', name: '村口球场', phones: '0571' })
      state.location = UserLocationModel.of({ province: '浙江省', city: '杭州市', district: '西湖区' })
      state.gallery = [StadiumGalleryModel.of({ file: PICTURE, isLocal: true })]
      const fields = [StadiumDataModel.of({ name: '1号场', fieldScale: 5, sportType: 0 })]
      // Keeps whatever the form's first group holds already and lays the test's fields over it, or
      // starts from an empty object if there is no group.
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

/** What becomes of a call to the service. */
type Fate = (send: () => Promise<Response>, name: string) => Promise<Response>

/**
 * Never calls send, so the service sees nothing of it. loseAnswer is the opposite case: stored,
 * but the answer is gone.
 */
const lose: Fate = () => Promise.reject(new TypeError('lost'))
/** As after fifteen seconds. */
const giveUp: Fate = () => Promise.reject(new DOMException('no answer', 'AbortError'))
/**
 * An answer does come, but from something in between: it has no JSON body and says nothing about
 * whether the service will still store the request.
 */
const failAtGateway: Fate = async () => new Response('', { status: 504 })
/** As when the phone changes its network while the server is slow. */
const breakLate: Fate = (...call) => {
  // Without fake timers this moves only the date, and timers go on running. The failure thus seems
  // to come 12 seconds after the request went out.
  vi.setSystemTime(Date.now() + 12_000)
  return lose(...call)
}

const MINUTE_MS = 60_000
/** The longest between two questions to the server, and after a tap. Nobody waits for it here. */
const PAUSE_MS = 3000
/**
 * Matches both forms of the question: 上次已成功 for an earlier try known to be stored, and 上次可能已成功 for
 * one that may be.
 */
const DOUBT = /^上次.*成功，仍要提交吗？$/

/** Somebody who does such a deed: what the server has stored of it, and what they were asked and told. */
async function start([endpoint, open, userID = '1001']: Deed) {
  // Each test calls this anew, since the counts and spies belong to one scenario. The picture must
  // be written before a form is submitted that uploads it.
  fakeScreens('/')
  const service = await startLocalService()
  const signIn = async (id: string) => {
    Provider.of(UserModelNoti).user = UserDataModel.fromJson(await service.control('signIn', { id }))
  }
  await signIn(userID)
  await files.write(PICTURE, new Blob(['GIF89a']))
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('?w=1')
  vi.spyOn(RequestURLCached, 'leaveLostHost').mockResolvedValue()
  // Taken before the spy is set, or hurry would call itself. Delays from 1000 to 3000 ms become 0,
  // while shorter and longer ones stay: 100 remains 100, 3000 becomes 0, and a 15-second limit is
  // not triggered early.
  const wait = setTimeout
  const hurry = (task: () => void, ms = 0, ...rest: []) =>
    wait(task, ms < 1000 || ms > PAUSE_MS ? ms : 0, ...rest)
  vi.spyOn(globalThis, 'setTimeout').mockImplementation(hurry as typeof setTimeout)

  const toasts = vi.spyOn(toastOverlay, 'show')
  const user = {
    signIn,
    stored: 0,
    /** The questions about an earlier try, and what they say to them. */
    asked: [] as string[],
    agrees: false,
    /** What they say to others, such as the price. */
    answersOthers: (): boolean | Promise<boolean> => true,
    // Looks at the latest toast alone, and is undefined as long as there was none.
    told: () => toasts.mock.calls.at(-1)?.[0],
    /** Of the call that stores it, and of all others. */
    storing: undefined as Fate | undefined,
    others: undefined as Fate | undefined,
    /** Anew, as by somebody who has left it meanwhile. */
    open: async (opener = open): Promise<() => Promise<void>> => {
      leave()
      const tap = await opener(service)
      return async () => {
        await tap()
        // Lets work that the tap has left running take its turn before the test counts anything.
        await G.sleep(PAUSE_MS)
      }
    },
    /** The tap's next step never ends. Answers when it is there. */
    wait: (tap: Tap) =>
      new Promise<void>((resolve) => {
        // One function serves as the fate of all calls and as the answer to other questions, so
        // whichever comes first resolves the outer promise. It never calls send, so a storing call
        // that hangs here stores nothing.
        const hang = () => {
          resolve()
          return new Promise<never>(() => {})
        }
        user.storing = user.others = user.answersOthers = hang
        // Not awaited, because this tap will not end.
        void tap()
      }),
    /** All is well again. */
    mend: () => {
      user.storing = user.others = undefined
      user.answersOthers = () => true
    },
    /** The connection breaks once it is stored, for whatever is asked next, too. */
    loseAnswer: async (tap: Tap) => {
      // send runs first, so the service has stored it and the count has gone up before the error.
      // Both fates are then set to lose, so neither a repeat within the same tap nor a question
      // about the outcome gets through. mend ends this once the tap is over.
      user.storing = async (send) => {
        await send()
        user.others = user.storing = lose
        throw new TypeError('lost')
      }
      await tap()
      user.mend()
    },
    /** Nor can it be found out what came of the try before. */
    refuse: () => {
      // The storing call is refused with status 0 and never reaches the service. Of the other
      // calls, those in needed still pass, or an upload would fail before the refusal could
      // happen. The rest are lost, among them any that would ask about the earlier try.
      user.storing = async () => Response.json({ code: 500, status: 0, msg: '服务器忙' })
      user.others = (send, name) => (needed.has(name) ? send() : lose(send, name))
    },
  }
  // Questions about an earlier try are recorded and answered with agrees. Others, such as the one
  // about a changed price, go to answersOthers and leave asked empty, so the expectations on asked
  // are about doubt alone.
  vi.spyOn(G, 'showConfirmDialog').mockImplementation(async (question) => {
    if (!DOUBT.test(question)) return user.answersOthers()
    user.asked.push(question)
    return user.agrees
  })
  /** What is called before it is stored. */
  const needed = new Set<string>()
  // Must be taken before fetch is replaced, because the replacement sends its requests through it.
  const real = fetch
  vi.spyOn(globalThis, 'fetch').mockImplementation((url, init) => {
    const name = String(url).split('/').at(-1) ?? ''
    // Without its date: a test's clock may be ahead of the service's.
    const send = async () => {
      const { body, status } = await real(url, init)
      return new Response(body, { status })
    }
    if (name !== endpoint) {
      // Collected until the first success, so it holds the steps that lead up to storing but not
      // the questions that come after it. refuse relies on that.
      if (user.stored === 0) needed.add(name)
      return user.others ? user.others(send, name) : send()
    }
    const store = async () => {
      const answer = await send()
      // Reads a clone, since the app still has to read the body itself. The count follows the
      // service's own answer, so it rises even when a fate then keeps that answer from the app. A
      // refusal with another status doesn't count.
      if ((await answer.clone().json()).status === 1) user.stored++
      return answer
    }
    // The fate receives store rather than the bare request, so a send that a test holds back and
    // releases later is counted too.
    return user.storing ? user.storing(store, name) : store()
  })
  return user
}

/** Nobody gets them twice. */
const ONCE = ['a ticket', 'a package', "a court's clip"]
/** Whoever enters the same one anew means the one that is there. */
const SAME = [...ONCE, 'a rating']
/** Nothing is uploaded or agreed to before they go out. */
const AT_ONCE = ['a comment', 'a line of chat', "a team's match", 'a match']

afterEach(() => {
  // Pages are closed while the mocks and the signed-in user are still in place. useRealTimers also
  // takes back a date that was moved with setSystemTime.
  leave()
  vi.useRealTimers()
  NetStateTool.currentState = undefined
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
  Provider.reset()
})

describe.each(Object.entries(DEEDS))('%s', (name, deed) => {
  test('the plain way never asks, and whoever wants another one gets it', async () => {
    const user = await start(deed)
    // Opens the page afresh for each round, as for a second deed and not a repeated tap. For those
    // in ONCE the second round must leave the count at 1.
    for (const _ of [1, 2]) await (await user.open())()
    expect([user.stored, user.asked]).toEqual([ONCE.includes(name) ? 1 : 2, []])
  })

  test('a lost answer is not told as a failure, and the next tap stores no second one', async () => {
    const user = await start(deed)
    const tap = await user.open()
    await user.loseAnswer(tap)
    // The message says that the outcome could not be confirmed. It is already stored by then, so
    // the second tap has to leave the count at 1.
    expect(user.told()).toMatch(/^未能确认/)
    await tap()
    expect(user.stored).toBe(1)
  })

  test.each([
    ['a broken connection', breakLate],
    ["a gateway's time-out", failAtGateway],
  ])('stored some seconds after %s, it is there once, and the user is asked until then', async (_, fate) => {
    const user = await start(deed)
    const tap = await user.open()
    let arrive: Tap = () => {}
    // Holds on to the request while the app sees it fail, so that it can reach the service later,
    // after the user has tapped again.
    user.storing = (send, ...call) => {
      arrive = send
      return fate(send, ...call)
    }
    await tap()
    user.mend()
    // After breakLate this makes 12 + 5 = 17 seconds since sending, but 5 since the break. The
    // question is still expected, so the 15 seconds of grace tested further down must run from the
    // break.
    vi.setSystemTime(Date.now() + 5000)
    await tap()
    expect([user.stored, user.asked]).toEqual([0, ['上次可能已成功，仍要提交吗？']])
    // The delayed first request is stored now, which makes 1. The next tap has to notice that and
    // add nothing.
    await arrive()
    await tap()
    expect(user.stored).toBe(1)
  })

  test('the refusal of a second try says nothing of the first', async () => {
    const user = await start(deed)
    const tap = await user.open()
    await user.loseAnswer(tap)
    user.agrees = true
    // The user agrees to a second try and the service turns it down. If that refusal also wiped
    // out the memory of the first try, the last tap would store another one and the count would be
    // 2.
    user.refuse()
    await tap()
    user.mend()
    user.agrees = false
    await tap()
    expect(user.stored).toBe(1)
  })

  test('without a network nothing is asked, sent or found out', async () => {
    const user = await start(deed)
    const tap = await user.open()
    await user.loseAnswer(tap)
    NetStateTool.currentState = 'none'
    user.storing = user.others = lose
    // Agreeing in advance makes sure that it isn't a declined question that stops the tap. The
    // offline tip has to come before any question, and the lost try must still be remembered once
    // the network is back.
    user.agrees = true
    await tap()
    expect([user.asked, user.told()]).toEqual([[], OFFLINE_TIP])
    NetStateTool.currentState = 'wifi'
    user.mend()
    user.agrees = false
    await tap()
    expect(user.stored).toBe(1)
  })

  test('whoever does it anew is asked first, unless it would be the same one', async () => {
    const user = await start(deed)
    await user.loseAnswer(await user.open())
    vi.setSystemTime(Date.now() + 3 * MINUTE_MS)
    const tap = await user.open()
    await tap()
    // Three minutes later and on a new page, the stored one is still known. Deeds in SAME are
    // taken for it without a question; for the others the user is asked once and, as agrees is
    // false, nothing is sent.
    expect([user.stored, user.asked.length]).toEqual([1, SAME.includes(name) ? 0 : 1])
    if (SAME.includes(name)) return
    user.agrees = true
    // It never arrives, and the first isn't taken for it.
    user.storing = lose
    // This second try is lost on its way. The tap after it has to send again: were the first one
    // taken for the second, the count would stay at 1 instead of reaching 2.
    await tap()
    user.mend()
    await tap()
    expect(user.stored).toBe(2)
  })
})

// Those in AT_ONCE are left out because their first step is the storing call itself, so they have
// no earlier step at which to stop.
test.each(Object.entries(DEEDS).filter(([name]) => !AT_ONCE.includes(name)))(
  '%s: nobody is asked about what never went out',
  async (_, deed) => {
    const user = await start(deed)
    const first = await user.open()
    // Stops at an upload or a question, before the storing call. Such a try must leave no doubt
    // behind, so the last tap stores one and asks nothing.
    await user.wait(first)
    user.mend()
    const tap = await user.open()
    user.others = lose
    // With the other calls lost and the other questions declined, this tap fails before storing
    // too, which gives a second try that never went out.
    user.answersOthers = () => false
    await tap()
    expect(user.stored).toBe(0)
    user.mend()
    await tap()
    expect([user.stored, user.asked]).toEqual([1, []])
  },
)

test("a gift that is given again in another match's room is given, or asked about", async () => {
  const user = await start(DEEDS['a gift in a match'])
  await user.loseAnswer(await user.open())
  // Being asked and not being asked are both fine here and lead to 2. A count of 1 would mean that
  // the gift for the second room was taken for the first one.
  user.agrees = true
  const another = ({ showcase: { football }, matches }: World) =>
    matches.all.find(({ id, teams }) => id !== football.id && teams[0] === football.teams[0]) ?? football
  const tap = await user.open(giftSheet(false, another))
  await tap()
  expect(user.stored).toBe(2)
})

// The parameter is never so that functions for different state classes fit into one table. The
// matching cast is made where change is called.
test.each<[string, (state: never) => unknown]>([
  ['a team', (state: CreateTeamState) => state.change({ entryCode: '1234' })],
  ['a team', (state: CreateTeamState) => state.change({ teamName: '雨后二队', sportType: 1 })],
  ['a court', (state: CourtEditState) => state.change({ name: '村头球场', addressDetail: '2号' })],
  ["a team's album", ({ draft }: TeamAlbumNewState) => draft.rename('冬训')],
  ["a team's match", (state: TeamCreateMatchState) => state.edit({ date: inDays(90) })],
  ['a match', (state: CreateMatchState) => state.edit({ awayTeamName: '村头联队', awayTeamID: 1 })],
  ['a post', (state: PubViewState) => state.content.setText('天晴了')],
  ["a competition's gift", (state: LiChatGiftViewState) => state.selectCount(10)],
])(
  '%s: a form that was changed after a lost answer is not told as stored, and makes no second one unasked',
  async (name, change) => {
    const user = await start(DEEDS[name])
    const tap = await user.open()
    // open closes the earlier pages first, so the first entry is the form that belongs to this
    // tap.
    const [state] = opened
    await user.loseAnswer(tap)
    change(state as never)
    await tap()
    // The question has no 可能 in it: the connection works again, so the app can learn that the
    // first try was stored. As agrees is false, the changed form is not sent.
    expect([user.stored, user.asked]).toEqual([1, ['上次已成功，仍要提交吗？']])
  },
)

test.each<[string, Fate]>([
  ['a comment', giveUp],
  ['a post', failAtGateway],
  ['a team', giveUp],
  ['a ticket', failAtGateway],
  ['a package', giveUp],
])(
  '%s is sent again unasked 15 seconds after a broken connection, but a slow server may get it for a minute',
  async (name, fate) => {
    const user = await start(DEEDS[name])
    const tap = await user.open()
    user.storing = lose
    await tap()
    vi.setSystemTime(Date.now() + 16_000)
    user.storing = fate
    await tap()
    // Sixteen seconds after a plain break the second try goes out without a question. It then ends
    // in a time-out or a 504, which starts the longer wait.
    expect(user.asked).toEqual([])
    user.mend()
    vi.setSystemTime(Date.now() + 16_000)
    await tap()
    // The same 16 seconds are not enough after such an ending: the user is asked, declines, and
    // nothing is stored.
    expect([user.stored, user.asked.length]).toEqual([0, 1])
    vi.setSystemTime(Date.now() + MINUTE_MS + 1000)
    await tap()
    // Another 61 seconds make 77 since the slow try, past the minute, so the tap sends unasked and
    // the number of questions stays at 1.
    expect([user.stored, user.asked.length]).toEqual([1, 1])
  },
)

test.each(['a comment', 'a line of chat', 'a gift in a match'])(
  '%s that never arrives right after the same one is not taken for that, and is sent again if the user wants it',
  async (name) => {
    const user = await start(DEEDS[name])
    await (await user.open())()
    const tap = await user.open()
    user.storing = lose
    await tap()
    // An equal one was stored just before, and the app must not report that as the success of this
    // lost try.
    expect(user.told()).toMatch(/^未能确认/)
    user.mend()
    vi.setSystemTime(Date.now() + 16_000)
    user.agrees = true
    await tap()
    // A lone lost try would go out unasked after 16 seconds, as above. Here, with an equal one
    // stored shortly before, a question is expected, and agreeing to it brings the count to 2.
    expect([user.stored, user.asked]).toEqual([2, ['上次可能已成功，仍要提交吗？']])
  },
)

test('whoever goes back while the answer is awaited is asked before another try', async () => {
  const user = await start(DEEDS['a comment'])
  // A comment has no step before its storing call, so it is that call which hangs. It may have
  // arrived for all the app knows, hence the question on the new page, although nothing is stored.
  await user.wait(await user.open())
  user.mend()
  const tap = await user.open()
  await tap()
  expect([user.stored, user.asked.length]).toEqual([0, 1])
})

test("nobody is asked about another user's try", async () => {
  const user = await start(DEEDS['a comment'])
  await user.loseAnswer(await user.open())
  // Changes the user in the service and in the app alike. The same comment from '1002' is a deed
  // of its own, so it is stored as the second without a question.
  await user.signIn('1002')
  const tap = await user.open()
  await tap()
  expect([user.stored, user.asked]).toEqual([2, []])
})
