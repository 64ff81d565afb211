import type { Page } from 'playwright-core'
import { beforeAll, describe, test } from 'vitest'
import { useApp } from './support/app'
import { button } from './support/finders'
import { type HostPlatform, NativeHost } from './support/native_host'

const app = useApp()

// Each test goes on where the one before it has stopped.
describe.each<HostPlatform>(['android', 'ios'])('in a host for %s', (platform) => {
  let page: Page

  beforeAll(async () => {
    page = await app.phone({ firstRun: true, countdown: false, kept: true })
    await NativeHost.start(page, platform)
  })

  test('the first run', async () => {
    await page.goto('/')
    await page.getByLabel('我已认真阅读各项条款').check()
    await button(page, '同意').click()
    await button(page, '第5页').click()
    await button(page, '开启Korvel之旅>>').click()
    await button(page, '保存').click()
    await page.getByRole('navigation').waitFor()
  })

  test('signing in', async () => {
    await button(page, '我的').click()
    await button(page, /^点击登录/).click()
    await page.getByText('追风的阿杰').waitFor()
  })
})
