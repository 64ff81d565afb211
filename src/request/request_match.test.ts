/*
 * Exercises match requests, partly against a local service with a showcase of matches and partly
 * against replies queued with `answer`. `typing` plays the user at the password dialog. Remembered
 * passwords, the toast, stored adverts and known gifts live outside the request objects, so many
 * tests check that state as well as the returned value. The order of queued replies and typed
 * passwords matters, because each call uses up the next one.
 */
import { fakeHost } from '@test/fake_host'
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ImageGifCached } from '@/cache/image_gif_cached'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { toastOverlay } from '@/platform/overlay'
import { G } from '@/utils/g'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { RequestTool } from './request_tool'

const { match, matchDetails } = new RequestTool()

/**
 * Starts the service for the calling test and reads the ids from its reply, so the tests don't
 * depend on fixed ones.
 */
async function showcase() {
  const { control } = await startLocalService()
  return control<Record<'protected' | 'challenge', MatInfoDataModel> & { emptyDay: string }>('showcase')
}

function typing(...passwords: string[]) {
  // Each opened dialog takes the next password. Once they run out, `shift` gives undefined, which
  // stands for a user who leaves the dialog; `typing()` therefore leaves at once.
  return vi.spyOn(G, 'showPwdDialog').mockImplementation(async () => passwords.shift())
}

// Passwords outlive a request, and several tests reuse match 1 of sport 0, so one left behind
// would change what the next test sends.
beforeEach(() => {
  CacheUserTool.user = undefined
  G.pwdMap.clear()
})

describe('a protected match', () => {
  test('asks until the password is right; the other calls of its page then ask no more', async () => {
    const { matchID, sportType } = (await showcase()).protected
    const dialog = typing('0000', '1234')
    expect(await matchDetails.matchInfo({ matchID, sportType })).toMatchObject({
      matchID,
      sources: [],
    })
    // The toast comes from the refused '0000'; the second password then opened the match.
    expect(toastOverlay.value?.message).toContain('密码错误')
    expect(await matchDetails.matchDetail({ matchID, sportType, tabID: '6' })).toHaveProperty('modeData')
    expect(await matchDetails.matchUserInfo({ matchID, sportType })).toMatchObject({
      isManager: false,
    })
    // Both dialogs belong to `matchInfo`. The two later calls find '1234' under the same match and
    // sport.
    expect(dialog).toHaveBeenCalledTimes(2)
  })

  test('leaving the dialog remembers nothing and is no failure to report', async () => {
    const { matchID, sportType } = (await showcase()).protected
    // One wrong password, then nothing: the second dialog is the one the user leaves.
    typing('0000')
    const failResponse = vi.fn()
    expect(
      await matchDetails.matchInfo(
        {
          matchID,
          sportType,
        },
        { failResponse, showToast: false },
      ),
    ).toBeUndefined()
    expect(failResponse).not.toHaveBeenCalled()
    expect(toastOverlay.value).toBeUndefined()
    // Only a password that worked is stored, so the refused '0000' must not be here either.
    expect(G.pwdMap.size).toBe(0)
  })

  test('in the background nobody is asked or told', async () => {
    const { matchID, sportType } = (await showcase()).protected
    // The right password lies ready, so if a dialog did open, the call would succeed and the
    // undefined result below would not hold.
    const dialog = typing('1234')
    // A remembered password that is wrong makes the server refuse, which in the foreground would
    // open the dialog.
    G.setMatchPwd({ id: matchID, sportType }, '0000')
    expect(await matchDetails.matchInfo({ matchID, sportType }, { inBackground: true })).toBeUndefined()
    expect(dialog).not.toHaveBeenCalled()
    expect(toastOverlay.value).toBeUndefined()
  })

  test('the last call of a closing page goes out with its password', async () => {
    const { protected: locked } = await showcase()
    const { matchID, sportType } = locked
    const dialog = typing()
    G.setMatchPwd({ id: matchID, sportType }, '1234')
    await matchDetails.matchInfo({ matchID, sportType })
    // Deliberately not awaited: the remembered password is read as soon as the call starts, before
    // the page forgets it.
    const last = matchDetails.matchInfo({ matchID, sportType })
    // Lets a few microtasks pass, so that the password is forgotten while the call is already
    // under way.
    await Promise.resolve().then().then()
    G.setMatchPwd({ id: matchID, sportType }, undefined)
    await last
    // Had the call gone out without its password, the refusal would have opened the dialog.
    expect(dialog).not.toHaveBeenCalled()
  })

  test('a reply that comes after the password was forgotten does not bring it back', async () => {
    G.setMatchPwd({ id: 1, sportType: 0 }, '1234')
    answer()
    // Forgets the password while the request is in flight. The reply succeeds, so without the
    // check for lateness '1234' would be stored again.
    vi.mocked(fetch).mockImplementation(async () => {
      G.setMatchPwd({ id: 1, sportType: 0 }, undefined)
      return Response.json(ok({}))
    })
    await matchDetails.matchUserInfo({ matchID: 1, sportType: 0 })
    expect(G.getMatchPwd({ id: 1, sportType: 0 })).toBeUndefined()
  })

  test("tries the match's password, else the challenge's, else the competition's", async () => {
    const sent = answer()
    const ask = () =>
      matchDetails.matchInfo({ matchID: 1, sportType: 0 }, { challengeID: 2, competitionID: 3 })
    // Remembered from the last choice to the first, so each new password has to win over those
    // already there. The challenge's password is kept like a match's, under the challenge's own
    // id.
    for (const remember of [
      () => G.setCompetitionPwd({ id: 3, sportType: 0 }, 'comp'),
      () => G.setMatchPwd({ id: 2, sportType: 0 }, 'duel'),
      () => G.setMatchPwd({ id: 1, sportType: 0 }, 'mine'),
    ]) {
      remember()
      await ask()
    }
    expect(sent.map(({ body }) => body.AccessPassword)).toEqual(['comp', 'duel', 'mine'])
  })

  test('the password of one round is kept for its challenge, unless that has one', async () => {
    const round = ok({ isChallengeMatch: true, challengeMatchID: 9 })
    // Each call is refused once and then let in, so each opens one dialog: match 1 gets '1111' and
    // match 2 gets '2222'.
    answer({ code: 403 }, round, { code: 403 }, round)
    typing('1111', '2222')
    await matchDetails.matchInfo({ matchID: 1, sportType: 0 })
    await matchDetails.matchUserInfo({ matchID: 2, sportType: 0 })
    // Match 1 also gave '1111' to challenge 9. Match 2 belongs to the same challenge but finds a
    // password there and leaves it alone.
    expect([1, 2, 9].map((id) => G.getMatchPwd({ id, sportType: 0 }))).toEqual(['1111', '2222', '1111'])
  })
})

