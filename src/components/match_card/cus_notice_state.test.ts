/*
 * Publishes a follow change for match 7 of sport 0, then mounts two buttons that share the id but
 * not the sport. The first must take the change over and write it back to its record, while the
 * second and its record stay as they were.
 */
import { expect, onTestFinished, test } from 'vitest'
import { FavType } from '@/common/fav_type'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { MatchFollowNoti } from '@/provider/match_follow_noti'
import { CusNoticeState, matchTarget } from './cus_notice_state'

test('a row that comes into sight later shows the last change too, unless it is about another sport', () => {
  const [match, other] = [0, 1].map((sportType) => MatInfoDataModel.of({ matchID: 7, sportType }))
  const news = Provider.of(MatchFollowNoti)
  onTestFinished(() => news.cleanAll())
  news.changeFollowStatus(FavType.match, '7', true, match.clone())
  const buttons = [match, other].map((each) => new CusNoticeState(matchTarget(each)).mount())
  expect(buttons.map(({ isFollow }) => isFollow)).toEqual([true, false])
  expect([match.isFavorite, other.isFavorite]).toEqual([true, undefined])
})
