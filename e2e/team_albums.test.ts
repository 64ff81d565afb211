/*
 * Takes a team's photo albums through their screens by touch, with toasts, headings and photo
 * counts as the evidence. The first test is one long story on one phone: each stage works on what
 * the stage before left, so the stages can't change places. The second looks at long albums, once
 * in the viewer and once with a reply blown up to 2,000 photos. Both find the pictures through
 * `photos`, which sees only the buttons that are in the document at that moment.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openStop, shot, useApp } from './support/app'
import { closed } from './support/dialogs'
import { fail, rewrite } from './support/endpoints'
import { back, button, heading, scrollTo } from './support/finders'
import { pickPhotos } from './support/picker'
import { toast, toasts } from './support/toasts'
import { drag } from './support/touch'

const app = useApp()
const photos = (page: Page) => button(page, /^第\d+张照片$/)

test('an album from its creation over uploads and a selection to its deletion', async () => {
  const page = await app.screen('teamAlbum', { user: true })
  await button(page, '新建相册').tap()
  await button(page, '完成').tap()
  await toast(page, '请选择相册封面')
  await button(page, '上传封面').tap()
  await pickPhotos(page)
  // Types 25 characters, of which the heading awaited below has 20, so the name is cut at that
  // length.
  await page.getByPlaceholder('填写相册名称').fill('一'.repeat(25))
  await button(page, '权限').tap()
  await page.getByRole('option', { name: '队内可见' }).tap()
  await button(page, '确定').tap()
  await closed(page)
  await shot(page, 'album-new')
  await button(page, '完成').tap()
  await heading(page, '一'.repeat(20)).waitFor()
  await page.getByText('还未上传过照片哦').waitFor()

  await button(page, '上传照片').tap()
  await button(page, '上传').tap()
  await toast(page, '请添加照片')
  await button(page, '添加图片').tap()
  await pickPhotos(page, 3)
  await heading(page, '1/3').waitFor()
  await button(page, '完成').tap()
  await button(page, '删除图片3').tap()
  // Chooses another album first and then the new one, whose name is nothing but 一. The last choice
  // counts: the photos are looked for in the new album below.
  for (const album of [/^更衣室/, /^一+/]) {
    await button(page, '上传到').tap()
    await button(page, album).tap()
    await heading(page, '选择相册').waitFor({ state: 'detached' })
  }
  await shot(page, 'album-upload')
  // The first attempt stores the pictures, and the second needn't.
  const mend = await fail(page, 'AlbumItemCreateList')
  await button(page, '上传').tap()
  await toast(page, '未能确认是否成功，请先查看相册')
  await mend()
  // After an attempt with an unknown outcome, the same button asks for a confirmation first, which
  // the first attempt did not. Three pictures were picked and one removed, so a count of 2 also
  // shows that the retry stored nothing twice.
  await button(page, '上传').tap()
  await button(page, '确定').tap()
  await toast(page, '上传成功')
  await expect.poll(() => photos(page).count()).toBe(2)

  await photos(page).first().tap()
  await page.getByText('1/2').waitFor()
  await back(page)
  // The photo has been opened once by now. The `\b` keeps a text that begins with 10 or 12 from
  // passing for 1.
  await expect.poll(() => photos(page).first().innerText()).toMatch(/^1\b/)

  // The press is held for 700 ms, which starts the selection instead of opening the viewer. The
  // held photo isn't selected by it, hence the 0, and the next plain tap makes it 1.
  await photos(page).first().click({ delay: 700 })
  await heading(page, '已选择(0)').waitFor()
  await photos(page).first().tap()
  await heading(page, '已选择(1)').waitFor()
  await shot(page, 'album-selection')
  await button(page, '下载').tap()
  await toast(page, '图片保存成功')
  await button(page, '全选').tap()
  await button(page, '删除').tap()
  await button(page, '确定').tap()
  await toast(page, '删除成功')
  await page.getByText('还未上传过照片哦').waitFor()

  await button(page, '编辑').tap()
  await page.getByRole('textbox').fill('夏训')
  await button(page, '保存').tap()
  await toast(page, '修改成功')
  await page.goBack()
  await heading(page, '夏训').waitFor()
  await page.goBack()
  await heading(page, '夏训').waitFor({ state: 'detached' })
  await button(page, /^夏训/).tap()
  await button(page, '编辑').tap()
  await button(page, '删除相册').tap()
  await button(page, '确定').tap()
  await button(page, '新建相册').waitFor()
  await expect.poll(() => button(page, /^夏训/).count()).toBe(0)
  // `toasts` doesn't wait, so this has to come after the waits above. Deleting the photos gave the
  // same text, but 修改成功 came in between, so the last one belongs to the album.
  expect((await toasts(page)).at(-1)).toBe('删除成功')
})

test("a competition's album goes on in the viewer, and an album of 2,000 photos draws only those in view", async () => {
  const page = await app.screen('teamAlbumDetail:competition', { user: '1003' })
  // `nth` counts from 0, so this is photo 18. Each swipe to the left goes one further, 18 to 19 to
  // 20, and starts only when the viewer shows the number before it.
  await photos(page).nth(17).tap()
  for (const at of [18, 19]) {
    await page.getByText(new RegExp(`^${at}/`)).waitFor()
    await drag(page, [320, 400], [40, 400])
  }
  await page.getByText('20/40').waitFor()
  await page.goBack()
  await scrollTo(page.locator('[data-virtuoso-scroller]'), button(page, '第58张照片'))
  await shot(page, 'album-competition')

  const large = await app.phone({ user: true })
  // Has to be in place before the stop is opened, or the list would load the service's own reply.
  // The copies of the first photo differ only in their `id`, from 0 to 1999.
  await rewrite<object[]>(large, 'TeamAlbumItem', (reply) => {
    reply.data = Array.from({ length: 2000 }, (_, id) => ({ ...reply.data[0], id }))
  })
  await openStop(large, 'teamAlbumDetail')
  await button(large, '第1张照片').waitFor()
  await large.locator('[data-virtuoso-scroller]').evaluate((list) => list.scrollTo(0, list.scrollHeight))
  await button(large, '第2000张照片').waitFor()
  // The last photo is there, yet fewer than 60 buttons are, so the list keeps only a part of the
  // 2,000 in the document.
  expect(await photos(large).count()).toBeLessThan(60)
})
