/*
 * Uploads a picture from each place in the app that takes one, and looks at the file that the
 * storage then serves. The steps are shared: tap to the picker, add and choose a picture, send it,
 * and learn its path from the app's own request. The stored bytes must lack the place, and the
 * picture must have its red half on top.
 */
import { expect, test } from 'vitest'
import { LOCATED_PICTURES, PLACE } from '../test/located_pictures'
import { useApp } from './support/app'
import { endpointOf } from './support/endpoints'
import { button, field } from './support/finders'
import { look } from './support/look'
import { addToLibrary, reachPicker } from './support/picker'

const app = useApp()

/** The taps before the picker and after it. */
type Taps = [open: (string | RegExp)[], send: string[]]

test.each<[place: string, stop: string, taps: Taps, name?: keyof typeof LOCATED_PICTURES]>([
  [
    'an avatar',
    'userDetails',
    [
      [/^头像/, '从相册选择'],
      ['保存', '保存'],
    ],
  ],
  ["an album's cover", 'teamAlbumEdit', [['更换封面'], ['保存']], 'a.png'],
  ['a photo of an album', 'teamAlbumUpload', [['添加图片'], ['完成', '上传']]],
  ["a court's photo", 'courtEdit:known', [['添加图片'], ['提交']]],
  ["a team's logo", 'modifyTeamInfo', [['点击上传队徽'], ['裁剪', '保存']]],
  ["an organisation's logo", 'organizationDetailsEdit', [['机构Logo：'], ['裁剪', '提交']]],
  ["a player's photo", 'mineArchivesEditView', [['球员头像'], ['保存']]],
  ['a proof of a claim', 'claimSubmitPage', [['添加图片'], ['提交']]],
  ['a picture of a post', 'circle', [['发布', '添加图片'], ['发布']]],
])('%s arrives upright, without the place', async (_, stop, [open, send], name = 'a.jpg') => {
  const page = await app.screen(stop, { user: true })
  for (const step of open) await button(page, step).last().click()
  await reachPicker(page)
  // The type comes from the name: `a.png` without its first two characters gives `image/png`.
  await addToLibrary(page, name, `image/${name.slice(2)}`, LOCATED_PICTURES[name])
  await button(page, `选择 ${name}`).click()
  await button(page, '完成(1)').click()
  if (stop === 'circle') await field(page, '请输入内容').fill('雨后')
  // Listening starts before the sending taps, since the last of them may set the request off at
  // once.
  const asked = page.waitForRequest((request) => endpointOf(request.url()) === 'GetAssumeRole')
  for (const step of send) {
    await look(page)
    await button(page, step).last().click()
  }
  const address = `/storage/${(await asked).postDataJSON().path}`
  const stored = () => fetch(new URL(address, app.origin()))
  // The path is known before the file has been stored, so the first fetches may fail.
  await expect.poll(async () => (await stored()).ok).toBe(true)
  expect(Buffer.from(await (await stored()).arrayBuffer()).includes(PLACE)).toBe(false)
  // Squeezes the picture into one pixel by two, so that each pixel stands for one half. The result
  // is eight numbers: red, green, blue and alpha of the upper pixel, then of the lower.
  const halves = await page.evaluate(async (source) => {
    const pen = new OffscreenCanvas(1, 2).getContext('2d')
    pen?.drawImage(await createImageBitmap(await (await fetch(source)).blob()), 0, 0, 1, 2)
    return [...(pen?.getImageData(0, 0, 1, 2).data ?? [])]
  }, address)
  const [upperRed, , upperBlue, , lowerRed, , lowerBlue] = halves
  // The smaller difference must pass. Upper red 230 and blue 30 with lower blue 220 and red 40
  // give min(200, 180) = 180; upside down, both are negative.
  expect(Math.min(upperRed - upperBlue, lowerBlue - lowerRed), 'red above blue').toBeGreaterThan(150)
})
