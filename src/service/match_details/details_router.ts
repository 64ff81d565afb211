/*
 * Builds the route to a match's page and, when video is asked for, picks the tab it opens on.
 */
import { MatStateType } from '@/common/match_status'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'

function _videoTab(match: MatInfoDataModel): number {
  if (match.isOnline) return 2
  const onlyRecording = match.isHaveRecord && !match.isHaveCollectVideo
  // An ended match opens on 1 only if it has a recording and no collected video; with both, or
  // before the end, it is 0.
  return match.matchStatus === MatStateType.end && onlyRecording ? 1 : 0
}

/** With `showVideo` the page starts on the tab that holds the match's video. */
export function getMatchDetailsRouter(showVideo: boolean, matchInfo: MatInfoDataModel): MatDetailsPageRouter {
  return MatDetailsPageRouter.of({ matchInfo, pageIndex: showVideo ? _videoTab(matchInfo) : undefined })
}
