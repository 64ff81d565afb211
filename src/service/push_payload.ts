/*
 * Turns a notification's payload into a function that opens the screen it names. Finding and
 * opening are separate steps, so content can be fetched first and the caller chooses the moment to
 * open. A payload that can't be used gives a function that does nothing, which can be called like
 * the others.
 */
import { MatDetailView } from '@/pages/match/mat_details_view'
import type { Json } from '@/platform/model'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { G } from '@/utils/g'

const Act = { content: 1, shortVideo: 2, match: 3, competition: 4, circle: 5 }

/**
 * Content that is gone still gives a function, one that shows a toast. A failed request rejects
 * instead and is left to the caller.
 */
async function _findShortVideo(contentID: string, publishDate: string): Promise<() => unknown> {
  const detail = await new RequestTool().content.getContentDetail(contentID, publishDate)
  if (!detail?.headList) return () => G.toast('该视频不存在或已删除')
  const video = detail.headList.toDisplayData()
  return () => ShortVideoView.startMyselfCallback([video])
}

/**
 * What opens the screen that a notification names; nothing when a value it needs is missing or malformed. It is to lie
 * over whatever the user is doing, which may be a post that nothing has saved.
 */
export async function findPushed(payload: Json): Promise<() => unknown> {
  // Other types count as empty, since `String(['5'])` would pass for '5'.
  const text = (key: string) =>
    typeof payload[key] === 'string' || typeof payload[key] === 'number' ? String(payload[key]) : ''
  // Fifteen digits always fit a number exactly. '5x' and an empty text give undefined, but '0'
  // gives 0, a valid sport, so the checks below compare with undefined.
  const integer = (key: string) => (/^-?\d{1,15}$/.test(text(key)) ? Number(text(key)) : undefined)
  const [id, publishDate, circleID] = ['contentId', 'publishDate', 'communityId'].map(text)
  const [sportType, matchID, competitionID] = ['sportType', 'matchId', 'competitionID'].map(integer)
  const act = integer('act')

  if (id && publishDate) {
    if (act === Act.shortVideo) return _findShortVideo(id, publishDate)
    const content = ContentDetailPageRouter.of({ id, publishDate })
    if (act === Act.content) return () => G.pushNamed('/contentDetails', content)
  }
  if (act === Act.match && sportType !== undefined && matchID !== undefined)
    return () => MatDetailView.startMyselfGoHome({ sportType, matchID })
  if (act === Act.competition && sportType !== undefined && competitionID !== undefined)
    return () => G.pushNamed('/competitionDetails', CompPageRouter.of({ sportType, competitionID }))
  if (act === Act.circle && circleID) return () => G.pushNamed('/circle', circleID)
  return () => {}
}
