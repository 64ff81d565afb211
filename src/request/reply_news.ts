// What replies tell, whoever asked for them, reaches those who keep it current.
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import type { RelationNews } from '@/common/thing'
import type { ActivityNews } from '@/models/match/mat_activ_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { eachRecord, type Model } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { ScorePushModelNoti } from '@/provider/score_push_model_noti'
import { NotificationHelper } from '@/utils/host/local_noti/local_noti'

/** Only matches that somebody has subscribed to have a live copy. Answers whether it changed. */
function _updateLiveCopy(record: Model): boolean {
  const isMatch = record instanceof MatInfoDataModel || record instanceof MatDetailModel
  if (!isMatch || !MatchWebSocketCache.find(record)) return false
  const match = record instanceof MatDetailModel ? record.toNews() : record
  return ScorePushModelNoti.getMatchPushCache(new MatchWebSocketCache(match))
}

/** `askedAt` is the moment (`nextMoment`) of the request: what was learned after it is newer than the reply. */
export function handOn<T>(records: T, askedAt: number): T {
  const relations: RelationNews[] = []
  const activities: ActivityNews[] = []
  let hasNewScores = false
  eachRecord(records, (record) => {
    if ('matchID' in record) record.asOf = askedAt
    hasNewScores = _updateLiveCopy(record) || hasNewScores
    if ('relations' in record) relations.push(...(record.relations as RelationNews[]))
    if ('activity' in record && record.activity) activities.push(record.activity as ActivityNews)
  })
  Provider.of(Relations).learn(relations, askedAt)
  NotificationHelper.instance.followActivities(activities).catch(console.warn)
  if (hasNewScores) Provider.of(ScorePushModelNoti).notifyListeners()
  return records
}
