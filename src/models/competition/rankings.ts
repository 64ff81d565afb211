import { type Fields, int, list, local, looseInt, looseText, Model, records, text } from '@/platform/model'
import { type Period, WHOLE_STAGE } from './period'

class RankRow extends Model {
  /** The place that the server sent. */
  rank?: number
  /** The place that the ranking tab worked out among all groups. */
  rankInAll?: number
  /** The place that it worked out within the row's own group. */
  rankInGroup?: number
  teamLogo?: string
  teamName?: string
  total = ''
  /** A part of the total, such as the penalties among the goals. */
  include = ''
  avg = ''
  groupName?: string
  groupID?: number

  static fields: Fields<RankRow> = {
    rank: looseInt,
    rankInAll: local,
    rankInGroup: local,
    teamLogo: text,
    teamName: text,
    total: looseText.or(''),
    include: looseText.or(''),
    avg: looseText.or(''),
    groupName: text,
    groupID: looseInt,
  }
}

export class PlayerRankGroupData extends RankRow {
  playerID?: number
  playerNo?: string
  playerName?: string
  playerPhoto?: string
  teamID?: number
  flatWins?: number
  flatLoses?: number

  static fields: Fields<PlayerRankGroupData> = {
    ...RankRow.fields,
    playerID: int.key('playerId'),
    playerNo: text,
    playerName: text,
    playerPhoto: text,
    teamID: int.key('teamId'),
    flatWins: int,
    flatLoses: int,
  }
}

export class TeamRankGroupData extends RankRow {
  teamID?: number

  static fields: Fields<TeamRankGroupData> = {
    ...RankRow.fields,
    teamID: looseInt,
  }
}

/** One named ranking of players. */
export class PlayerRankDataModel extends Model {
  groupName?: string
  groupData?: PlayerRankGroupData[]

  static fields: Fields<PlayerRankDataModel> = {
    groupName: text,
    groupData: records(() => PlayerRankGroupData).omitEmpty(),
  }
}

/** One named ranking of teams. */
export class TeamRankDataModel extends Model {
  groupName?: string
  groupData?: TeamRankGroupData[]

  static fields: Fields<TeamRankDataModel> = {
    groupName: text,
    groupData: records(() => TeamRankGroupData).omitEmpty(),
  }
}

/** What the ranking filter chose of one stage. Two empty lists ask for all of it. */
export class PeriodsRequestBean extends Model {
  periodID?: number
  groupIDs: number[] = []
  names: string[] = []

  static fields: Fields<PeriodsRequestBean> = {
    periodID: int.key('PeriodID'),
    groupIDs: list(int)
      .key('GroupIDs')
      .or(() => []),
    names: list(text)
      .key('Names')
      .or(() => []),
  }

  static ofPeriod({ periodID, dicList = [] }: Period): PeriodsRequestBean {
    const bean = PeriodsRequestBean.of({ periodID })
    if (dicList.some((entry) => entry.name === WHOLE_STAGE)) return bean
    for (const { value, isRound, name } of dicList) {
      if (value && !isRound) bean.groupIDs.push(value)
      else if (name !== undefined) bean.names.push(name)
    }
    return bean
  }
}

/** The body of a filtered ranking request, for players and teams alike. */
export class CompPlayerRankRequestBean extends Model {
  sportType?: number
  competitionID?: number
  periods?: PeriodsRequestBean[]

  static fields: Fields<CompPlayerRankRequestBean> = {
    sportType: int.key('SportType'),
    competitionID: int.key('CompetitionID'),
    periods: records(() => PeriodsRequestBean).key('Periods'),
  }
}
