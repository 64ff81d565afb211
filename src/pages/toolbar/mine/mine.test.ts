/*
 * Tests the personal page's state against a local service: what a pull reports when it fails, how
 * the user's assets follow the session, and what a user reload may write back. A table at the end
 * checks the storage text at its unit limits.
 */
import { startLocalService } from '@test/local_service'
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { MyAssetsModel } from '@/models/account/my_assets_model'
import { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { UserModelNoti } from '@/provider/user_model_noti'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { MyViewState } from './my_state'
import { usageText } from './my_storage_space_view'

test('a pull without a user asks to sign in, but says nothing over the news that network or session are gone', async () => {
  const { control } = await startLocalService()
  // beginRefresh comes before loadData because a load reports its outcome only while the
  // controller is refreshing. The pair returned shows that the pull has ended and which toast is
  // up.
  const pull = async () => {
    const state = new MyViewState({}).mount()
    state.refreshController.beginRefresh()
    await state.loadData()
    return [state.refreshController.isRefresh, toastOverlay.value?.message]
  }
  expect(await pull()).toEqual([false, '请先登录，再执行刷新操作'])
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  NetStateTool.currentState = 'none'
  const cut = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  expect(await pull()).toEqual([false, '当前无法连接到网络!'])
  cut.mockRestore()
  NetStateTool.currentState = 'wifi'
  CacheUserTool.user = UserDataModel.fromJson({ ...(await control('signIn')), accessToken: 'expired' })
  expect(await pull()).toEqual([false, '登录已失效，请重新登录！'])
})

test('whoever signs in, in whatever way, sees their own tickets, and nobody sees them afterwards', async () => {
  const { control } = await startLocalService()
  const page = new MyViewState({}).mount()
  Provider.of(UserModelNoti).user = UserDataModel.fromJson(await control('signIn'))
  await vi.waitFor(() => expect(page.assets).toBeDefined())
  // The check follows without an await, so the assets have to be cleared in the identity listener
  // itself and not after the next load.
  Provider.of(UserModelNoti).user = undefined
  expect(page.assets).toBeUndefined()
  page.unmount()
})

test('a reload keeps the session, and one that outlives a sign-out is dropped', async () => {
  const { control } = await startLocalService()
  // fansSum is set to 0 so that the 55 expected below can only have come from the service, while
  // the token must stay the same.
  CacheUserTool.user = UserDataModel.fromJson({ ...(await control('signIn')), fansSum: 0 })
  const { accessToken } = CacheUserTool.user
  expect(await G.reloadUser()).toMatchObject({ accessToken, fansSum: 55 })

  // The real fetch is kept, since the stub replaces the global one and still has to send the
  // request.
  const send = fetch
  vi.stubGlobal('fetch', (...call: Parameters<typeof fetch>) =>
    send(...call).finally(() => {
      // Runs when the request settles, before reloadUser gets the response, so the sign-out falls
      // in the middle of the reload.
      CacheUserTool.user = undefined
    }),
  )
  await G.reloadUser()
  expect(CacheUserTool.user).toBeUndefined()
})

test.each([
  [2 ** 21, 1.5 * 2 ** 20, '已用1.5G/2G'],
  [2 ** 21, 2 ** 20, '已用1G/2G'],
  [2 ** 31, 2 ** 20, '已用1024M/2T'],
  [2 ** 31, 2 ** 20 + 1, '已用1G/2T'],
  [0, 0, '已用0M/0G'],
])('storage of %i with %i used reads %s', (maxSpace, amount, text) => {
  expect(usageText(MyAssetsModel.fromJson({ maxSpace, usedSpace: [{ amount }] }))).toBe(text)
})
