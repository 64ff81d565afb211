/*
 * Carries the squads of both sides together with the names and photos that title them.
 * MatMembersModel is the outer record; its two parts are optional and independent, so one can be
 * there without the other.
 */
import { PlayerInfoModel } from '@/models/player/player_info_data_model'
import { type Fields, Model, record, records, text } from '@/platform/model'

/**
 * The home and away properties mirror each other, so a change to one side usually needs its twin.
 * Either player list may be undefined as well as empty.
 */
export class MatTeamMembers extends Model {
  homeLeaderName?: string
  homeLeaderContact?: string
  awayLeaderName?: string
  awayLeaderContact?: string
  homeCoach?: string
  awayCoach?: string
  homePlayers?: PlayerInfoModel[]
  awayPlayers?: PlayerInfoModel[]

  static fields: Fields<MatTeamMembers> = {
    homeLeaderName: text,
    homeLeaderContact: text,
    awayLeaderName: text,
    awayLeaderContact: text,
    homeCoach: text,
    awayCoach: text,
    homePlayers: records(() => PlayerInfoModel).omitEmpty(),
    awayPlayers: records(() => PlayerInfoModel).omitEmpty(),
  }
}

export class MemberMatInfo extends Model {
  homeTeamName?: string
  awayTeamName?: string
  homeTeamPhoto?: string
  awayTeamPhoto?: string

  static fields: Fields<MemberMatInfo> = {
    homeTeamName: text,
    awayTeamName: text,
    homeTeamPhoto: text,
    awayTeamPhoto: text,
  }
}

/** The two squads of a match. */
export class MatMembersModel extends Model {
  teamMembers?: MatTeamMembers
  matchInfo?: MemberMatInfo

  static fields: Fields<MatMembersModel> = {
    teamMembers: record(() => MatTeamMembers).omitEmpty(),
    matchInfo: record(() => MemberMatInfo).omitEmpty(),
  }
}
