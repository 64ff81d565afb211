import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { EVERY_CALL, rewrite } from './support/endpoints'
import { back } from './support/finders'
import { longPress, quickTaps, restingBox } from './support/touch'

const app = useApp()

const sample = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

const HOSTILE = `<script>window.hacked = 1</script><img src="x" onerror="window.hacked = 1">
<svg onload="window.hacked = 1"></svg><iframe srcdoc="<script>top.hacked = 1</script>"></iframe>
<style>body { display: none }</style><link rel="stylesheet" href="/leak.css"><base href="https://evil.example/">
<meta http-equiv="refresh" content="0;url=https://evil.example/"><video src="/leak.mp4" autoplay></video>
<form action="https://evil.example/"><input name="localName" autofocus onfocus="window.hacked = 1"></form>
<noscript><p title="</noscript><img src=x onerror=window.hacked=1>"></p></noscript>
<dialog open><div id="app" class="ellipsis" style="position:fixed;inset:0" onclick="window.hacked = 1">遮罩</div></dialog>
<a href=" javascript:window.hacked = 1">脚本</a><a href="intent://evil">唤起</a>${'<b>'.repeat(3000)}很深`

test('hostile HTML runs nothing, loads nothing and keeps only its text', async () => {
  const page = await app.gallery('rich_text')
  const leaks: string[] = []
  page.on('request', (request) => /leak|evil|\/x$/.test(request.url()) && leaks.push(request.url()))
  await page.getByLabel('source').fill(HOSTILE)
  const html = sample(page, 'html')
  for (const text of ['遮罩', '脚本', '很深']) await html.getByText(text).tap()

  const drawn = await html.locator(':scope > div > div *').evaluateAll((all) => ({
    tags: [...new Set(all.map((each) => each.localName))].sort(),
    attributes: all.flatMap((each) => each.getAttributeNames()),
  }))
  expect(drawn).toEqual({ tags: ['b', 'div'], attributes: [] })
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)
  expect(leaks).toEqual([])
})

test('a text is shown to its last line in a window that gets wider', async () => {
  const page = await app.screen('userDetails', { user: true, width: 320, height: 568 })
  const signature = page.getByPlaceholder('快来添加你的个性签名~')
  await signature.fill('周末在运河边踢球'.repeat(8))
  await page.setViewportSize({ width: 430, height: 932 })
  const hidden = () => signature.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)
  await expect.poll(hidden).toBe(0)
})

test('a wide table scrolls with its numbers whole, and endless spans do not freeze the page', async () => {
  const page = await app.gallery('rich_text', { width: 320 })
  const source = page.getByLabel('source')
  await source.fill(`<table><tr><td>1<tr>${'<td>108'.repeat(15)}<td>最后</table>`)
  const cell = (name: string) => sample(page, 'html').getByRole('cell', { name, exact: true }).first()
  expect((await restingBox(cell('108'))).height).toBeCloseTo((await restingBox(cell('1'))).height, 0)
  await cell('最后').scrollIntoViewIfNeeded()
  expect((await restingBox(cell('最后'))).centre[0]).toBeLessThan(320)

  await source.fill(`<table>${`<tr>${'<td colspan=1000 rowspan=65534>x'.repeat(30)}`.repeat(30)}</table>表后`)
  await sample(page, 'html').getByText('表后').waitFor()
})

test.each(['android', 'ios'])('on %s a link leaves the app only when the user allows it', async (host) => {
  const page = await app.phone()
  await page.context().route('https://example.org/**', (route) => route.fulfill({ body: 'outside' }))
  await page.goto(`/gallery.html?host=${host}#rich_text`)
  await page.getByRole('link', { name: '报名页' }).tap()
  await page.getByRole('button', { name: '取消' }).tap()
  await page.getByText('即将离开Korvel').waitFor({ state: 'detached' })
  expect(page.context().pages()).toHaveLength(1)

  await page.getByRole('link', { name: '报名页' }).tap()
  const [outside] = await Promise.all([page.waitForEvent('popup'), page.getByText('允许').tap()])
  await outside.waitForURL('https://example.org/join')
})

test('in an article emoji are pictures, a picture opens the viewer, and an address is left for a tab of its own', async () => {
  const page = await app.gallery('rich_text')
  const html = sample(page, 'html')
  await html.getByAltText('[踢球]').waitFor()
  await html.getByRole('button', { name: '查看图片' }).first().tap()
  await page.getByAltText('第1张图片').waitFor()
  await back(page)
  await html.getByRole('link', { name: 'https://example.org/rules#/a' }).tap()
  const link = page.getByRole('link', { name: '在新标签页中打开' })
  expect(await link.getAttribute('href')).toMatch('https://example.org/rules?')
})

