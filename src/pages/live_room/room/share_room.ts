/*
 * Opens the share menu for a room, with a link that carries the room's id. The signed-in user
 * decides which report and shield entries appear, and those entries call back into the page and
 * its chat.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import { ReModel } from '@/models/account/report_models'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { RequestConstUrl } from '@/request/request_const_url'
import { G } from '@/utils/g'
import type { RoomPageState } from './room_page_state'

/**
 * `videoUrl` is for a replay: leaving it undefined hides the download entry, while any string,
 * even an empty one, shows it.
 */
export function shareRoom(room: LiRoomDetailDataModel, page: RoomPageState, videoUrl?: string): void {
  const { user } = CacheUserTool
  // Somebody who is not signed in counts as a guest too. Only the room's owner loses the entries
  // for reporting and shielding the chat.
  const isGuest = !user || user.id !== room.userID
  G.showShareMenu({
    title: room.roomName,
    text: '快人一步，来Korvel看精彩直播',
    url: `${RequestConstUrl.getLiveShareUrl()}?roomID=${encodeURIComponent(room.id ?? '')}`,
    imageUrl: room.coverPhoto,
    videoUrl,
    videoTitle: room.roomName,
    // The sheet looks the chat's shield up under this id.
    report: ReModel.of({ liveRoomID: room.roomID }),
    shareSource: ShareSourceEnum.LiveDetail,
    shareSourceDetails: room,
    menuDisplayStatus: ShareMenuDisplayStatus.of({
      showDownload: videoUrl !== undefined,
      showReportChatRoom: isGuest,
      showShieldChatRoom: isGuest,
      showReportLiveRoom: true,
    }),
    customClickFunctions: {
      ReportChatRoom: () => page.chat.reportChatRoom(),
      ShieldChatRoom: () => page.chat.shieldChatRoom(),
      ShieldLiveRoom: () => page.showReportDialog(),
    },
  })
}
