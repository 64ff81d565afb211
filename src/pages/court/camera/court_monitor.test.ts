/*
 * Runs the camera page's state against a local service, without rendering it. `open` signs a user
 * in, chooses a day and waits for its recordings; the tests then drive the clip's bounds, its
 * purchase, the stream requests and the reloading of a day. Outcomes are read from the latest
 * toast, the day's fields, the wallet's balance and the spied calls. Single answers are replaced
 * where a test needs a failure, a changed price or a late reply.
 */
import { startLocalService } from '@test/local_service'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import { StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { MineOrderView } from '@/pages/order/mine_order_view'
import { Route, rootNavigator } from '@/platform/navigator'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { Reply } from '@/request/reply'
import { RequestStadium } from '@/request/request_stadium'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { CourtMonitorDetailState } from './court_monitor_state'

/**
 * `startWithAd` is stubbed, so nothing really plays. The returned `at` reads the page's day when
 * called, so its times fall on whichever day is then chosen.
 */
async function open() {
  const service = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', {}))
  const { court, camera } = await service.control<Record<string, object>>('showcase')
  const args = CourtMonitorDetailRouter.of({
    stadiumDetails: StadiumDetailsDataModel.fromJson({ stadium: court }),
    camera: CourtMonitorListModel.fromJson(camera),
  })
  const page = new CourtMonitorDetailState({ args }).mount()
  onTestFinished(() => page.unmount())
  vi.spyOn(page.player, 'startWithAd').mockResolvedValue()
  page.selectDay(1)
  await expect.poll(() => page.day.videoList.length).toBeGreaterThan(5)
  const at = (time: string) => TimeTool.dateToEpoch(`${page.day.date} ${time}`)
  return { ...service, page, at }
}

test('the bounds of a clip are refused with their reasons, and each day keeps its own', async () => {
  const { page, at } = await open()
  const { clip, day } = page
  const told = () => toastOverlay.value?.message
  // There is no recording at this hour, so the start stays empty.
  clip.updateStartTime(at('04:00:00'))
  expect([told(), day.cutStartTime]).toEqual(['该时间点，没有视频，请重新选择时间', ''])
  clip.updateStartTime(at('06:10:00'))
  // An end equal to the start is refused too, not just an earlier one.
  clip.updateEndTime(at('06:10:00'))
  expect(told()).toBe('结束时间必须大于起始时间')
  // 14 seconds, one short of the least.
  clip.updateEndTime(at('06:10:14'))
  expect(told()).toBe('视频时长，最少要15秒，请重新选择时间')
  // Three hours and one second, which is 10,801 seconds against the limit of 10,800. The next end
  // is exactly on the limit and passes.
  clip.updateEndTime(at('09:10:01'))
  expect([told(), day.cutEndTime]).toEqual(['视频时长，最大能截取3小时，请重新选择时间', ''])
  clip.updateEndTime(at('09:10:00'))
  // Polled, because the price arrives only after a request, whereas the length is set at once.
  await expect.poll(() => day.payTicket).toBe('360球票')
  expect(day.videoTotalTime).toBe('03时00分00秒')
  page.selectDay(2)
  expect([page.day.cutStartTime, page.day.payTicket]).toEqual(['', '-球票'])
})

test('a clip is bought for the price that the user agreed to: one that has risen is asked about again; it is ordered once; whoever has left stays there', async () => {
  const { page, at, world } = await open()
  const [user] = world.users.named
  const balance = world.wallet.balance(user)
  const push = vi.spyOn(MineOrderView, 'push').mockImplementation(() => {})
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
  // A bare `Reply` has no status 1, so the price counts as unknown and the user must not be asked
  // to agree to anything.
  const price = vi.spyOn(RequestStadium.prototype, 'getTicketByVideoTime').mockResolvedValue(new Reply())
  page.clip.updateStartTime(at('06:59:50'))
  page.clip.updateEndTime(at('07:00:10'))
  await page.clip.payAndDownload()
  expect([confirm.mock.calls.length, toastOverlay.value?.message]).toEqual([
    0,
    '合成费用，计算失败，请稍后重试',
  ])
  // The first answer is 1 and each later one is 2, so the price rises between the question and the
  // order.
  price.mockResolvedValueOnce(new Reply({ status: 1, code: 200, data: { ticket: 1 } }))
  price.mockResolvedValue(new Reply({ status: 1, code: 200, data: { ticket: 2 } }))
  // Two purchases at once stand for a double tap. They must share the two questions, a single
  // order and a single charge of 2.
  await Promise.all([page.clip.payAndDownload(), page.clip.payAndDownload()])
  expect(confirm.mock.calls.map(([question]) => question)).toEqual(['将扣除您1球票', '将扣除您2球票'])
  expect([push.mock.calls.length, world.wallet.balance(user)]).toEqual([1, balance - 2])
  // Back at the camera, the clip is still chosen.
  await page.clip.payAndDownload()
  // An owned clip leads to the orders again, hence the second push, but takes nothing from the
  // wallet.
  expect([toastOverlay.value?.message, push.mock.calls.length]).toEqual(['该视频已购买', 2])
  expect(world.wallet.balance(user)).toBe(balance - 2)

  // Another end gives the clip another title, so it no longer matches the order already made.
  page.clip.updateEndTime(at('07:00:20'))
  // The mode changes while the question is open, so a check made only before it would miss the
  // change.
  confirm.mockImplementationOnce(async () => {
    preferences.setJson('TeenagerModeIsOpen', true)
    return true
  })
  await page.clip.payAndDownload()
  expect(world.wallet.balance(user), 'teenager mode was turned on beside the question').toBe(balance - 2)
  // Turned off again, or the purchase below would be held back as well.
  preferences.setJson('TeenagerModeIsOpen', false)

  // Clears the last message, so that the one expected below can only come from the next purchase.
  toastOverlay.cancel()
  void rootNavigator.push(new Route('camera'))
  // The user moves to another page while the order is being answered. They still learn that it
  // succeeded, but the push count stays at 2.
  vi.spyOn(RequestStadium.prototype, 'stadiumVideoOrderCreate').mockImplementation(async () => {
    await Promise.resolve()
    void rootNavigator.push(new Route('another page'))
    return new Reply({ status: 1, code: 200 })
  })
  await page.clip.payAndDownload()
  expect([toastOverlay.value?.message, push.mock.calls.length]).toEqual(['购买成功', 2])
})

test.each([
  ['is bought wherever the user goes then', 1, '购买成功，视频正在合成'],
  ['is not bought for another price, and they are told', 2, '价格已变化，未购买'],
])('a clip that was agreed to %s', async (_, priceThen, told) => {
  const { page, at, world } = await open()
  const [user] = world.users.named
  const balance = world.wallet.balance(user)
  void rootNavigator.push(new Route('camera'))
  vi.spyOn(MineOrderView, 'push').mockImplementation(() => {})
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
  page.clip.updateStartTime(at('06:59:50'))
  page.clip.updateEndTime(at('07:00:10'))
  const price = (ticket: number) => new Reply({ status: 1, code: 200, data: { ticket } })
  // Spied on only after the bounds are set, so their own price request does not use up the first
  // answer. That one feeds the question; the second comes after the agreement, when the user has
  // left and the page is unmounted.
  vi.spyOn(RequestStadium.prototype, 'getTicketByVideoTime')
    .mockResolvedValueOnce(price(1))
    .mockImplementationOnce(async () => {
      void rootNavigator.push(new Route('another page'))
      page.unmount()
      return price(priceThen)
    })
  await page.clip.payAndDownload()
  expect([confirm.mock.calls.length, toastOverlay.value?.message]).toEqual([1, told])
  // Only the price is replaced. The order reaches the local service, which charges 2 for this clip
  // whatever the replaced price said.
  expect(world.wallet.balance(user)).toBe(balance - (priceThen === 1 ? 2 : 0))
})

test('a stream that was asked for before a tap on the timeline no longer starts', async () => {
  const { page, at } = await open()
  // A placeholder until the promise hands over its `resolve`, which happens at once, as the
  // executor runs synchronously.
  let answerLive = (_: Reply) => {}
  const held = new Promise<Reply>((resolve) => {
    answerLive = resolve
  })
  // Holds back just the live request; the one for the recording is answered as usual.
  vi.spyOn(RequestStadium.prototype, 'getPlayUrl').mockReturnValueOnce(held)
  void page.getPlayUrl(true)
  page.playFrom(new Date(at('19:30:00')))
  await expect.poll(() => page.uiState.url).toContain('/media/recording/')
  answerLive(new Reply({ status: 1, data: { flv: 'late.flv' } }))
  // Lets the late answer arrive before checking that it changed nothing.
  await held
  expect([page.uiState.url.includes('late'), page.isLive]).toEqual([false, false])
  expect(page.day.currentPlayPosition).toContain('19:30:00')
  page.selectDay(2)
  expect([page.uiState.url, page.uiState.disableCenterPlay]).toEqual(['', true])
  page.selectDay(1)
  page.toggleLive()
  expect(page.day.currentPlayPosition).toBe('')
})

test('choosing the day again asks again for recordings that did not come', async () => {
  const { page } = await open()
  // Just the first request fails, so choosing the same day again can succeed.
  vi.spyOn(RequestStadium.prototype, 'getEquipmentVideos').mockResolvedValueOnce(new Reply())
  page.selectDay(2)
  await expect.poll(() => toastOverlay.value?.message).toBe('获取视频失败')
  expect(page.day.videoList).toEqual([])
  page.selectDay(2)
  await expect.poll(() => page.day.videoList.length).toBeGreaterThan(5)
})