test('a match that is gone is reported with the reason', async () => {
  // The first reply is a refusal, whose own message is passed on. The second succeeds without
  // data, so its message, which speaks of success, gives way to the general one.
  answer({ code: 404, msg: '比赛不存在' }, { code: 200, msg: '成功' })
  const failResponse = vi.fn()
  await matchDetails.matchInfo({ matchID: 1, sportType: 0 }, { failResponse })
  await matchDetails.matchInfo({ matchID: 1, sportType: 0 }, { failResponse })
  expect(failResponse.mock.calls).toEqual([['比赛不存在'], ['接口请求失败，稍后再试']])
})

describe('authorising an address', () => {
  const granted = ok('https://video.test/a.mp4')

  // A live address goes without the match's id even when one is given. For a replay, match 0
  // counts as no match, and a stadium id is sent only when longer than one character, so '12' goes
  // out and '0' does not.
  test.each([
    [{ isLive: true, matchID: 5, stadiumID: '12' }, 'LiveSource', { Liveurl: 'a', stadiumId: '12' }],
    [{ matchID: 5, stadiumID: '0' }, 'VideoUrl', { videoUrl: 'a', matchId: 5 }],
    [{ matchID: 0 }, 'VideoUrl', { videoUrl: 'a' }],
  ])('%j', async (options, path, body) => {
    const sent = answer(granted)
    expect(await matchDetails.matchLiveAuth('a', options)).toMatchObject({ status: 1, data: granted.data })
    expect([sent[0].path, sent[0].body]).toEqual([path, { ...body, AccessPassword: null }])
  })

  test('an archived replay has no address and offers customer service', async () => {
    const host = fakeHost('android')
    // The first answer grants the address; the second is for the probe of the video, whose 404
    // marks it as archived.
    answer(granted, new Response(null, { status: 404 }))
    vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
    expect(await matchDetails.matchLiveAuth('a.mp4')).toMatchObject({ status: 404, data: undefined })
    // The offer of help is not awaited by `matchLiveAuth`, so the message to the host may come
    // after its result.
    await expect.poll(() => host.sent('wx_servicechat')).toHaveLength(1)
  })

  test('streams and music are not probed, and a failed probe lets the replay play', async () => {
    // Three grants serve the three POST calls. The error is left for the one probe, the HEAD
    // request for the mp4.
    const sent = answer(granted, granted, granted, new TypeError('failed'))
    await matchDetails.matchLiveAuth('a.flv', { isLive: true })
    await matchDetails.matchLiveAuth('a.mp3')
    expect((await matchDetails.matchLiveAuth('a.mp4')).status).toBe(1)
    expect(sent.map(({ method }) => method)).toEqual(['POST', 'POST', 'POST', 'HEAD'])
  })

  test('leaving the password dialog has a status of its own', async () => {
    // The refusal carries a status of 0, which must be replaced so that callers can tell a user
    // who left from a server that said no.
    answer({ code: 403, status: 0 })
    typing()
    expect((await matchDetails.matchLiveAuth('a')).status).toBe(-100)
  })
})

