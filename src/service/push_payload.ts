import { MatDetailView } from '@/pages/match/mat_details_view'
import type { Json } from '@/platform/model'
import { whileHere } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { ContentDetailPageRouter } from '@/routes/entity/page_routers'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { G } from '@/utils/g'

const Act = { content: 1, shortVideo: 2, match: 3, competition: 4, circle: 5 }

async function _openShortVideo(contentId: string, publishDate: string): Promise<void> {
  const detail = await whileHere(new RequestTool().content.getContentDetail(contentId, publishDate))
  if (detail?.headList) void ShortVideoView.startMyselfCallback([detail.headList.toDisplayData()])
}

/**
 * Opens the screen that a notification names; nothing when a value it needs is missing or malformed. It lies
 * over whatever the user is doing, which may be a post that nothing has saved.
 */
export async function openPushPayload(payload: Json): Promise<void> {
  const text = (key: string) =>
    typeof payload[key] === 'string' || typeof payload[key] === 'number' ? String(payload[key]) : ''
  const integer = (key: string) => (/^-?\d{1,15}$/.test(text(key)) ? Number(text(key)) : undefined)
  const [id, publishDate, circleId] = ['contentId', 'publishDate', 'communityId'].map(text)
  const [sportType, matchId, competitionID] = ['sportType', 'matchId', 'competitionID'].map(integer)

  switch (integer('act')) {
    case Act.content:
      if (id && publishDate) {
        G.pushNamed('/contentDetails', ContentDetailPageRouter.of({ id, publishDate }))
      }
      break
    case Act.shortVideo:
      if (id && publishDate) await _openShortVideo(id, publishDate)
      break
    case Act.match:
      if (sportType !== undefined && matchId !== undefined)
        MatDetailView.startMyselfGoHome({ sportType, matchID: matchId })
      break
    case Act.competition:
      if (sportType !== undefined && competitionID !== undefined) {
        G.pushNamed('/competitionDetails', CompPageRouter.of({ sportType, competitionID }))
      }
      break
    case Act.circle:
      if (circleId) G.pushNamed('/circle', circleId)
  }
}
