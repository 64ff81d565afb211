/*
 * Models a competition's detail page: its facts, the display groups behind its tabs, and the
 * signed-in user's relation to it. That relation also comes as a separate record, which
 * `mergeUserInfo` lays over the details. `relations` then reports the favourite state and fan
 * count in the form shared with other things that can be followed, and `getNoticeList` digs the
 * notices out of the display groups.
 */
import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { ContentData } from '@/models/content/content_data'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { GroupDataModel } from '@/models/content/feed_models'
import { bool, type Fields, int, looseText, Model, record, records, text } from '@/platform/model'
import { Period } from './period'

/** The display groups from which the competition pages build their tabs and cards. */
export class CompetitionData extends Model {
  style?: number
  groupData?: GroupDataModel[]

  static fields: Fields<CompetitionData> = {
    style: int,
    groupData: records(() => GroupDataModel).omitEmpty(),
  }
}

/** The signed-in user's relation to a competition. */
export class CompUserInfoModel extends Model {
  /**
   * This and the three below replace the fields of the same names in `CompDetailsModel` on a
   * merge.
   */
  isFavorite?: boolean
  canManage?: boolean
  userRole?: number
  state?: number

  static fields: Fields<CompUserInfoModel> = {
    isFavorite: bool,
    canManage: bool,
    userRole: int,
    state: int,
  }
}

export class CompDetailsModel extends Model {
  competitionID?: number
  competitionLogo?: string
  logo?: string
  competitionName?: string
  competitionPublicityPic?: string
  seasonID?: number
  seasonName?: string
  sportType?: number
  competitionData?: CompetitionData
  periods?: Period[]
  /** The stages with the groups and rounds that the ranking filter offers. */
  periodGroups?: Period[]
  /** A `CompType`. */
  competitionType?: number
  /** A `CompStateType`; anything else has not started. */
  state?: number
  isFavorite?: boolean
  canManage?: boolean
  area?: string
  startDate?: string
  endDate?: string
  registrationBegin?: string
  registrationDeadline?: string
  matchCount?: number
  teamCount?: number
  playerCount?: number
  fansCount?: number
  hotCount?: number
  voteActivityID?: string
  nameOfVoteActivity?: string
  /**
   * The limits from here to `lessDoctorNum` are text even if sent as numbers. Convert them before
   * comparing, since as text "10" sorts before "9".
   */
  leastPlayerNum?: string
  mostPlayerNum?: string
  mostLeaderNum?: string
  lessLeaderNum?: string
  mainCoachNum?: string
  mostCoachNum?: string
  lessCoachNum?: string
  mostDoctorNum?: string
  lessDoctorNum?: string
  proclamation?: string
  organizer?: string
  contractor?: string
  teamApplyIntroduce?: ContentData[]
  ruleDescription?: string
  /** HTML. */
  winDescription?: string
  /** The smaller, the more management rights; empty for none. */
  userRole?: number
  address?: string
  vipID?: string

  static fields: Fields<CompDetailsModel> = {
    competitionID: int,
    competitionLogo: text,
    logo: text,
    competitionName: text,
    competitionPublicityPic: text,
    seasonID: int,
    seasonName: text,
    sportType: int,
    competitionData: record(() => CompetitionData).omitEmpty(),
    periods: records(() => Period).omitEmpty(),
    periodGroups: records(() => Period).readOnly(),
    competitionType: int,
    state: int,
    isFavorite: bool,
    canManage: bool,
    area: text,
    startDate: text,
    endDate: text,
    registrationBegin: text,
    registrationDeadline: text,
    matchCount: int,
    teamCount: int,
    playerCount: int,
    fansCount: int,
    hotCount: int,
    voteActivityID: text,
    nameOfVoteActivity: text,
    leastPlayerNum: looseText,
    mostPlayerNum: looseText,
    mostLeaderNum: looseText,
    lessLeaderNum: looseText,
    mainCoachNum: looseText,
    mostCoachNum: looseText,
    lessCoachNum: looseText,
    mostDoctorNum: looseText,
    lessDoctorNum: looseText,
    proclamation: looseText,
    organizer: looseText,
    contractor: looseText,
    teamApplyIntroduce: records(() => ContentData).readOnly(),
    ruleDescription: looseText,
    winDescription: looseText,
    userRole: int,
    address: text,
    vipID: text.key('vipId'),
  }

  /**
   * Builds a new array on each access, so one taken before `mergeUserInfo` keeps the old favourite
   * state. The sport goes along with the id here, unlike in the relation of a user.
   */
  get relations(): RelationNews[] {
    const { competitionID: id, sportType, isFavorite, fansCount } = this
    return [{ type: FavType.competition, id, sportType, is: isFavorite, count: fansCount }]
  }

  /**
   * Takes the first group keyed `notice` and, of its list, only the first entry: with two entries,
   * the second one's data is not returned. A missing step anywhere on the way gives undefined, not
   * an empty array, so callers must handle that.
   */
  getNoticeList(): DisDataModel[] | undefined {
    const notices = this.competitionData?.groupData?.find((group) => group.groupKey === 'notice')
    return notices?.list?.[0]?.displayDatas
  }

  /**
   * Run it after the details are read, because it overwrites what they hold. `fansCount` is left
   * alone, so a changed favourite state doesn't move the count.
   */
  mergeUserInfo(info?: CompUserInfoModel): void {
    // Without a record, the values from the details stay.
    if (!info) return
    // All four are copied as they are, also when undefined: an `isFavorite` of true becomes
    // undefined if the record lacks it.
    this.isFavorite = info.isFavorite
    this.canManage = info.canManage
    this.userRole = info.userRole
    // Replaces the competition's own state too, so whatever reads `state` after a merge sees the
    // value from the user's record.
    this.state = info.state
  }
}