describe('match lists', () => {
  test('a challenge shows once a day; the end of the list is not a failure', async () => {
    const { challenge, emptyDay } = await showcase()
    const days = await match.getMatchList({ sportType: challenge.sportType })
    // The first ten characters of the date are its day, the form in which `headDate` is compared.
    const day = days?.find(({ headDate }) => headDate === challenge.date?.slice(0, 10))
    expect(
      day?.matchInfos?.filter((row) => row.challengeMatchID === challenge.challengeMatchID),
    ).toHaveLength(1)
    // Far in the future the server answers without days, which gives an empty list; the unreadable
    // date below is a failure and gives undefined.
    expect(await match.getMatchList({ DisplayDate: '2099-01-01 00:00:00.000', isFuture: true })).toEqual([])
    expect(await match.getMatchList({ DisplayDate: 'no date' })).toBeUndefined()
    expect(await match.getMatchListByDate(`${emptyDay} 00:00:00.000`, 0)).toEqual([])
  })

  test("a day's list keeps the latest round of each challenge, in its place", async () => {
    const row = (matchID: number, hour: number, challengeMatchID?: number) => ({
      matchID,
      date: `2026-05-01 ${hour}:00:00`,
      isChallengeMatch: challengeMatchID !== undefined,
      challengeMatchID,
    })
    // Challenge 7 has matches 3, 5 and 1, starting at 11, 13 and 15, so match 1 is its third round
    // and stays in first place. Match 4 is the only round of challenge 8, and match 2 belongs to
    // none.
    answer(ok([row(1, 15, 7), row(2, 10), row(3, 11, 7), row(4, 12, 8), row(5, 13, 7)]))
    const rows = await match.getMatchListByDate('2026-05-01', 0)
    expect(rows.map((each) => [each.matchID, each.challengeMatchNum])).toEqual([
      [1, 3],
      [2, undefined],
      [4, 1],
    ])
  })
})

test('only adverts with a weight that are meant for the app are kept and stored', async () => {
  const advert = (id: string, showWeight?: number, advertisingContent?: string) => ({
    id,
    showWeight,
    advertisingContent,
  })
  // The app is platform 1. An empty `showPlatform`, or content that isn't JSON, sets no limit,
  // while a missing weight or one of 0 rules an advert out.
  answer(
    ok([
      advert('no weight'),
      advert('weightless', 0),
      advert('web only', 1, '{"showPlatform":[2]}'),
      advert('app', 1, '{"showPlatform":[2,1]}'),
      advert('anywhere', 1, '{"showPlatform":[]}'),
      advert('plain', 1, 'text'),
    ]),
  )
  // Reads the store at the moment it is called, so its result shows that the adverts were stored
  // before the callback ran.
  const saveToLocalCompleteCallback = vi.fn(AdvertManager.getLocal)
  const adverts = await match.getLivePlayerAdvertising(2, { matchID: 5, saveToLocalCompleteCallback })
  expect(adverts.map(({ id }) => id)).toEqual(['app', 'anywhere', 'plain'])
  expect(saveToLocalCompleteCallback.mock.results[0].value).toHaveLength(3)

  // A failed reply leaves the three stored adverts in place; a successful empty one clears them.
  answer({ code: 500 }, ok([]))
  await match.getLivePlayerAdvertising(2, { matchID: 5 })
  expect(AdvertManager.getLocal()).toHaveLength(3)
  await match.getLivePlayerAdvertising(2, { matchID: 5 })
  expect(AdvertManager.getLocal()).toEqual([])
})

test("a room's gifts join the known ones; the full list replaces them", async () => {
  // A gift that isn't known is asked for, which takes the last answer but one.
  answer(ok([{ id: 'a' }]), ok([{ id: 'b' }]), ok([{ id: 'c' }]), ok([{ id: 'c' }]))
  // Asks the cache afresh on each use, so the same check shows the gifts before and after a
  // replacement.
  const known = () => ['a', 'b', 'c'].filter((id) => ImageGifCached.getById(id))
  await matchDetails.getGiftProducts()
  await matchDetails.getGiftProducts({ chatRoomID: '5', sportType: 0 })
  expect(known()).toEqual(['a', 'b'])
  // The room's own list holds only its gift 'b', although 'a' is known too. The call left out
  // `isCompetition`, which makes the same key as false.
  expect(ImageGifCached.getMapValue(ImageGifCached.getMapKey('5', false, 0))).toMatchObject([{ id: 'b' }])
  // Without a room and a sport the reply counts as the full list, so 'a' and 'b' go.
  await matchDetails.getGiftProducts()
  expect(known()).toEqual(['c'])
})
