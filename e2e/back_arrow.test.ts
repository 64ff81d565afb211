import { expect, test } from 'vitest'
import { useApp } from './support/app'
import { back, button } from './support/finders'

const app = useApp()

test.each([
  ['downloadHistory', '编辑', '取消'],
  ['publish', '表情', '点赞'],
])('on the page %s the arrow, like Back, first ends what %s began', async (stop, start, shown) => {
  const page = await app.screen(stop, { user: true })
  for (const goBack of [() => page.goBack(), () => back(page)]) {
    await button(page, start).tap()
    await button(page, shown).waitFor()
    await goBack()
    await button(page, shown).waitFor({ state: 'detached' })
  }
  expect(await button(page, start).count()).toBe(1)
  await back(page)
  await button(page, start).waitFor({ state: 'detached' })
})
