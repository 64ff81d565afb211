/*
 * Checks the cutting of a clip from choosing a replay to opening the publish page. Playing,
 * waiting, toasts and navigation are replaced by spies, so the test decides when a replay counts
 * as started and where it stands.
 */
import { startLocalService } from '@test/local_service'
import { expect, test, vi } from 'vitest'
import { SportType } from '@/common/sport_type'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { VideoEditPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { VideoOnlineChoosViewState } from './video_online_choos_state'

// Positions are rounded up to whole seconds: 29,200 ms gives 30, just enough for football, while
// 28,900 gives 29 and is refused. For basketball 95,100 gives 96, and 96 - 15 = 81.
test.each([
  [SportType.football, 29_200, [0, 30]],
  [SportType.football, 28_900, '当前视频时间不能少于30秒'],
  [SportType.basketball, 95_100, [81, 96]],
])('sport %i, cut at %i ms', async (sportType, currentPosition, outcome) => {
  await startLocalService()
  const toast = vi.spyOn(G, 'toast').mockReturnValue(undefined)
  const push = vi.spyOn(G, 'pushNamed').mockReturnValue(undefined)
  vi.spyOn(G, 'sleep').mockResolvedValue(undefined)
  const args = VideoEditPageRouter.of({ match: MatDetailModel.of({ sportType }) })
  const state = new VideoOnlineChoosViewState({ args }).mount()
  // As play does nothing, no address arrives and the first cut must be refused.
  vi.spyOn(state.flow, 'play').mockResolvedValue(undefined)
  state.choose(DisDataModel.of({}))
  await state.cut()
  expect(toast).toHaveBeenLastCalledWith('该视频未能播放，请选择其它视频')

  // Calling onStart by hand delivers the address that the next cut needs.
  state.flow.props.onStart?.({ url: '', isLive: false }, 'https://a/b.mp4')
  state.uiState.currentPosition = currentPosition
  await state.cut()
  if (typeof outcome === 'string') expect(toast).toHaveBeenLastCalledWith(outcome)
  else {
    const [startSecond, endSecond] = outcome
    expect(push).toHaveBeenLastCalledWith('/videoJoinPublish', args)
    expect(args).toMatchObject({ startSecond, endSecond, playUrl: 'https://a/b.mp4' })
  }
  state.unmount()
})
