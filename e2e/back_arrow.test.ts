/*
 * Checks what the page's own arrow and the browser's Back each do when a page has something open
 * that could be closed first.
 */
import { test } from 'vitest'
import { useApp } from './support/app'
import { back, button } from './support/finders'

const app = useApp()

test('the arrow, like Back, first ends 编辑', async () => {
  const page = await app.screen('downloadHistory', { user: true })
  // Both ways must end the editing and leave the page open, shown by 编辑 coming back.
  for (const goBack of [() => page.goBack(), () => back(page)]) {
    await button(page, '编辑').tap()
    await button(page, '取消').waitFor()
    await goBack()
    await button(page, '编辑').waitFor()
  }
  await back(page)
  await button(page, '编辑').waitFor({ state: 'detached' })
})

test('an open emoji panel holds Back, but not the arrow', async () => {
  const page = await app.screen('publish')
  // A button inside the panel, so its presence tells whether the panel is open.
  const emoji = button(page, '点赞')
  await button(page, '表情').tap()
  await emoji.waitFor()
  await page.goBack()
  await emoji.waitFor({ state: 'detached' })
  await button(page, '表情').tap()
  await emoji.waitFor()
  await back(page)
  await button(page, '表情').waitFor({ state: 'detached' })
})
