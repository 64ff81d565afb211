/*
 * Checks the handover of a team against a local service: how a lookup changes the recipient, and
 * what a refused or broken transfer leaves behind. The last test covers the requests themselves,
 * which must tell an answer that got lost from a request that never arrived.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { TeamModel } from '@/models/team/team_model'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { UnsureError } from '@/platform/readable_error'
import { RequestTool } from '@/request/request_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { TeamListType } from './team_item_state'
import { TeamTranState } from './team_tran_state'

const toast = () => toastOverlay.value?.message
const team = (teamID = 20_001) => TeamModel.of({ teamID, sportType: 0 })
const cutTheLine = () => vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('no route'))

async function signIn(): Promise<void> {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
}

// User, network state and spies are shared by the whole module and would carry over into the next
// test.
afterEach(() => {
  CacheUserTool.user = undefined
  NetStateTool.currentState = 'wifi'
  vi.restoreAllMocks()
})

test('only a lookup changes who receives the team', async () => {
  await signIn()
  const state = new TeamTranState({ team: team() }).mount()
  const lookUp = async (input: string) => {
    // Without this, a lookup that shows no toast would report the one before it.
    toastOverlay.cancel()
    state.setInput(input)
    await state.lookUp()
    return [toast(), state.recipient?.userID]
  }
  expect(await lookUp('')).toEqual(['请输入用户名或手机号', undefined])
  expect(await lookUp('13800000002')).toEqual([undefined, '1002'])
  // Naming oneself is refused and keeps the earlier recipient, whereas an unknown name clears it.
  expect(await lookUp('13800000001')).toEqual(['不能移交给自己', '1002'])
  expect(await lookUp('nobody')).toEqual(['用户不存在', undefined])
})

test('a transfer that fails keeps the sheet as it was', async () => {
  await signIn()
  const state = new TeamTranState({ team: team(20_003) }).mount()
  state.setInput('13800000002')
  await state.lookUp()
  await state.transfer()
  expect(toast()).toBe('你不是该球队的管理员')
  // From here no answer comes at all, so the toast can't speak of a refusal. The recipient stays
  // for another try.
  cutTheLine()
  await state.transfer()
  const unsure = '未能确认是否成功，请先查看球队'
  expect([toast(), loadingOverlay.value, state.recipient?.userID]).toEqual([unsure, false, '1002'])
  // The line is still cut; the network state alone brings the other message.
  NetStateTool.currentState = 'none'
  await state.transfer()
  expect(toast()).toBe('当前无法连接到网络!')
})

test.each([
  ['playerWithdraw', TeamListType.joined],
  ['teamManagerQuit', TeamListType.managed],
  ['teamTransfer', TeamListType.managed],
] as const)(
  'a %s whose answer is lost counts, but one that never arrived does not',
  async (way, teamType) => {
    await signIn()
    const requests = new RequestTool().team
    // A team from the user's own list, so that the service can really carry out the deed.
    const [{ teamID, sportType }] = await requests.getMineTeam({ page: 1, teamType })
    const send = () => requests[way]({ sportType, teamID, heir: '1002' })
    // Kept before the spy replaces it, since `fetch` inside the mock would call the mock again.
    const real = fetch
    let arrives = false
    // `TeamDetail` gets through in both rounds. Any other request loses its answer, but with
    // `arrives` set the service has carried it out first.
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
      if (String(url).endsWith('TeamDetail')) return real(url, init)
      if (arrives) await real(url, init)
      throw new TypeError('the connection broke')
    })
    // Nothing has reached the service yet, so the outcome stays unsure. In the second round the
    // connection breaks just the same, but the deed is done and counts as a success.
    await expect(send()).rejects.toBeInstanceOf(UnsureError)
    arrives = true
    expect((await send()).ok).toBe(true)
  },
)
