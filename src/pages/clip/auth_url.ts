import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { parseStr } from '@/platform/loose'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

const ARCHIVED = 404

/** The address to play. After a refusal, which it tells, the address as it is. */
export async function authUrl(url: string, match?: MatDetailModel): Promise<string> {
  const { matchID, sportType, competitionID } = match ?? {}
  const asking = new RequestTool().matchDetails.matchLiveAuth(url, { matchID, sportType, competitionID })
  const reply = await asking.catch(() => undefined)
  const address = reply?.status === 1 && parseStr(reply.data)
  if (address) return address
  if (reply?.status !== ARCHIVED) G.toast(reply?.msg || '鉴权失败')
  return url
}
