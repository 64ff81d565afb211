/*
 * Runs a `ChatRoomStay` against the local service while its message requests are lost, then lets
 * them through and expects the history to arrive without a toast.
 */
import { startLocalService } from '@test/local_service'
import { loseCalls } from '@test/replies'
import { expect, test, vi } from 'vitest'
import { comeback } from '@/platform/comeback'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { G } from '@/utils/g'
import { ChatRoomStay } from './chat_room_stay'

test('what was said in a match that is over comes by itself, after a second failure too', async () => {
  const { world } = await startLocalService()
  const { id, sportType } = world.showcase.penalties
  const stay = new ChatRoomStay({ chatRoomID: () => `${id}${sportType}`, isFinish: () => true }).mount()
  const mend = loseCalls('ChatMsgList')
  const toast = vi.spyOn(G, 'toast')
  await stay.join()
  const asked = vi.mocked(fetch).mock.calls
  // The first request belongs to joining, the second to the comeback notified at the end of the
  // first round.
  for (const count of [1, 2]) {
    await vi.waitFor(() => expect(asked).toHaveLength(count))
    // Gives the lost request time to fail before the next comeback prompts another try.
    await G.sleep(20)
    comeback.notifyListeners()
  }
  mend()
  await G.sleep(20)
  comeback.notifyListeners()
  await vi.waitFor(() => expect(Provider.of(ChatModelNoti).messages).not.toHaveLength(0))
  expect(toast).not.toHaveBeenCalled()
  stay.unmount()
})
