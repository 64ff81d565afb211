/*
 * Tests the share menu from the link that leaves the app to what the user is told afterwards. Many
 * cases tap an entry by its label on a bare ShareMenuViewState and look at what reached a fake
 * host, so no sheet has to be drawn. Others read the list of entries, or call the link function or
 * ShareTool directly. The signed-in user is shared state, set before each test and cleared after
 * it.
 */
import { fakeHost } from '@test/fake_host'
import { fakeScreens } from '@test/fake_screens'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ReModel } from '@/models/account/report_models'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { toastOverlay } from '@/platform/overlay'
import { RequestURLCached } from '@/request/request_url_cached'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { G } from '@/utils/g'
import { ShareContentType, ShareTool } from '@/utils/host/share_tool'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { handlingShareUrl } from './share_link'
import { ShareMenuViewState } from './share_menu_state'
import { ShareMenuDisplayStatus, type ShareMenuOptions } from './share_options'

/**
 * Labels must match exactly, so renaming an entry breaks the tests that tap it. A label missing
 * from the list gives undefined, and the promise rejects.
 */
function tap(name: string, options: ShareMenuOptions): Promise<void> {
  const state = new ShareMenuViewState(options)
  const [entry] = state.shareList.filter((each) => each.name === name)
  return state.onTapShare(entry)
}

// This id is where the shareid=9 in the expected links comes from.
beforeEach(() => {
  RequestURLCached.apiConfig.checkProtocol = 1
  CacheUserTool.user = UserDataModel.of({ id: '9' })
})
afterEach(() => {
  CacheUserTool.user = undefined
})

// In order: ver goes before the hash while the other parameters go behind it; each token is
// replaced, not just the first; a former sharer's id 7 gives way to 9 and leaves its ampersand
// behind; an existing ver=3 stays, and a token after the hash is replaced too.
test.each([
  ['https://k/a#/x?id=5', 'https://k/a?ver=1#/x?id=5&shareid=9&v=android'],
  ['https://k/a?token=A&id=5&token=B', 'https://k/a?kvlReplace=1&id=5&kvlReplace=1&shareid=9&v=android'],
  ['https://k/a?shareid=7&id=5', 'https://k/a?&id=5&shareid=9&v=android'],
  ['https://k/a?ver=3#/x?token=A', 'https://k/a?ver=3#/x?kvlReplace=1&shareid=9&v=android'],
])('%s leaves the app as %s', (url, shared) => {
  expect(handlingShareUrl({ url })).toBe(shared)
})

test('without a link a page shares the download page, a picture nothing', () => {
  expect(handlingShareUrl({})).toContain('#/pages/DownloadAPP/downloadAPP')
  expect(handlingShareUrl({ shareType: ShareContentType.image })).toBe('')
})

// The second call comes before the first sheet is up. Waiting for the view's module gives a late
// second sheet the chance to show before the names are compared.
test('two quick taps open one sheet', async () => {
  const screens = fakeScreens('/index')
  G.showShareMenu()
  G.showShareMenu()
  await vi.waitUntil(() => screens.names().length > 1)
  await import('./share_menu_view')
  expect(screens.names()).toEqual(['/index', 'sheet'])
})

// The flag alone isn't enough: an empty report has no liveRoomID and drops the entry. The last
// case sets no save flag and gets 下载 from its shareSource.
test("the chat room's entries need a room, and a poster can always be saved", () => {
  const menuDisplayStatus = ShareMenuDisplayStatus.of({ showReportChatRoom: true })
  const names = (options: ShareMenuOptions) =>
    new ShareMenuViewState({ menuDisplayStatus, ...options }).shareList.map(({ name }) => name)
  expect(names({ report: ReModel.of({ liveRoomID: 'r' }) })).toContain('举报聊天室')
  expect(names({ report: new ReModel() })).not.toContain('举报聊天室')
  expect(names({ shareSource: 'QrCodeDetail' })).toContain('下载')
})

// Columns are the state the host answers, the toast and the number of events reported.
test.each([
  ['success', '分享成功', 1],
  ['cancel', '分享取消', 0],
  ['fail', '分享失败：未安装微信', 0],
])('the SDK says %s: the caller and the user are told', async (state, message, events) => {
  // The error text comes with every state, so the first two rows also prove that it is shown for a
  // failure only.
  const host = fakeHost('ios', { share: () => ({ state, error: '：未安装微信' }) })
  const report = vi.spyOn(UserActivityEventUtil, 'userActivityEvent').mockImplementation(() => {})
  const callback = vi.fn()
  const userShareEvent = new UserShareEventModel(6, 1, { paramID: 5 })
  // 朋友圈 stands for platform code 4, which has to turn up as sharePlatform. The raw character in
  // the link must arrive escaped, and the token must be gone.
  await tap('朋友圈', { url: 'https://k/球?token=A', title: '决赛', callback, userShareEvent })

  expect(host.sent('share')).toMatchObject([
    {
      target: 'wechatTimeline',
      type: 3,
      title: '决赛',
      url: 'https://k/%E7%90%83?kvlReplace=1&shareid=9&v=ios',
    },
  ])
  // The caller is told exactly once, whatever the state.
  expect([callback.mock.calls, toastOverlay.value?.message]).toEqual([[[state]], message])
  expect(report.mock.calls).toEqual(Array(events).fill([6, '5', { sharePlatform: 4, shareType: 1 }]))
})

