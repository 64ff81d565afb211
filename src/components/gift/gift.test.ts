/*
 * Drives the banner list on a fake clock, from a chat message through the gift cache to what is on
 * show.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { GiftDataModel } from '@/models/wallet/gift_models'
import { bannerOverlay } from '@/platform/overlay'
import { LiChatGiftModel } from './li_chat_gift_model'
import { LiChatGiftShowView } from './li_chat_gift_show_view'

afterEach(() => vi.useRealTimers())

test('each known gift has a banner with its own time, and the overlay goes with the last', () => {
  // Must come before the first banner, or its timeout would run on the real clock.
  vi.useFakeTimers()
  ImageGifCached.addOrUpdate([GiftDataModel.of({ id: '1' })], true)
  const give = (giftID: string, giftCount: number) =>
    LiChatGiftShowView.show(LiChatGiftModel.fromMsg(ChatMsgContentModel.of({ giftID, giftCount })))
  const shown = () => LiChatGiftShowView.dataSources.map(({ model }) => model.giftSum)
  // Only id 1 is cached, so this model has no gift and opens nothing.
  give('unknown', 1)
  expect(bannerOverlay.value).toBeUndefined()

  give('1', 2)
  vi.advanceTimersByTime(100)
  give('1', 3)
  expect(shown()).toEqual([2, 3])
  // The clock now stands at 3950 ms: the first banner ended at 3900, while the second, begun at
  // 100, lasts until 4000.
  vi.advanceTimersByTime(3850)
  expect([shown(), Boolean(bannerOverlay.value)]).toEqual([[3], true])
  vi.advanceTimersByTime(100)
  expect(bannerOverlay.value).toBeUndefined()
})
