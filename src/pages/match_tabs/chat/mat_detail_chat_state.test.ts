/*
 * Follows the like button of the chat tab from a match without streams to one whose stream is
 * playing. The steps build on each other: the same detail and UI state are filled in bit by bit,
 * and the tab is expected to read them afresh at each tap.
 */
import { expect, test, vi } from 'vitest'
import { LiveRoomLikeSocketRegisterEbModel } from '@/common/events'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { RequestMatchDetails } from '@/request/request_match_details'
import { UIState } from '@/txplayer/ui_state'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'
import { MatDetailChatViewState } from './mat_detail_chat_state'

test('likes go to the room whose stream plays; before that a tap offers the streams', async () => {
  // Mounting the tab sends a request that has no part in this test, so it gets an empty reply.
  vi.spyOn(RequestMatchDetails.prototype, 'matchDetail').mockResolvedValue(undefined)
  const addLikes = vi.spyOn(LiveRoomLikeManager.instance, 'addLikes').mockReturnValue()
  const showSources = vi.fn()
  const detail = new MatDetailModel()
  const uiState = new UIState()
  const tab = new MatDetailChatViewState({ detail, showSources, uiState }).mount()
  tab.dealWithStartClickLikeBtn()
  expect(toastOverlay.value?.message).toBe('暂无开播的主播')

  detail.currentSourceModel = LiSourceModel.of({ sourceID: 'a' })
  detail.sources = [detail.currentSourceModel]
  tab.dealWithStartClickLikeBtn()
  expect(showSources).toHaveBeenCalledOnce()

  const playing = Provider.of(MatchDetailsModelNoti)
  // Something is playing, but its ID is not the current source's, so likes stay off.
  playing.setPlaying(true, 'a replay')
  expect(tab.areLikesEnabled).toBe(false)
  playing.setPlaying(true, 'a')
  expect(tab.areLikesEnabled).toBe(true)

  const liveRoom = LiRoomDetailDataModel.of({ id: 'a' })
  uiState.likeLiveRoomDetail = liveRoom
  // A match that lies above this one has chosen its stream.
  G.eventBus.fire(LiveRoomLikeSocketRegisterEbModel.of({ liveRoom: LiRoomDetailDataModel.of({ id: 'b' }) }))
  // Gives handlers that run asynchronously their turn, so a tab that took over room b from the
  // event would be caught by the next tap.
  await G.sleep(0)
  tab.dealWithClickLikeBtn(3)
  expect(addLikes.mock.calls).toEqual([[3, liveRoom]])
})
