import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { LiveRoomMatchDetailMain } from '@/pages/live_room/live_room_match_detail_main_view'
import { FtbDetailsDynamicView } from '@/pages/match_tabs/ftb_details_dynamic_view'
import { MatDetailChatView } from '@/pages/match_tabs/mat_detail_chat_view'
import { screen } from '@/platform/screen'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { getMatchDetailsRouter } from '@/service/match_details/details_router'
import { G } from '@/utils/g'

/** A fixture whose teams are still to be decided has no id. */
async function _open(router?: MatDetailsPageRouter): Promise<unknown> {
  if (router?.matchInfo?.matchID) return LiveRoomMatchDetailMain.push(router)
  G.toast('该比赛尚未安排')
  return false
}

/** By name, since two numbers are easily swapped. */
type MatchKey = Pick<MatInfoDataModel, 'sportType' | 'matchID'>

function startMyselfById(
  { sportType, matchID }: MatchKey,
  options: Pick<MatDetailsPageRouter, 'pageIndex' | 'floatModel'> = {},
): Promise<unknown> {
  return _open(
    MatDetailsPageRouter.of({ matchInfo: MatInfoDataModel.of({ sportType, matchID }), ...options }),
  )
}

function startMyselfShowVideo(match: MatInfoDataModel | undefined, showVideo: boolean): void {
  void _open(match && getMatchDetailsRouter(showVideo, match))
}

/** Fetches all that a match opens with, the two likeliest tabs included. */
async function preloadAll(): Promise<void> {
  const views = [LiveRoomMatchDetailMain, MatDetailView, MatDetailChatView, FtbDetailsDynamicView]
  await Promise.all(views.map((view) => view.preload()))
}

export const MatDetailView = screen(() => import('./details/mat_details_body'), {
  /** Answers what the page is closed with, or false when there is no match to open. */
  startMyselfById,
  startMyselfShowVideo,
  preloadAll,
  startMyself: (match: MatInfoDataModel | undefined) => startMyselfShowVideo(match, false),
  startMyselfGoHome: (match: MatchKey) => void startMyselfById(match),
})
