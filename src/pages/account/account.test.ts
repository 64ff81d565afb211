/*
 * Runs the account and login states against a local service or canned replies and checks the
 * toasts, the stored record and the signed-in user. openEditor prepares the profile tests: it
 * signs a user in, mounts the editor and returns handles to both sides. Those tests then edit,
 * save and compare. CacheUserTool.user and the toast are shared state, so a test that needs nobody
 * signed in clears the user first.
 */
import { startLocalService } from '@test/local_service'
import { answer } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { RegisterState } from '@/pages/login/entry/register_state'
import { InputPhoneViewState } from '@/pages/login/password/password_states'
import { RegisterLoginView } from '@/pages/login/register_login_view'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ShareSdk } from '@/platform/system'
import { UserModelNoti } from '@/provider/user_model_noti'
import { FileTool } from '@/utils/files/file_tool'
import { UserDestryState } from './profile/user_destry_state'
import { UserDetailsState } from './profile/user_details_state'

const toasted = () => toastOverlay.value?.message

/**
 * Returns without waiting for the profile, so a test can act in that gap or await loaded. stored
 * is the service's own record, which shows what was really saved.
 */
async function openEditor(id = '1001') {
  const service = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', { id }))
  const state = new UserDetailsState({}).mount()
  const loaded = () => expect.poll(() => state.profile.phase).toBe('ready')
  return { ...service, state, loaded, stored: service.world.users.require(id) }
}

test('the profile is not saved before it has loaded', async () => {
  const { state, loaded } = await openEditor()
  await state.saveUserDetail()
  expect(toasted()).toBe('资料尚未加载，无法保存')
  // Waits for the load so that its request does not run on into the next test.
  await loaded()
})

test('whoever has no nickname needs none to save a birthday, but blanks are no nickname', async () => {
  const { state, loaded, stored } = await openEditor()
  await loaded()
  // An ordinary space plus an ideographic one: a name of blanks only is refused and the stored
  // name stays.
  state.edit({ nickName: ' \u3000' })
  await state.saveUserDetail()
  expect([toasted(), stored.nickName]).toEqual(['请输入昵称', '追风的阿杰'])
  // An empty name is another case: it is saved as it is.
  state.edit({ nickName: '', birthday: '1990-05-06' })
  await state.saveUserDetail()
  expect([toasted(), stored.nickName, stored.details.birthday]).toEqual(['保存成功', '', '1990-05-06'])
})

test('whoever leaves while their picture is uploaded saves nothing', async () => {
  const { state, loaded, stored } = await openEditor()
  await loaded()
  state.edit({ nickName: '改了名' })
  state.chooseAvatar({ path: '/own.jpg', isLocal: true })
  // Unmounting inside the upload puts the departure between the upload and the save, where the
  // state has to notice it.
  vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async () => {
    state.unmount()
    return 'https://oss/own.jpg'
  })
  await state.saveUserDetail()
  expect(stored.nickName).not.toBe('改了名')
})

test('a profile that arrives after a sign-out signs nobody in', async () => {
  const answered = new Promise<void>((done) => {
    // Kept before the stub goes in, or the stub would call itself.
    const realFetch = fetch
    vi.stubGlobal('fetch', (...request: Parameters<typeof fetch>) =>
      realFetch(...request).finally(() => String(request[0]).endsWith('/UserInfo') && done()),
    )
  })
  // Opened only after fetch is stubbed, so that the request for the profile is caught.
  const { loaded } = await openEditor()
  const own = CacheUserTool.user
  await answered
  expect(CacheUserTool.user).toBe(own)
  // The answer is in but not yet applied; clearing the user here makes the load finish for someone
  // who has signed out.
  CacheUserTool.user = undefined
  await loaded()
  expect(CacheUserTool.user).toBeUndefined()
})

