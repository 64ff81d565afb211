/*
 * Builds everything the share menu needs from a match record: title, link, picture, report data
 * and the menu entries to show. The chat room's state is used when the viewer reports or blocks
 * the room, and an optional video adds a download entry.
 */
import { settings } from '@/common/settings'
import { TargetType } from '@/common/target_type'
import type { ChatRoomStay } from '@/components/chat/chat_room_stay'
import {
  ShareMenuDisplayStatus,
  type ShareMenuOptions,
  ShareSourceEnum,
} from '@/components/share/share_options'
import { ReModel } from '@/models/account/report_models'
import { UserShareEventModel } from '@/models/account/user_activity_models'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { RequestConstUrl } from '@/request/request_const_url'
import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'

const SHARE_EVENT = 69
const MATCH_SHARE = 3

/** The video that the sheet offers to save. */
export type VideoToSave = Pick<ShareMenuOptions, 'videoUrl' | 'videoTitle' | 'visitMap'>

export function shareMatch(match: MatDetailModel, chat: ChatRoomStay, video?: VideoToSave): void {
  const { matchID, sportType, homeScoreAll = 0, awayScoreAll = 0 } = match
  // A match with a score but no goals recorded reads 0-0, while one without a score reads VS, as
  // in "甲 VS 乙 2030-05-02 19:00".
  const score = match.hasScore ? `${homeScoreAll}-${awayScoreAll}` : 'VS'
  const [home, away] = [match.homeTeamName, match.awayTeamName].map(StringTool.isolate)
  // A date that can't be formatted is shown as it came.
  const date = TimeTool.formatDate(match.date, 'yyyy-MM-dd HH:mm') || match.date
  G.showShareMenu({
    title: [home, score, away, date].join(' '),
    text: [match.competitionName, match.roundName].join(' '),
    url: `${RequestConstUrl.getMatchShareUrl()}?MatchId=${matchID}&sportType=${sportType}${match.getArenaParam()}`,
    imageUrl: match.competitionLogo || settings.appIcon,
    shareSource: ShareSourceEnum.MatchDetail,
    shareSourceDetails: match,
    userShareEvent: new UserShareEventModel(SHARE_EVENT, MATCH_SHARE, { paramID: matchID }),
    ...video,
    report: ReModel.of({
      reportType: TargetType.match,
      liveRoomID: match.getChatRoomID(),
      matchID,
      sportType,
    }),
    menuDisplayStatus: ShareMenuDisplayStatus.of({
      showDownload: video !== undefined,
      showReportChatRoom: true,
      showShieldChatRoom: true,
    }),
    customClickFunctions: {
      // Wrapped in arrow functions so that the methods keep their chat object when the menu calls
      // them.
      ReportChatRoom: () => chat.reportChatRoom(),
      ShieldChatRoom: () => chat.shieldChatRoom(),
    },
  })
}
