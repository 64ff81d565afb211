/*
 * Offers buttons that exercise the watch history, the request log and a timed reminder by hand.
 * The history buttons share one service object: the first saves matches, the second counts what is
 * stored, and the third deletes it. What an action answers appears under its button as JSON.
 */
import { Action } from '@/gallery/sample'
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { G } from '@/utils/g'
import { NotificationHelper } from '@/utils/host/local_noti/local_noti'

const history = new WatchHistoryReqService()

/** Answers how many were saved. */
async function _watchMatches(count: number): Promise<number> {
  // A random start makes it unlikely that a second press saves the same ids again. With 50 matches
  // the ids run from first to first + 49.
  const first = Math.floor(Math.random() * 1e12)
  const saves = Array.from({ length: count }, (_, n) =>
    history.saveMatch(HistoryMatchInfo.of({ matchID: first + n, sportType: 0 })),
  )
  // A save that answers false isn't counted, so a number below the one asked for shows that some
  // failed.
  return (await Promise.all(saves)).filter(Boolean).length
}

function _remindNextMinute(): Promise<void> {
  const activity = JSON.stringify({ id: 'sample', roomID: '1', title: '城市联赛抽签' })
  const body = '您关注的活动：“城市联赛抽签”，正在直播'
  return NotificationHelper.instance.showNotification('sample', activity, body, new Date(Date.now() + 60_000))
}

export default function StoreGallery() {
  return (
    <>
      <Action title="watch 50 matches" run={() => _watchMatches(50)} />
      <Action title="count watched" run={async () => (await history.getMatchInfoList()).length} />
      <Action title="forget watched" run={() => history.deleteMatch()} />
      <Action title="request log" run={G.getRequestLog} />
      <Action title="remind next minute" run={_remindNextMinute} />
    </>
  )
}
