/*
 * Tests the user's calls through `RequestTool`, from signing in to opening a career. Most tests
 * queue replies with `answer` and check results, saved preferences and messages; one runs against
 * a local service to see a change read back. The signed-in user is global state, so it is cleared
 * before each test, and a test that needs a user sets one itself.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { MineMatchDataModel } from '@/models/match/mat_data_model'
import { CareerOpenInputNameDialog } from '@/pages/career/career_open_input_name_dialog'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { statRecords } from '../../sandbox/api/app/statistics.ts'
import { RequestTool } from './request_tool'

const { user } = new RequestTool()
/**
 * Holds the fields of all sign-in ways at once, so a single form fits each of them. The values
 * don't matter, as the replies are prepared.
 */
const FORM = { account: '', password: '', type: 0, phone: '', code: '', openid: '', token: '' }
const own = { id: '1', accessToken: 'token' }

beforeEach(() => {
  CacheUserTool.user = undefined
})

describe.each(['login', 'oneKeyLogin', 'wechatLogin', 'qqLogin', 'appleIDLogin', 'register'] as const)(
  '%s',
  (way) => {
    test('signs the user in and saves them', async () => {
      answer(ok(own))
      expect((await user[way](FORM)).ok).toBe(true)
      expect(preferences.getJson('user')).toMatchObject(own)
    })

    test('a refusal, or an acceptance without a user, signs nobody in', async () => {
      // The refusal carries a complete user on purpose: the code has to decide, not the data. The
      // second reply is accepted but has no user in it, and must still come out as a failure.
      answer({ code: 500, msg: '验证码已过期', data: own }, ok({}))
      expect(await user[way](FORM)).toMatchObject({ ok: false, msg: '验证码已过期' })
      expect(await user[way](FORM)).toMatchObject({ ok: false, msg: expect.stringContaining('失败') })
      expect(CacheUserTool.user).toBeUndefined()
    })
  },
)

// None of the three replies contains a token. The first two match the signed-in ID 1 and get the
// token kept for that user; ID 2 must stay without.
test("only the user's own profile gets their token", async () => {
  CacheUserTool.user = UserDataModel.of(own)
  answer(ok({ id: '1' }), ok({ id: '1' }), ok({ id: '2' }))
  const profiles = [await user.detail(), await user.getUserPerson('1'), await user.getUserPerson('2')]
  expect(profiles.map((profile) => profile?.accessToken)).toEqual(['token', 'token', undefined])
})

test('an accepted reply without data names nobody; a refused one is a failure', async () => {
  answer(ok({}), ok(), { code: 500, msg: '稍后再试' })
  const { message } = new RequestTool()
  const load = async () => (await message.getMyFans(undefined)).toJson()
  // The loop only repeats the call, once for each of the first two replies; the third, refused one
  // is left for the line below.
  for (const _ of [ok({}), ok()]) expect(await load()).toEqual({ list: null, minTime: null })
  await expect(load()).rejects.toThrow('稍后再试')
})

test('following a match can be read back and counts as an activity', async () => {
  const { control, world } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const { football } = await control<{ football: { matchID: number } }>('showcase')
  const id = String(football.matchID)
  const followed = async () =>
    (await user.getMyIsFavorite([id], FavType.match, { sportType: 0 }))?.[0].isFavorite

  // No match has the ID -1, so this attempt fails, and it must not count as an activity either.
  expect(await user.userFavoriteCreate('-1', FavType.match, { sportType: 0 })).toBe(false)
  expect(await user.userFavoriteCreate(id, FavType.match, { sportType: 0 })).toBe(true)
  expect(await followed()).toBe(true)
  // Polled, because the record is sent on its own and may arrive after the call has returned. The
  // array has to match in length too, so the failed attempt above left no record.
  await expect.poll(() => statRecords(world)).toMatchObject([{ body: { code: 62, paramId: `${id}_0` } }])
  expect(await user.userFavoriteDelete(id, FavType.match, { sportType: 0 })).toBe(true)
  expect(await followed()).toBe(false)
})

test('activities are sent for a signed-in user only, with share fields only for a share', async () => {
  const sent = answer()
  // Sent while nobody is signed in; if it went out, the list below would hold more than the
  // expected entries.
  UserActivityEventUtil.userActivityEvent(14, 'signed out')
  CacheUserTool.user = UserDataModel.of(own)
  UserActivityEventUtil.userActivityEvent(66, '5_0', { shareType: 3, taskProgressNum: 0 })
  // Waiting here fixes the order of the two requests before the next one is made.
  await expect.poll(() => sent).toHaveLength(1)
  const { code, paramID, shareType } = new UserShareEventModel(69, 3)
  UserActivityEventUtil.userActivityEvent(code, paramID, { sharePlatform: 0, shareType })
  await expect
    .poll(() => sent.map(({ body }) => body))
    .toMatchObject([
      { code: 66, taskProgressNum: null, shareType: null, shareTime: null },
      {
        code: 69,
        paramId: '0',
        sharePlatform: 0,
        shareType: 3,
        shareTime: expect.stringMatching(/^[\d-]{10} [\d:]{8}$/),
      },
    ])
})

test('a list that is refused fails in the words of the server; one without its rows is empty, which is told', async () => {
  answer({ code: 500, msg: '服务器繁忙' }, { code: 200, msg: '成功' })
  const load = () => user.getMyAllMatch({ matchStatus: 5, minTime: undefined, sportType: 0 })
  await expect(load()).rejects.toThrow('服务器繁忙')
  // The accepted reply has no data: the result is an empty model and no error, but a toast tells
  // the user.
  expect(await load()).toEqual(new MineMatchDataModel())
  expect(toastOverlay.value?.message).toBe('列表查询失败')
})

test('a career opens only with a name, for that sport, and leaves no spinner behind', async () => {
  CacheUserTool.user = UserDataModel.of(own)
  const sent = answer({ code: 500, msg: '名字不可用' }, ok())
  // The first dialog is closed without a name, every later one answers with a name.
  vi.spyOn(CareerOpenInputNameDialog, 'show').mockResolvedValueOnce(undefined).mockResolvedValue('小明')
  // Without a name the result is 0 and no request is made, so both queued replies remain for the
  // calls below.
  expect(await user.createPlayerLife(1)).toBe(0)
  expect(sent).toEqual([])

  expect(await user.createPlayerLife(0)).toBe(500)
  expect(toastOverlay.value?.message).toBe('名字不可用')
  expect(await user.createPlayerLife(1)).toBe(200)
  // Only the accepted call, for sport 1, leaves its mark; the refused one for sport 0 must not set
  // `isFbPlayer`.
  expect(preferences.getJson('user')).toMatchObject({ isFbPlayer: null, isBtbPlayer: true })
  expect(loadingOverlay.value).toBe(false)
})
