/*
 * Drives a mounted reply list against the local service, with the global `fetch` mocked to fail
 * for the first load and again for the refresh.
 */
import { startLocalService } from '@test/local_service'
import { expect, it, vi } from 'vitest'
import type { Json } from '@/platform/model'
import { CommentPageRouter } from '@/routes/entity/page_routers'
import { CommenReplyListViewState } from './commen_reply_list_state'

it('recovers from a failed first load, pages to the end, and keeps its rows when a refresh fails', async () => {
  const { control } = await startLocalService()
  const args = CommentPageRouter.of((await control('showcase')).commentWithReplies as Json)
  const goOffline = () => vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  const offline = goOffline()
  const state = new CommenReplyListViewState({ args }).mount()
  const { replies } = state
  await vi.waitUntil(() => replies.phase === 'failed')
  // The mock has to go before the reload, or that request would fail as well.
  offline.mockRestore()

  await replies.reload()
  // The reload brings the first page and these calls the later ones, until `noMore` tells that the
  // list has ended.
  for (const _ of [2, 3, 4]) await replies.loadMore()
  expect([state.comment?.answerCount, replies.items.length, replies.controller.footerStatus]).toEqual([
    25,
    25,
    'noMore',
  ])
  goOffline()
  await replies.refresh()
  expect(replies.items).toHaveLength(25)
})