test.each([320, 375, 430])('at %i a long text ends in its control and unfolds', async (width) => {
  const page = await app.gallery('limit_text', { width })
  for (const name of ['fits', 'exactly fits', 'empty']) {
    expect(await sample(page, name).getByRole('button').count()).toBe(0)
  }
  const long = sample(page, 'long')
  const text = long.getByText('江湾业余')
  const control = await restingBox(long.getByRole('button', { name: '展开' }))
  const shrunk = await restingBox(text)
  expect(shrunk.height).toBeCloseTo(control.height * 2, 0)
  expect(control.y + control.height).toBeCloseTo(shrunk.y + shrunk.height, 0)
  const firstLine = await text.evaluate((node) => {
    const range = new Range()
    range.selectNode([...node.childNodes].find((child) => child instanceof Text) ?? node)
    return range.getClientRects()[0].right
  })
  expect(firstLine, 'the control shortens only the last line').toBeGreaterThan(control.x)
  await shot(page, `limit-text-${width}`)

  await long.getByRole('button', { name: '展开' }).tap()
  const report = await page.getByText(/多了\d+行/).innerText()
  await long.getByRole('button', { name: '收起' }).waitFor()
  expect(report).toBe(`多了${Math.round((await restingBox(text)).height / control.height) - 2}行`)
  await shot(page, `limit-text-open-${width}`)

  await sample(page, 'endless').getByRole('button').tap()
  await page.getByText('多了97行').waitFor()
})

test('a form row cuts and filters what is typed, but not pinyin that is still being spelt', async () => {
  const page = await app.gallery('cus_text_field_row_view')
  await page.getByLabel('电话').pressSequentially('1a3-8')
  await page.getByLabel('简称').tap()
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text: 'jiangwan', selectionStart: 8, selectionEnd: 8 })
  expect(await page.getByLabel('简称').inputValue()).toBe('jiangwan')
  await keyboard.send('Input.insertText', { text: '江湾👨‍👩‍👧联队' })
  const typed = page.getByText('{"电话":"138","简称":"江湾👨‍👩‍👧联"}')
  await typed.waitFor()
  // A full field takes no more, and loses nothing at its end.
  await page.keyboard.press('Home')
  await page.keyboard.type('新')
  expect(await page.getByLabel('简称').inputValue()).toBe('江湾👨‍👩‍👧联')
  await typed.waitFor()

  const intro = page.getByPlaceholder('请输入简介')
  const empty = await restingBox(intro)
  await intro.fill('很长的简介'.repeat(50))
  expect((await restingBox(intro)).height / empty.height).toBeCloseTo(2, 0)
  await page.getByText('请选择').tap()
  await page.getByText('打开选择器').waitFor()
})

test('a long press opens the menu beside its anchor; a tap does not', async () => {
  const page = await app.gallery('popup_menu', { width: 320, height: 568 })
  const menu = page.getByRole('menu')
  const top = await restingBox(page.getByText('左上的评论'))
  await longPress(page, top.centre, menu)
  const below = await restingBox(menu)
  await shot(page, 'menu-below')
  expect(below.y).toBeGreaterThan(top.y)
  expect(below.x).toBeCloseTo(8.5, 0)
  await page.getByRole('button', { name: '回复' }).tap()
  await page.getByText('已回复').waitFor()
  await menu.waitFor({ state: 'detached' })

  const bottom = await restingBox(page.getByText('右下的评论'))
  await longPress(page, bottom.centre, menu)
  const above = await restingBox(menu)
  await shot(page, 'menu-above')
  expect(above.y + above.height).toBeLessThan(bottom.y)
  await quickTaps(page, top.centre, 1)
  await menu.waitFor({ state: 'detached' })
  expect(await page.getByText('打开评论').count()).toBe(0)

  await quickTaps(page, bottom.centre, 1)
  await page.getByText('打开评论').waitFor()
  expect(await menu.count()).toBe(0)
})

test.each([
  ['matchDetails:posts', /\d:\d/],
  ['matchDetails:data', /\d胜/],
])('teams named in Hebrew leave the figures beside them as they are: %s', async (id, figures) => {
  const page = await app.phone()
  const named = (json: string) =>
    json.replace(/"(home|away|)(TeamName)":"[^"]+"/gi, (_, side, key) => {
      return `"${side}${key}":"${side === 'away' ? 'מכבי יפו' : 'הפועל חיפה'}"`
    })
  await rewrite(page, EVERY_CALL, (reply) => {
    reply.data = JSON.parse(named(JSON.stringify(reply.data)))
  })
  await openStop(page, id)
  const line = page.locator('p', { hasText: /[א-ת]/ }).filter({ hasText: figures }).first()
  /** Its letters as they are read, from left to right but for the names. */
  const seen = await line.evaluate((element) => {
    const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
    const letters: { letter: string; left: number }[] = []
    for (let node = texts.nextNode(); node; node = texts.nextNode()) {
      for (const [at, letter] of [...(node as Text).data].entries()) {
        const range = new Range()
        range.setStart(node, at)
        range.setEnd(node, at + 1)
        letters.push({ letter, left: range.getBoundingClientRect().left })
      }
    }
    return letters.sort((a, b) => a.left - b.left).map(({ letter }) => letter)
  })
  const reversed = (name: string) => [...name].reverse().join('')
  const read = seen.join('').replace(/[א-ת][א-ת ]*[א-ת]/g, reversed)
  const plain = (text: string) => text.replace(/[\u2068\u2069]/g, '')
  expect(plain(read)).toBe(plain((await line.textContent()) ?? ''))
})
