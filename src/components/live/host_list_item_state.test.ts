/*
 * Rates a streamer against a local service and follows the figures through several rows, a lost
 * reply and a second user. The steps build on each other: the counts expected at the end include
 * the earlier ratings.
 */
import { startLocalService } from '@test/local_service'
import { loseReplies } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { LiSourceModel } from '@/models/live/li_source_model'
import { toastOverlay } from '@/platform/overlay'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { HostListItemState } from './host_list_item_state'

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test('every row of a streamer keeps showing what was sent, also when the answer is lost, and another user gets the same average', async () => {
  const { control, world } = await startLocalService()
  const signIn = async (id: string) =>
    (CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id })))
  const matchID = world.showcase.football.id
  const { matchDetails } = new RequestTool()
  // Fetches its own source and ratings, so two rows share no records. What one learns of the
  // other's rating comes through the notifier.
  const newRow = async () => {
    const [sourceModel] = (await matchDetails.getMatchLiveSources({ matchID, sportType: 0 })) ?? []
    const rateList = (await matchDetails.getMyLiveAuthorRates({ matchID, sportType: 0 })) ?? []
    return new HostListItemState({
      sourceModel,
      rateList,
      matchID,
      sportType: 0,
      isPlaying: false,
      onTapAuthor() {},
    }).mount()
  }
  await signIn('1001')
  const [row, twin] = [await newRow(), await newRow()]
  const before = row.figures
  // The first question is dismissed and the later ones are confirmed. So the 6, asked about as 3
  // stars, is never sent, while the 12 is sent and refused.
  const confirm = vi.spyOn(G, 'showConfirmDialog').mockResolvedValueOnce(undefined).mockResolvedValue(true)

  await row.rate(6)
  expect(confirm).toHaveBeenLastCalledWith('是否评分为3星，确认后提交评分', undefined, { costs: true })
  await row.rate(12)
  expect([toastOverlay.value?.message, row.picked, row.figures]).toEqual([
    '提交失败，评分无效',
    undefined,
    before,
  ])

  await row.rate(10)
  // The rating of 2 arrives but its reply doesn't. The row had 10 before, so finding a 2 among the
  // user's ratings proves that it was stored.
  const mend = loseReplies('AddLiveAuthorRate')
  await twin.rate(2)
  mend()
  expect(toastOverlay.value?.message).toBe('提交成功，感谢您的评价！')
  const sourceModel = LiSourceModel.of({ sourceID: 'another' })
  // A rating of another source must leave this row alone: it keeps its grade of 2 and the two
  // ratings added above.
  await new HostListItemState({ ...row.props, sourceModel }).mount().rate(4)
  expect(row.figures).toMatchObject({ grade: 2, rateCount: before.rateCount + 2 })
  expect((await newRow()).rateModel?.grade).toBe(2)
  const { gradeAvg } = row.figures

  await signIn('1002')
  const other = await newRow()
  // The average worked out on the first user's side has to agree with the one that the service
  // gives the second.
  expect(other.props.sourceModel.gradeAvg).toBeCloseTo(gradeAvg)
  expect(other.figures.grade).toBe(0)
})
