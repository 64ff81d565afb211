/*
 * Checks the bulk follow of RecommendFollowViewState against mocked requests: what is sent and in
 * which order, and what the user is told. The helper mounts a state with three suggestions and
 * waits until all are selected, so each test starts from a full selection.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { FindFollowData } from '@/models/content/feed_models'
import { toastOverlay } from '@/platform/overlay'
import { Reply } from '@/request/reply'
import { RequestFind } from '@/request/request_find'
import { RequestMessage } from '@/request/request_message'
import { RecommendFollowViewState } from './recommend_follow_state'

// The spies sit on shared prototypes, so without this the replies and recorded calls of one test
// would reach the next.
afterEach(() => vi.restoreAllMocks())

/**
 * Only the id given as accepted is answered with 200; 'b' throws and others get 422. Without an
 * argument nothing succeeds.
 */
async function card(accepted?: string) {
  const targets = [9, 6, 7].map((type, at) => FindFollowData.of({ id: 'abc'[at], type }))
  vi.spyOn(RequestFind.prototype, 'getRecommendFollows').mockResolvedValue(targets)
  const send = vi.spyOn(RequestMessage.prototype, 'getUserFavoriteCreate').mockImplementation(async (id) => {
    if (id === 'b') throw new Error('lost')
    return new Reply({ code: id === accepted ? 200 : 422 })
  })
  const onFollowed = vi.fn()
  const state = new RecommendFollowViewState({ onFollowed }).mount()
  // The load selects what it brought, so a size of three shows that it has ended.
  await expect.poll(() => state.selection.size).toBe(3)
  // Joins the arguments of a call, so id 'a' with type 9 reads 'a9'.
  return { state, targets, onFollowed, sent: () => send.mock.calls.map((call) => call.join('')) }
}

test('the selected are followed once, in the order of selection, past those that fail, also after a load by itself', async () => {
  const { state, targets, onFollowed, sent } = await card('c')
  // Deselecting and later reselecting moves it to the end of the set: a, b, c becomes b, c and
  // then b, c, a.
  state.onSelected(targets[0])
  // Must leave the selection alone. If it selected all again, the next toggle would remove 'a' and
  // 'a9' would not be sent.
  await state.suggestions.refreshQuietly()
  state.onSelected(targets[0])
  // The second call begins while the first is running and must send nothing.
  await Promise.all([state.oneKeyFollow(), state.oneKeyFollow()])
  expect(sent()).toEqual(['b6', 'c7', 'a9'])
  expect(onFollowed).toHaveBeenCalledOnce()
})

test('nothing accepted, or nothing selected, is told', async () => {
  const { state, targets, onFollowed, sent } = await card()
  await state.oneKeyFollow()
  expect(toastOverlay.value?.message).toBe('一键关注处理失败')
  // The failed attempt kept the selection, so toggling each of the three empties it.
  for (const target of targets) state.onSelected(target)
  await state.oneKeyFollow()
  expect(toastOverlay.value?.message).toBe('至少选择一个进行关注')
  expect(sent()).toHaveLength(3)
  expect(onFollowed).not.toHaveBeenCalled()
})
