/*
 * Checks the landscape extras against a real view state built from a few overridden fields. The
 * cases cover where likes go for each kind of page, how the barrage switch and the screen button
 * affect each other, and what the data panel is given.
 */
import { expect, test, vi } from 'vitest'
import { LiveRomeLikeCountEBModel } from '@/common/events'
import { TabBarDataModel } from '@/models/config/tab_models'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'
import { PlayerFromPageType, UIState } from '../ui_state'
import { type PlayerOptions, VideoPlayerView } from '../video_player_view'
import { VideoPlayerViewState } from './video_player_view_state'

const { matchDetail, oldLiveRoom, newLiveRoom } = PlayerFromPageType
const room = () => LiRoomDetailDataModel.of({ id: 'r' })

function view(fields: Partial<UIState>, options?: PlayerOptions) {
  const player = new VideoPlayerView(219, Object.assign(UIState.of({}), fields), 390, options)
  return new VideoPlayerViewState({ player })
}

// The last two columns are the counts expected at the like manager and on the event bus. A burst
// reaches one of them at most, and neither without a page type or, on a match page, without a like
// room.
test.each([
  ['a match', matchDetail, room(), [5], []],
  ['a room', oldLiveRoom, room(), [5], []],
  ['the streaming room', newLiveRoom, room(), [], [5]],
  ['no page', undefined, room(), [], []],
  ['a match without a like room', matchDetail, undefined, [], []],
])('likes in %s', async (_, fromPageType, likeLiveRoomDetail, sent, handedOn) => {
  const seen = { sent: [] as number[], handedOn: [] as number[] }
  vi.spyOn(LiveRoomLikeManager.instance, 'addLikes').mockImplementation((count) => void seen.sent.push(count))
  const stop = G.eventBus.on(LiveRomeLikeCountEBModel, ({ count }) => seen.handedOn.push(count))
  view({ fromPageType, likeLiveRoomDetail }).extras.dealWithClickLikeBtn(5)
  // Gives a listener that is called in a microtask the chance to run before `stop` removes it.
  await Promise.resolve()
  stop()
  expect(seen).toEqual({ sent, handedOn })
})

test('the switch turns barrage on whatever turned it off, and the screen button then leaves it on', () => {
  const { ui, extras, controls } = view(
    { enableBarrage: false, isFullScreenBarrageOpen: true, orientation: 'landscape' },
    { onChangeOrientationClicked: () => true },
  )
  // Barrage needs both flags, so it starts off here although `isFullScreenBarrageOpen` is true.
  // The switch sets both and clears `barrageFollowsOrientation`; otherwise the press in landscape
  // would close the barrage again.
  extras.switchBarrage()
  controls.changeOrientationClick()
  expect(extras.isBarrageOn).toBe(true)
  extras.switchBarrage()
  expect(ui).toMatchObject({ enableBarrage: true, isFullScreenBarrageOpen: false })
})

test('a room has data only with a match, and its panel gets its own tabs and a record of it', () => {
  expect(view({ fromPageType: oldLiveRoom }).extras.hasMatch).toBe(false)
  const buildDataView = vi.fn()
  const { extras } = view(
    {
      fromPageType: oldLiveRoom,
      matchDetail: MatDetailModel.of({ matchID: 7, sportType: 1 }),
      matchDataTabs: [TabBarDataModel.of({})],
      likeLiveRoomDetail: room(),
    },
    { buildDataView },
  )
  // The page is a room, so `matchDataTabs` is passed over and the absent room tabs become an empty
  // list. The room record is put together from the like room's id and the match.
  extras.buildDataView()
  expect(extras.hasMatch).toBe(true)
  expect(buildDataView.mock.lastCall).toMatchObject([
    { tabs: [], liveRoomDetail: { roomID: 'r', matchID: 7, sportType: 1 } },
  ])
})
