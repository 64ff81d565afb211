/*
 * Drives the state of the special page without drawing it, through four canned replies and three
 * scroll positions. What was shown before must survive each poor reply.
 */
import { answer, ok } from '@test/replies'
import { expect, test } from 'vitest'
import { DisDataModel } from '@/models/content/dis_data_model'
import { StyleUtil } from '@/utils/look/style_util'
import { SelSpelDetailState } from './sel_spel_detail_state'

const post = (contentID: string) => ({ displayType: 1011, displayDatas: [{ contentId: contentID }] })

test('the head and the posts outlast a page without a head, a failure and an empty refresh', async () => {
  const sent = answer(
    ok({ subject: { title: '五佳球' }, subjectItems: [post('a'), { displayType: 1011 }] }),
    ok({ subjectItems: 'unreadable' }),
    ok({ subjectItems: [post('b')] }),
    ok({ subjectItems: [] }),
  )
  const state = new SelSpelDetailState({ args: DisDataModel.of({ contentID: '3', fixedType: 1 }) }).mount()
  await expect.poll(() => state.groups.phase).toBe('ready')
  await state.groups.loadMore()
  await state.groups.loadMore()
  await state.groups.refresh()
  // The unreadable reply doesn't use up its page, so page 2 is asked for twice; the refresh goes
  // back to 1.
  expect(sent.map(({ body }) => body)).toEqual([1, 2, 2, 1].map((page) => ({ page, id: '3' })))
  // The two items are a and b: the group without displayDatas adds none, and the empty refresh
  // removes none.
  expect([state.subject?.title, state.groups.items.length]).toEqual(['五佳球', 2])

  // Half opaque at 250 units; a pull above the top stays at 0 and a long scroll at 1.
  const opacities = [-40, 250, 900].map((units) => {
    state.onScroll(StyleUtil.w(units))
    return state.barOpacity.value
  })
  expect(opacities).toEqual([0, 0.5, 1])
  state.unmount()
})
