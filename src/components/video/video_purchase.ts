import { CacheUserTool } from '@/cache/cache_user_tool'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { Ids } from '@/request/request_group'
import { RequestTool } from '@/request/request_tool'

/** Whether the user may watch the match's videos. A question that gets no answer counts as no. */
export async function checkVideoPurchase(paid: boolean, match: Ids<'matchId' | 'sportType'>) {
  return !paid || new RequestTool().matchDetails.verifyTheMatchVideoPurchase(match).catch(() => false)
}

/**
 * Sets `checkVideoPurchase` on the entries of a page with paid videos, asking once for each match. A question
 * that gets no answer leaves them as they were.
 */
export async function dealWithResultList(entries: readonly DisDataModel[]): Promise<void> {
  const isPaid = (entry: DisDataModel) => entry.mediaList?.[0]?.paid === true
  if (!CacheUserTool.user || !entries.some(isPaid)) return
  const { matchDetails } = new RequestTool()
  const answers = new Map<number | undefined, Promise<boolean | undefined>>()
  for (const { match: { matchID, sportType } = {} } of entries.filter(isPaid)) {
    if (answers.has(matchID)) continue
    const asking = matchDetails
      .verifyTheMatchVideoPurchase({ matchId: matchID, sportType })
      .catch(() => undefined)
    answers.set(matchID, asking)
  }
  for (const entry of entries) {
    const isBought = !isPaid(entry) || (await answers.get(entry.match?.matchID))
    entry.checkVideoPurchase = isBought ?? entry.checkVideoPurchase
  }
}
