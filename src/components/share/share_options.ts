import type { ReModel } from '@/models/account/report_models'
import type { UserShareEventModel } from '@/models/account/user_activity_models'
import type { ShareInviteModel } from '@/models/content/share_invite_model'
import { type Json, type Model, Struct } from '@/platform/model'
import type { ShareState } from '@/platform/system'
import type { ShareItem } from '@/utils/host/share_tool'

/** The kind of page that shares. */
export const ShareSourceEnum = {
  TeamDetail: 'TeamDetail',
  CompetitionDetail: 'CompetitionDetail',
  MatchDetail: 'MatchDetail',
  LiveDetail: 'LiveDetail',
  Organization: 'Organization',
  /** A poster picture. */
  QrCodeDetail: 'QrCodeDetail',
} as const
export type ShareSourceEnum = keyof typeof ShareSourceEnum

export type ShareClickFunctionEnum = 'ReportChatRoom' | 'ShieldChatRoom' | 'ShieldLiveRoom'

/** The entries that a caller may switch. The four platforms and the system's share are always there. */
export class ShareMenuDisplayStatus extends Struct {
  showQrCode = true
  showDelete = false
  showCopyLink = true
  showReport = false
  showSaveImage = false
  showQuitTeam = false
  showDownload = false
  showReportChatRoom = false
  showShieldChatRoom = false
  showSummaryPoster = false
  showReportLiveRoom = false
}

export interface ShareMenuOptions extends ShareItem {
  sportType?: number
  videoUrl?: string
  videoTitle?: string
  visitMap?: Json
  /** Reported when the user has shared. */
  userShareEvent?: UserShareEventModel
  shareSource?: ShareSourceEnum
  /** The match, competition, team, room, organisation or feed item that is shared. */
  shareSourceDetails?: Model
  menuDisplayStatus?: ShareMenuDisplayStatus
  /** Told how a share, a save or leaving the team went. */
  callback?: (state?: ShareState) => void
  deleteTap?: () => void
  /** Its `liveRoomID` also brings up the chat room's entries. */
  report?: ReModel
  customClickFunctions?: Partial<Record<ShareClickFunctionEnum, () => void>>
  shareInvite?: ShareInviteModel
}
