import { afterEach, expect, test, vi } from 'vitest'
import { UserLocationModel } from '@/models/account/user_location_model'
import { PubParamModel } from '@/models/content/publish_models'
import { ImgFilterPageView } from '@/pages/release/img_filter_page_view'
import { files } from '@/platform/files'
import { toastOverlay } from '@/platform/overlay'
import { Reply } from '@/request/reply'
import { RequestMinePublish } from '@/request/request_mine_publish'
import { PubModel } from '@/service/pub_share_instance'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Imgfilter } from '@/utils/media/img_filter'
import { ArticleBlocks } from './editor/article_blocks'
import { PubViewState } from './editor/pub_state'
import { NO_PLACE, PubView } from './pub_view'
import { placeLines } from './select_address/place_lines'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const message = () => toastOverlay.value?.message

function open(pubType: number, related = true) {
  vi.useFakeTimers()
  const circle = related && { relatedType: 20, relatedTypeID: '7', relatedName: '野球圈' }
  const state = new PubViewState({ args: PubParamModel.of({ pubType, ...circle }) }).mount()
  const publish = () => {
    vi.advanceTimersByTime(3000)
    return state.publish()
  }
  return { state, publish }
}

test.each<[type: number, fill: (state: PubViewState) => void, problem: string]>([
  [1, () => {}, '标题不能为空'],
  [1, ({ title }) => title.setText('标题'), '内容不能为空'],
  [3, ({ title, content }) => [title, content].map((one) => one.setText('一')), '请选择至少一张图片'],
  [4, () => {}, '内容不能为空'],
  [4, ({ content }) => content.setText(' '), '请选择关联类型'],
  [5, ({ content }) => content.setText('#足球# 真好'), '未选择话题或不存在此话题'],
])('type %i is not published as it is: %#', async (type, fill, problem) => {
  const { state, publish } = open(type, false)
  fill(state)
  await publish()
  expect(message()).toBe(problem)
})

test('a failed upload or a refusal keeps everything, and the next attempt stamps the original again', async () => {
  const stamp = vi.spyOn(Imgfilter, 'addWaterMast').mockImplementation(async (path) => `${path}.stamped.jpg`)
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async (path) => `https://oss${path}`)
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('?w=1')
  const send = vi.spyOn(RequestMinePublish.prototype, 'publishCirclePost')
  const { state, publish } = open(4)
  state.content.setText('周末约球')
  state.pictures.imgList = ['/a', '/b'].map((path) => new PubModel(path))

  upload.mockResolvedValueOnce(undefined)
  await publish()
  expect([message(), send.mock.calls.length, state.progress]).toEqual(['图片上传失败，请重试', 0, undefined])
  send.mockRejectedValueOnce(new Error('offline'))
  await publish()
  expect([message(), state.isRunning()]).toEqual(['发布失败，请重试', false])
  NetStateTool.currentState = 'none'
  await publish()
  expect(message()).toBe('当前无法连接到网络!')
  NetStateTool.currentState = 'wifi'
  send.mockResolvedValueOnce(new Reply({ code: 422, msg: '内容含有敏感信息' }))
  await publish()
  expect([message(), state.content.text]).toEqual(['内容含有敏感信息', '周末约球'])
  expect(new Set(stamp.mock.calls.map(([path]) => path))).toEqual(new Set(['/a', '/b']))
  expect(send.mock.lastCall?.[0]).toMatchObject({
    relatedType: 20,
    relatedTypeID: '7',
    content: [{ content: '周末约球' }, { content: 'https://oss/a.stamped.jpg?w=1' }, { type: 2 }],
  })
})

test('neither a second tap nor leaving during the upload publishes', async () => {
  const send = vi.spyOn(RequestMinePublish.prototype, 'publishCirclePost')
  let arrive = (_: string) => {}
  vi.spyOn(Imgfilter, 'addWaterMast').mockRejectedValue(new Error('no watermark'))
  vi.spyOn(FileTool, 'getImgPrameter').mockResolvedValue('')
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockReturnValue(
    new Promise((resolve) => {
      arrive = resolve
    }),
  )
  const { state, publish } = open(4)
  state.content.setText('周末约球')
  state.pictures.imgList = [new PubModel('/a')]
  const first = publish()
  await publish()
  await vi.advanceTimersByTimeAsync(0)
  expect(upload).toHaveBeenCalledTimes(1)
  state.unmount()
  arrive('https://oss/a')
  await first
  expect(send).not.toHaveBeenCalled()
})

