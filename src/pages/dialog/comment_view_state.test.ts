/*
 * Tests the comments state against a local service, without drawing the sheet, and then the
 * opening of the dialogs on fake screens. The shared open() signs a user in, mounts the state and
 * waits for the first page, so each test that uses it starts from a settled list. The shared
 * comment count is read from Relations, where the state writes it.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { expect, it, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { loadingOverlay, toastOverlay } from '@/platform/overlay'
import { Relations } from '@/provider/relations'
// So that a busy machine has loaded the views before the taps.
import './comment_report_body'
import './comment_view_body'
import { CommentReportViewDialog } from './comment_report_view_dialog'
import { CommentViewDialog } from './comment_view_dialog'
import { CommentViewDialogState, type CommentViewProps } from './comment_view_state'

async function open(props: CommentViewProps = {}) {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn'))
  const state = new CommentViewDialogState({ contentID: '200001', publishDate: 'then', ...props }).mount()
  // Waiting for the first page keeps a later pullUp from running into the initial load.
  await vi.waitUntil(() => state.list.phase !== 'loading')
  const pullUp = async () => state.list.loadMore()
  return { state, pullUp }
}

it('pages to the end, and only ever raises the count', async () => {
  const { state, pullUp } = await open({ commentCount: 15 })
  const count = () => Provider.of(Relations).get({ type: 'comments', id: '200001' }).count
  // Ten loaded comments don't exceed the 15 the opener knew of, so nothing has been written to
  // Relations yet; the second page makes 20 and does raise it.
  expect([state.list.items.length, count(), loadingOverlay.value]).toEqual([10, undefined, false])
  await pullUp()
  expect(count()).toBe(20)
  for (const _ of [3, 4]) await pullUp()
  expect([state.list.items.length, state.list.controller.footerStatus]).toEqual([24, 'noMore'])
  await state.list.refresh()
  expect([state.list.items.length, state.list.controller.footerStatus]).toEqual([10, 'idle'])
  // The refresh leaves ten items, fewer than the 24 already known, and the count must not drop to
  // that.
  expect(count()).toBe(24)
})

it('lets a refresh overtake a page that is on its way', async () => {
  const { state, pullUp } = await open()
  // Not awaited, so that the refresh starts while this page is still being fetched.
  void pullUp()
  await state.list.refresh()
  await pullUp()
  const times = state.list.items.map((comment) => comment.postdate)
  // The set catches a comment listed twice, and the reversed sort catches a late page that landed
  // out of order.
  expect(times).toEqual([...new Set(times)].sort().reverse())
  expect(times).toHaveLength(20)
})

it('posts once for two taps, and keeps what was refused or typed meanwhile', async () => {
  const { state } = await open({ contentID: 'new', commentCount: 30 })
  state.input.setText('  ')
  await state.send()
  expect([state.input.text, toastOverlay.value?.message]).toEqual(['  ', '评论内容不能为空'])

  state.input.setText('好球')
  // Both calls start before either is awaited, and the next line changes the text while the post
  // is under way.
  const taps = Promise.all([state.send(), state.send()])
  state.input.setText('再来一个')
  await taps
  await state.list.refresh()
  expect(state.list.items.map((comment) => comment.content)).toEqual(['好球'])
  expect(state.input.text).toBe('再来一个')
  // The list holds a single comment, which can't raise a count of 30 by its length, so 31 has to
  // come from the posting itself, counted once for two taps.
  expect(Provider.of(Relations).get({ type: 'comments', id: 'new' }).count).toBe(31)
})

it('two quick taps open one list of comments, and ask once for the reason of a report', async () => {
  const screens = fakeScreens('/index')
  for (const open of [() => CommentViewDialog.show({}), () => CommentReportViewDialog.show()]) {
    const shown = screens.names().length
    void open()
    // Had it opened one too, it would wait for that to be closed.
    await open()
    // The first call may still be opening when the second has returned, so this waits for the
    // stack of screens to grow.
    await vi.waitUntil(() => screens.names().length > shown)
  }
  expect(screens.names()).toEqual(['/index', 'sheet', 'dialog'])
})
