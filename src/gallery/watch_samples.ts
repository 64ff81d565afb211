/*
 * Saves a handful of showcase matches and then one user's posts to the watch history, so that its
 * page has both kinds of entry.
 */
import { HistoryMatchInfo } from '@/models/match/history_match_model'
import { RequestTool } from '@/request/request_tool'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import type { Showcase } from './showcase'

/** Fills this device's watch history. */
export async function watchSamples(world: Showcase): Promise<undefined> {
  const history = new WatchHistoryReqService()
  // Each save is awaited before the next, which keeps the entries in the order listed.
  for (const match of [world.football, world.basketball, world.penalties, world.longNames, world.postponed])
    await history.saveMatch(HistoryMatchInfo.fromJson(match))
  // A failed request leaves `posts` undefined and the loop below empty, so the matches still
  // count.
  const posts = await new RequestTool().find
    .userCont({ minTime: undefined, userID: '1003' })
    .catch(() => undefined)
  // Only the first item of a post is saved; posts without items are skipped.
  for (const { displayType, displayDatas: [item] = [] } of posts?.list ?? [])
    if (item) await history.saveNewsHistory(item, displayType)
}
