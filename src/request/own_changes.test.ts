/*
 * Checks what becomes of a change whose answer is lost on the way, when the server may or may not
 * have carried it out. Each entry of `CHANGES` runs against a local service through a stubbed
 * `fetch` that breaks the connection at that entry's endpoint. First the request never arrives,
 * and the change must fail with `UnsureError`; then it arrives and only the answer is lost, and
 * the change must end with code 200. The last test leaves a change uncertain and lets the
 * network's return settle it.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { HomeCareerEBModel } from '@/common/events'
import { UserDataModel } from '@/models/account/user_data_model'
import { OrganiEnterModel } from '@/models/organization/organi_enter_model'
import { CareerOpenInputNameDialog } from '@/pages/career/career_open_input_name_dialog'
import { files } from '@/platform/files'
import { UnsureError } from '@/platform/readable_error'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import type { Reply } from './reply'
import { RequestTool } from './request_tool'

const PICTURE = '/picked.png'

type Service = Awaited<ReturnType<typeof startLocalService>>
/**
 * Settles with a whole `Reply` or with the bare code; the test takes either.
 */
type Change = (tool: RequestTool, service: Service) => Promise<Reply | number>

const upload = async (key: string) => (await FileTool.uploadToOss(PICTURE, key)) ?? ''

const startCareer =
  (role: 'coaching' | 'referee'): Change =>
  async ({ user }) => {
    const photo = await upload('CoachAvatar/1.png')
    const form = { sportType: 0, photo, weight: 60, height: 170, certificates: [], cityID: 330_100 }
    return role === 'coaching'
      ? user.coachingCareerUpdate(true, undefined, { ...form, unit: '滨江体校' })
      : user.refereeCareerUpdate(true, undefined, form)
  }

/**
 * The endpoint must be spelled as at the end of the request's URL, or the stub breaks nothing and
 * the test's first expectation fails.
 */
const CHANGES: Record<string, [endpoint: string, userId: string, Change]> = {
  'a profile': [
    'UserInfoUpdate',
    '1001',
    ({ user }) =>
      user.updateDetail(Object.assign(new UserDataModel(), CacheUserTool.user, { nickName: '阿杰' })),
  ],
  'a WeChat binding': [
    'UserWeChatBind',
    '1001',
    async ({ user }, { control }) => {
      return user.bindWechat(await control('providerGrant', { openid: 'wx-1' }))
    },
  ],
  'the daily sign-in': ['UserSign', '1002', ({ user }) => user.userSign()],
  "a player's career": ['PlayerCreated', '1003', ({ user }) => user.createPlayerLife(1)],
  "a coach's career": ['StartCoachingCareer', '1005', startCareer('coaching')],
  "a referee's career": ['StartRefereeCareer', '1005', startCareer('referee')],
  'an organisation': [
    'OrganizationApply',
    '1001',
    ({ organization }) =>
      organization.organizationApply(
        OrganiEnterModel.of({
          name: '城北足球青训',
          sportType: 0,
          contacts: '陈',
          contactNumber: '13800000001',
          areaID: 330_100,
          areaName: '杭州市',
          organizationType: 5,
        }),
      ),
  ],
  "an account's end": ['UserWrittenOff', '1004', ({ user }) => user.userDestory()],
}

// User and network state are static and would leak into the next test. The restored `fetch`
// matters too: the next test takes it as its `real` one.
afterEach(() => {
  CacheUserTool.user = undefined
  NetStateTool.currentState = undefined
  vi.restoreAllMocks()
})

test.each(Object.entries(CHANGES))(
  'after a lost answer the server is asked about %s; what it knows nothing of stays uncertain',
  async (_, [endpoint, id, change]) => {
    const service = await startLocalService()
    CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', { id }))
    await files.write(PICTURE, new Blob(['GIF89a']))
    vi.spyOn(CareerOpenInputNameDialog, 'show').mockResolvedValue('小明')
    const real = fetch
    let isDelivered = false
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      const isIt = String(url).endsWith(`/${endpoint}`)
      // Before delivery the service never sees the request; after it the service handles it, but
      // the answer is dropped all the same. Requests to other endpoints pass untouched.
      const answer = isIt && !isDelivered ? undefined : await real(url, init)
      if (isIt || !answer) throw new TypeError('the connection broke')
      return answer
    })
    const tool = new RequestTool()
    await expect(change(tool, service)).rejects.toBeInstanceOf(UnsureError)
    isDelivered = true
    const outcome = await change(tool, service)
    // The endpoint's own answers are all lost, so this 200 can't come from there; `Reply.done` is
    // a reply with that code.
    expect(typeof outcome === 'number' ? outcome : outcome.code).toBe(200)
  },
)

test('a career that was started as the network went shows once that is back', async () => {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id: '1003' }))
  vi.spyOn(CareerOpenInputNameDialog, 'show').mockResolvedValue('小明')
  const heard = vi.fn()
  onTestFinished(G.eventBus.on(HomeCareerEBModel, heard))
  const real = fetch
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    // `PlayerCreated` still reaches the service, then the network counts as gone, and further
    // requests fail without reaching it.
    const answer = NetStateTool.isOffline ? undefined : await real(url, init)
    if (answer && !String(url).endsWith('/PlayerCreated')) return answer
    NetStateTool.currentState = 'none'
    throw new TypeError('the connection broke')
  })
  await expect(new RequestTool().user.createPlayerLife(1)).rejects.toBeInstanceOf(UnsureError)
  expect(heard).not.toHaveBeenCalled()
  // Nothing calls `createPlayerLife` again: the network's return alone has to bring the event,
  // once, and the updated user.
  NetStateTool.currentState = 'wifi'
  await vi.waitFor(() =>
    expect([heard.mock.calls.length, CacheUserTool.user?.isBtbPlayer]).toEqual([1, true]),
  )
})