// The title is given on purpose: it must reach the host as an empty string.
test('on iOS a picture goes without words', async () => {
  const host = fakeHost('ios')
  await tap('微信', { title: '决赛', imagePath: '/tmp/a.png', shareType: ShareContentType.image })
  expect(host.sent('share')).toMatchObject([{ title: '', text: '', images: ['/tmp/a.png'] }])
})

// The address already has a query, so the style is joined with an ampersand. 微信 on the same host
// keeps its address unchanged, which ties the small size to QQ's targets.
test('QQ gets an escaped thumbnail, and on iOS a small one', async () => {
  const android = fakeHost('android')
  await new ShareTool({ imageUrl: 'https://k/队.png' }).toQQ()
  expect(android.sent('share')).toMatchObject([{ imageUrl: 'https://k/%E9%98%9F.png' }])
  const host = fakeHost('ios')
  await tap('QQ空间', { imageUrl: 'https://k/队.png?v=1' })
  await tap('微信', { imageUrl: 'https://k/a.png' })
  expect(host.sent('share')).toMatchObject([
    { images: ['https://k/%E9%98%9F.png?v=1&x-oss-process=style/t_1000_1000'] },
    { images: ['https://k/a.png'] },
  ])
})

// The first list also pins the order. The slice skips the four app targets and shows that 总汇海报
// follows the link entry.
test('the poster entry is named after what is shared, and only competitions have a season', () => {
  const names = (options: ShareMenuOptions) =>
    new ShareMenuViewState(options).shareList.map(({ name }) => name)
  expect(names({})).toEqual(['QQ', 'QQ空间', '微信', '朋友圈', '二维码', '复制链接', '系统分享'])
  expect(names({ shareSource: 'TeamDetail' })).toContain('海报')
  const menuDisplayStatus = ShareMenuDisplayStatus.of({ showSummaryPoster: true })
  expect(names({ shareSource: 'CompetitionDetail', menuDisplayStatus }).slice(4, 7)).toEqual([
    '二维码',
    '复制链接',
    '总汇海报',
  ])
})

test('nothing is shared when the user would rather not leave the app', async () => {
  const host = fakeHost('android')
  const screens = fakeScreens('/index')
  // Not awaited yet, because the tap hangs on the dialog. Popping that without an answer counts as
  // a no, and only then can the promise settle.
  const sharing = tap('QQ', { url: 'https://k/' })
  await expect.poll(screens.names).toContain('dialog')
  G.pop()
  await sharing
  expect(host.sent('share')).toEqual([])
})

// One value comes in escaped and one raw. A second escape would turn %E8 into %25E8.
test('a copied link is escaped once', async () => {
  const writeText = vi.fn()
  vi.stubGlobal('navigator', { clipboard: { writeText } })
  await tap('复制链接', { url: 'https://k/?a=%E8%B5%9B&b=赛' })
  vi.unstubAllGlobals()
  expect(writeText).toHaveBeenCalledWith(expect.stringContaining('?a=%E8%B5%9B&b=%E8%B5%9B&'))
})

// The host answers normally but with isSuccess false, so this covers a refusal that doesn't throw.
// For the copy no clipboard is stubbed.
test('a save or a copy that fails is not called a success', async () => {
  const granted = () => 'granted'
  fakeHost('android', { permissionStatus: granted, saveFileToGallery: () => ({ isSuccess: false }) })
  const callback = vi.fn()
  await tap('下载', { shareSource: 'QrCodeDetail', imagePath: '/tmp/a.png', callback })
  expect([callback.mock.calls, toastOverlay.value?.message]).toEqual([[['fail']], '图片保存失败'])
  await tap('复制链接', { url: 'https://k/' })
  expect(toastOverlay.value?.message).toBe('复制链接失败')
})

test('a share works also while a download of the same sheet is still being asked for', async () => {
  const host = fakeHost('ios')
  // This promise never settles and keeps the download running for the whole test. If entries
  // blocked one another, the second tap would not reach the host.
  vi.spyOn(DownloadToolBusiness, 'checkVideoReDownload').mockReturnValue(new Promise(() => {}))
  const menuDisplayStatus = ShareMenuDisplayStatus.of({ showDownload: true })
  const sheet = new ShareMenuViewState({ url: 'https://k/', videoUrl: 'https://k/a.mp4', menuDisplayStatus })
  const entryOf = (label: string) => sheet.shareList.filter(({ name }) => name === label)[0]
  void sheet.onTapShare(entryOf('保存到本地'))
  await sheet.onTapShare(entryOf('微信'))
  expect(host.sent('share')).toHaveLength(1)
})
