/*
 * Runs the publishing side of the app in WebKit: uploading photos, writing a post, saving a poster
 * and choosing from a wheel. Each test opens a screen as `phone` and acts through its taps, typing
 * and drags. The poster test also runs code in the page to get at the saved picture and decode it.
 */
import jsQR from 'jsqr'
import { expect, test } from 'vitest'
import { readPixels } from '../support/pictures'
import { useWebKit } from '../support/webkit'

const app = useWebKit()

test('photos are chosen and uploaded into an empty album', async () => {
  const phone = await app.open('teamAlbum', { user: true })
  await phone.tap(/^还没来得及整理/)
  await phone.sees('还未上传过照片哦')
  await phone.tap('上传照片')
  await phone.tap('添加图片')
  await phone.tap('确定')
  await phone.tap(/^选择 IMG_1001/)
  await phone.tap(/^选择 IMG_1002/)
  // The number in the label confirms that both photos are selected.
  await phone.tap('完成(2)')
  await phone.tap('完成')
  await phone.look()
  await phone.tap('上传')
  await phone.sees('第2张照片')
  await phone.shot('webkit-photos')
})

test('a post is written and published, and stands in 发现', async () => {
  const phone = await app.open('/', { user: true })
  await phone.tap('发布', 'nav')
  await phone.tap('说说')
  await phone.tap('请输入内容')
  await phone.type('清晨六点的西湖')
  await phone.tap('选择关联类型')
  await phone.tap('杭州野球圈')
  await phone.sees('杭州野球圈')
  await phone.tap('发布')
  await phone.sees('清晨六点的西湖', 'article')
  await phone.shot('webkit-post')
})

test('a saved poster is drawn down to the code in its corner', async () => {
  const phone = await app.open('matSquadQr')
  await phone.sees('二维码')
  // The driver can't take downloads.
  await phone.run(() => {
    const { createObjectURL } = URL
    // Must be in place before 下载 is tapped. Only a `File` is noted, under a second address of its
    // own, so the page may revoke the one it got without losing the picture for the test.
    URL.createObjectURL = (data) => {
      if (data instanceof File) Object.assign(window, { saved: createObjectURL(data) })
      return createObjectURL(data)
    }
  })
  await phone.tap('更多')
  await phone.tap('下载')
  const saved = () => phone.run(() => (window as { saved?: string }).saved)
  await expect.poll(saved).toBeTruthy()

  const side = 330
  const { width, height } = await phone.run(
    async (url) => {
      const { width, height } = await createImageBitmap(await (await fetch(url)).blob())
      return { width, height }
    },
    String(await saved()),
  )
  // The bottom right square: a picture 1000 wide and 1500 high gives x 670 and y 1170.
  const area = [width - side, height - side, side, side] as const
  const pixels = Buffer.from(await phone.run(readPixels, String(await saved()), [...area]), 'base64')
  // jsQR takes four bytes per pixel, here 330 × 330 × 4 = 435,600. It returns null when it finds
  // no code, and the match then fails.
  expect(jsQR(new Uint8ClampedArray(pixels), side, side)?.data).toMatch(/^matchid=\d+/)
})

test('what a dragged wheel stops at is chosen', async () => {
  const phone = await app.open('mineArchives', { user: true })
  await phone.tap('编辑档案')
  await phone.tap(/^惯用脚/)
  await phone.sees('左脚', '[role=listbox]')
  const [x, y] = (await phone.find('右脚', '[role=listbox]')) ?? [0, 0]
  // Dragging upwards from 右脚 brings the later entry to the middle of the wheel.
  await phone.drag([x, y], [x, y - 32])
  await phone.tap('确定')
  await phone.sees(/^惯用脚右脚$/)
})