test('a failed upload saves nothing; the next save uploads again and keeps a new binding', async () => {
  const { state, loaded, stored } = await openEditor()
  await loaded()
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockResolvedValueOnce(undefined)
  state.edit({ nickName: '新名字' })
  state.chooseAvatar({ path: '/tmp/me.jpg', isLocal: true })
  await state.saveUserDetail()
  expect([toasted(), stored.nickName]).toEqual(['保存失败，头像处理错误', '追风的阿杰'])

  // Changes the signed-in user while the editor is open. The save must keep this number rather
  // than write back the older user.
  Object.assign(CacheUserTool.user ?? {}, { phoneNo: '13700001111' })
  upload.mockResolvedValueOnce('https://files.test/me.jpg')
  await state.saveUserDetail()
  expect(upload).toHaveBeenLastCalledWith('/tmp/me.jpg', 'UserAvatar/1001.jpg')
  expect(stored.photo).toMatch(/me\.jpg\?v=[\da-f]{32}$/)
  expect(CacheUserTool.user).toMatchObject({ nickName: '新名字', phoneNo: '13700001111' })
})

test('edits outlast a session that ends, but go to nobody else', async () => {
  const { state, loaded, control } = await openEditor()
  await loaded()
  const noti = Provider.of(UserModelNoti)
  const { user } = noti
  state.edit({ nickName: '新名字' })
  noti.logout({ accelerate: false })
  expect(state.user).toBeUndefined()
  noti.user = user
  await loaded()
  // The same user is back, so the unsaved edit is laid over the profile again.
  expect(state.user?.nickName).toBe('新名字')

  // A different id: the edit is dropped and the second user's own name shows.
  noti.user = UserDataModel.fromJson(await control('signIn', { id: '1002' }))
  await loaded()
  expect(state.user).toMatchObject({ id: '1002', nickName: '小鹿看球' })
})

test('WeChat is not bound when it is missing, belongs to another user or never answers', async () => {
  const { state, loaded, control } = await openEditor()
  await loaded()
  vi.spyOn(ShareSdk, 'cancelAuth').mockResolvedValue(undefined)
  const sdk = vi.spyOn(ShareSdk, 'getUserInfo')
  sdk.mockResolvedValueOnce({ state: 'fail', error: { error: 'WechatClientNotExistException' } })
  await state.openWechat()
  expect(toasted()).toBe('请先安装微信客户端！')

  const dbInfo = JSON.stringify(await control('providerGrant', { openid: 'wx-0' }))
  sdk.mockResolvedValueOnce({ state: 'success', user: { dbInfo } })
  await state.openWechat()
  expect([toasted(), state.hasWechat]).toEqual(['该微信已绑定其他账号', false])

  // This promise never settles, so the call below is not awaited; saving must still go through
  // while it hangs.
  sdk.mockReturnValueOnce(new Promise(() => {}))
  void state.openWechat()
  await state.saveUserDetail()
  expect(toasted()).toBe('保存成功')
})

test('a refused deletion leaves the user signed in', async () => {
  await (await openEditor('1003')).loaded()
  await new UserDestryState({}).mount().apply()
  expect(toasted()).toContain('不能注销')
  expect(CacheUserTool.user?.id).toBe('1003')
})

test('a refused registration says why', async () => {
  CacheUserTool.user = undefined
  await startLocalService()
  const state = new RegisterState({}).mount()
  state.change({ phone: '13800000001', code: '1' })
  await state.onRegister()
  expect(toasted()).toBe('该手机号已注册')
})

// The first reply says that the number has no account. The second has an empty body, so no verdict
// can be read and the failure toast shows.
test.each([
  [{ code: 200, data: false }, '手机号尚未注册账号'],
  [new Response(''), '校验失败，请稍后重试'],
])('the check of a number is answered with %o', async (reply, toast) => {
  answer(reply)
  const state = new InputPhoneViewState({}).mount()
  state.onPhoneNumberChange('13900000000')
  state.onVerifySuccess()
  await state.onNextButtonClick()
  expect(toasted()).toBe(toast)
})

// Among these rows 1001 has its own text; 1005 and a missing code share the general one.
test.each([
  [1001, '用户取消了授权请求'],
  [1005, '授权失败~'],
  [undefined, '授权失败~'],
])('Apple reports %s', async (code, toast) => {
  await RegisterLoginView.appleIDLogin({ code })
  expect(toasted()).toBe(toast)
})
