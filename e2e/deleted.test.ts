/*
 * Deletes a user's own clip from where it plays and checks that the list beneath has one card
 * fewer. Cards are counted by title before and after, so the check also holds when several clips
 * share that title.
 */
import { expect, test } from 'vitest'
import { shot, useApp } from './support/app'
import { button } from './support/finders'

const app = useApp()

test('the own clip that is deleted where it plays is gone from the list below', async () => {
  const { shortVideos } = (
    await (await fetch(`${app.origin()}/sandbox/showcase`, { method: 'POST', body: '{}' })).json()
  ).data
  // Signs in as the clip's author, as the test needs the delete entry for an own clip.
  const page = await app.open({ user: shortVideos.first.user.id })
  await page.getByRole('tab', { name: '小视频' }).tap()
  const title = shortVideos.first.title
  const cards = page.getByRole('article').filter({ has: button(page, title) })
  await cards.first().waitFor()
  const before = await cards.count()
  await button(cards.first(), title).tap()
  await button(page, '更多').tap()
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await expect.poll(() => cards.count()).toBe(before - 1)
  await shot(page, 'clips')
})