test('a double tap opens one picker, and its copies go with the editor', async () => {
  await files.write('/tmp/a.jpg', 'a')
  const choose = vi.spyOn(FileTool, 'chooseImage').mockResolvedValue(['/tmp/a.jpg'])
  const { state } = open(4)
  expect(await Promise.all([state.pickImages(9), state.pickImages(9)])).toEqual([['/tmp/a.jpg'], undefined])
  expect(choose).toHaveBeenCalledTimes(1)
  state.unmount()
  await vi.waitFor(async () => expect(await files.exists('/tmp/a.jpg')).toBe(false))
})

test('a post waits for photos that are still being read', async () => {
  vi.spyOn(FileTool, 'chooseImage').mockReturnValue(new Promise(() => {}))
  const send = vi.spyOn(RequestMinePublish.prototype, 'publishCirclePost').mockResolvedValue(new Reply())
  const { state, publish } = open(4)
  state.content.setText('周末约球')
  void state.pickImages(9)
  await publish()
  expect(send).not.toHaveBeenCalled()
})

test('photos that are ready only after the editor has gone open no filters', async () => {
  const filter = vi.spyOn(ImgFilterPageView, 'launch').mockResolvedValue(undefined)
  vi.spyOn(FileTool, 'chooseImage').mockResolvedValue(['/tmp/a.jpg'])
  const { state } = open(3)
  const picking = state.pickImages(9)
  state.unmount()
  await picking
  expect(filter).not.toHaveBeenCalled()
})

test("a topic's page starts its post, half a second after it has opened", () => {
  const { state } = open(5)
  state.content.setText('先写的')
  vi.advanceTimersByTime(500)
  expect(state.content.text).toBe('野球圈  先写的')
})

test('blocks are moved, inserted, replaced and deleted where their buttons stand', async () => {
  const article = new ArticleBlocks(async () => '/new.jpg')
  const shown = () =>
    article.blocks
      .map((block) => (block.blockType === 'text' ? block.blockText : block.blockImgPath))
      .join(' ')
  article.blocks = ['1', '2', '3'].map((blockText) => ({ blockType: 'text', blockText }))
  article.click('up', 0)
  expect(message()).toBe('已置顶')
  article.click('down', 2)
  expect(message()).toBe('已置底')
  article.click('up', 2)
  expect(shown()).toBe('1 3 2')
  article.click('insert', 0)
  await article.pickImg()
  expect(shown()).toBe('1 /new.jpg 3 2')
  article.blocks[1] = { blockType: 'img', blockImgPath: '/old.jpg' }
  article.click('edit', 1)
  await vi.waitFor(() => expect(shown()).toBe('1 /new.jpg 3 2'))
  await article.appendImg()
  expect(shown()).toBe('1 /new.jpg 3 2 /new.jpg')
  vi.spyOn(G, 'showConfirmDialog').mockResolvedValueOnce(undefined).mockResolvedValueOnce(true)
  article.click('del', 0)
  article.click('del', 4)
  await vi.waitFor(() => expect(shown()).toBe('1 /new.jpg 3 2'))
})

test('recent places are the latest, each address once', () => {
  const save = (name: string, address = name) =>
    PubView.saveLocationList(UserLocationModel.of({ name, address }))
  for (let n = 1; n <= 15; n++) save(`地点${n}`)
  save('另一个名字', '地点3')
  save(NO_PLACE)
  PubView.saveLocationList(UserLocationModel.of({ city: '330100' }))
  expect(PubView.getLocationList().map(({ name }) => name)).toEqual(
    Array.from({ length: 15 }, (_, n) => `地点${15 - n}`),
  )
  save('地点16')
  expect([PubView.getLocationList().length, PubView.getLocationList()[0].name]).toEqual([14, '地点16'])
})

test.each([
  [{ name: 'A', address: '广东省-深圳市' }, '深圳市', '广东省'],
  [{ name: 'A', address: '广东省-深圳市', addrDetail: '科技园' }, '深圳市', '科技园'],
  [{ name: '滨江公园', address: '浙江省-杭州市' }, '滨江公园', '滨江公园'],
  [{ address: '某处' }, '某处', '某处'],
])('%j is shown as %s over %s', (place, title, detail) => {
  expect(placeLines(UserLocationModel.of(place))).toEqual({ title, detail })
})
