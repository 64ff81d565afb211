import { MediaRate } from '@/common/media_rate'
import type { UserDataModel } from '@/models/account/user_data_model'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { RelCircle } from '@/models/content/publish_models'
import { Struct } from '@/platform/model'
import type { OrganiPageRouter } from './competition_routers'

export class HomeLocationRouter extends Struct {
  savesHomeCity = true
}

export class WebviewPageRouter extends Struct {
  title?: string
  url?: string
  /** Hex texts. */
  titleColor?: string
  titleBgColor?: string
  showShare?: boolean
  statusBarBrightness?: 'light' | 'dark'
  showSave?: boolean
}

/** Which rooms the live page lists. */
export class LiveMoreRouter extends Struct {
  liveType = 3
  /** 2 for all sports. */
  sportType = 2
}

export class ContentDetailPageRouter extends Struct {
  id?: string
  publishDate?: string
  /** The competition that published it. */
  comp?: CompDetailsModel
  user?: UserDataModel
}

export class CommentPageRouter extends Struct {
  contentID?: string
  publishDate?: string
  commentID?: string
}

export class UserPageRouter extends Struct {
  tabIndex = 0
  userID?: string
  isLive?: boolean
  roomID?: string
}

export class ShortVideoPageRouter extends Struct {
  path?: string
  mediaRate = MediaRate.normal
  /** Seconds. */
  trimStart?: number
  trimEnd?: number
  clipLength?: number
  duration?: number
  aspectRatio?: number
  circle?: RelCircle
}

export class SearchPageRouter extends Struct {
  tabIndex = 0
  hotWordSearchType?: number
  keyword = ''
  /** Restricts the search to one kind. */
  organization?: OrganiPageRouter
}

export class FeedbackPageRoute extends Struct {
  userID?: string
  nickName?: string
  photo?: string
}

export class StadiumPageRouter extends Struct {
  stadiumID?: number
}

export class VerifyPhonePageRouter extends Struct {
  /** 1 checks the bound account, 2 changes the password. */
  purpose?: number
  phone?: string
}

export class TeenagerModeParametersModel extends Struct {
  /** Sets a new PIN and turns the mode on; otherwise asks for the stored one. */
  isSetPassword = false
  /** Opened by the usage timer. */
  isTimeInput = false
  isCanPop = true
}
