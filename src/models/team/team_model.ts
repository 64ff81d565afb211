import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import {
  bool,
  cutInt,
  type Fields,
  flag,
  int,
  type Json,
  local,
  looseText,
  Model,
  text,
} from '@/platform/model'

/** A team, in every list and page. Its JSON form is the body of a team update. */
export class TeamModel extends Model {
  joinType?: number
  joinTypeTitle?: string
  activityMatchCount?: number
  sportType?: number
  teamID?: number
  teamName?: string
  shortName?: string
  teamLogo?: string
  teamLeader?: string
  teamLeaderContact?: string
  coachName?: string
  coachContact?: string
  homeClothesColor?: number
  awayClothesColor?: number
  /** In a competition's teams: the players on the entry list. */
  playerSum?: number
  playerCount?: number
  areaID?: number
  areaName?: string
  stadium?: string
  website?: string
  address?: string
  adoptJoin?: boolean
  adoptInvite?: boolean
  adoptBattle?: boolean
  profile?: string
  managerID?: string
  managerName?: string
  managerPhone?: string
  win?: number
  flat?: number
  lose?: number
  total?: number
  establishDate?: string
  createDate?: string
  cityName?: string
  /** 1 when the user follows the team. */
  isFlow?: number
  fansCount?: number
  isTeamPlayer?: boolean
  isTeamMember?: boolean
  isTeamManager?: boolean
  /** Already entered in the competition that the user is registering for. */
  hasPating?: boolean
  /** The competition's decision on the entry; empty while undecided. */
  isJoinMatch?: boolean
  /** The team's own answer to the entry; empty while unanswered. */
  isTeamAccept?: boolean
  isFullPlayer?: boolean
  /** The password for joining. */
  entryCode?: string
  characteristic?: string
  hasEntryCode?: boolean
  /** The default formation. */
  lineup?: string
  matchRules?: number
  /** With the listing organisation: 0 none, 1 the team applied, 2 the team was invited. */
  cooperationStatus = 0
  /** Join requests that wait for a decision. */
  unTeamAcceptCount?: number
  isPinned?: boolean

  static fields: Fields<TeamModel> = {
    joinType: cutInt,
    joinTypeTitle: looseText,
    activityMatchCount: cutInt,
    sportType: cutInt,
    teamID: cutInt.key('teamId'),
    teamName: looseText,
    shortName: looseText,
    teamLogo: looseText,
    teamLeader: looseText,
    teamLeaderContact: looseText,
    coachName: looseText,
    coachContact: looseText,
    homeClothesColor: cutInt,
    awayClothesColor: cutInt,
    playerSum: cutInt,
    playerCount: cutInt,
    areaID: cutInt.key('areaId'),
    areaName: looseText,
    stadium: looseText,
    website: looseText,
    address: looseText,
    adoptJoin: bool,
    adoptInvite: bool,
    adoptBattle: bool,
    profile: looseText,
    managerID: looseText.key('managerId'),
    managerName: looseText,
    managerPhone: looseText,
    win: cutInt,
    flat: cutInt,
    lose: cutInt,
    total: cutInt,
    establishDate: looseText,
    createDate: looseText,
    cityName: looseText,
    isFlow: cutInt,
    fansCount: cutInt,
    isTeamPlayer: bool.or(false),
    isTeamMember: bool.or(false),
    isTeamManager: bool.or(false),
    hasPating: bool.or(false),
    isJoinMatch: bool,
    isTeamAccept: bool,
    isFullPlayer: bool.or(false),
    entryCode: looseText,
    characteristic: looseText,
    hasEntryCode: bool.or(false),
    lineup: looseText,
    matchRules: cutInt,
    cooperationStatus: int.or(0),
    unTeamAcceptCount: int.or(0),
    isPinned: local,
  }

  get relations(): RelationNews[] {
    const { teamID: id, sportType, isFlow, fansCount } = this
    return [{ type: FavType.team, id, sportType, is: isFlow, count: fansCount }]
  }
}

export class CreateTeamModel extends Model {
  teamName?: string
  sportType?: number
  teamLogo?: string
  areaName?: string
  areaID?: number
  entryCode?: string

  static fields: Fields<CreateTeamModel> = {
    teamName: text.key('TeamName'),
    sportType: int,
    teamLogo: text.key('TeamLogo'),
    areaName: text.key('AreaName'),
    areaID: int.key('AreaID'),
    entryCode: text.key('EntryCode'),
  }

  /** The server also expects the keys that the form doesn't ask for. */
  toJson(): Json {
    const { EntryCode, ...team } = super.toJson()
    return {
      TeamId: null,
      ...team,
      ContactName: null,
      ContactPhone: null,
      HomeClothesColor: null,
      AwayClothesColor: null,
      EntryCode,
    }
  }
}

/** The user's rights on the team or competition that owns an album. */
export class TeamPermiss extends Model {
  isManager = false
  isCompetitionManager = false
  isTeamPlayer = false

  static fields: Fields<TeamPermiss> = {
    isManager: flag,
    isCompetitionManager: flag,
    isTeamPlayer: flag,
  }
}
