/*
 * Holds one section of the data tab as a single record with a slot for each kind of content. A
 * caller reads `sectionType` first and then opens the matching slot, which is optional, so it must
 * cope with an empty one. A new kind of section needs both a property and its entry in `fields`.
 */
import { CompetitionScoreRankGroupData } from '@/models/competition/score_rank'
import { cutInt, type Fields, looseText, Model, record, records } from '@/platform/model'
import { MatchDataPlayerAverageModel, MatchDataTeamAverageModel } from './match_data_average_models'
import {
  MatchDataFutureRecord,
  MatDataHistoryBattleModel,
  MatDataRecentBattleModel,
} from './match_data_battle_models'
import { MatchDataInjuryInfo, MatchDataTeamOverview } from './match_data_team_models'

/** A section of a match's data tab. */
export class MatDetailsDataModel extends Model {
  sectionName?: string
  /** A `MatDetailDataDisplayType`: it says which of the fields below carries the data. */
  sectionType?: number
  /**
   * The one slot that holds a list; the others hold a single record. Here a caller has to check
   * for an empty list as well as for undefined.
   */
  groupRank?: CompetitionScoreRankGroupData[]
  injurys?: MatchDataInjuryInfo
  historyBattle?: MatDataHistoryBattleModel
  recentBattle?: MatDataRecentBattleModel
  futureRecord?: MatchDataFutureRecord
  teamOverviews?: MatchDataTeamOverview
  teamAverage?: MatchDataTeamAverageModel
  playerAverageStats?: MatchDataPlayerAverageModel

  static fields: Fields<MatDetailsDataModel> = {
    sectionName: looseText,
    sectionType: cutInt,
    groupRank: records(() => CompetitionScoreRankGroupData).omitEmpty(),
    injurys: record(() => MatchDataInjuryInfo).omitEmpty(),
    historyBattle: record(() => MatDataHistoryBattleModel).omitEmpty(),
    recentBattle: record(() => MatDataRecentBattleModel).omitEmpty(),
    futureRecord: record(() => MatchDataFutureRecord).omitEmpty(),
    teamOverviews: record(() => MatchDataTeamOverview).omitEmpty(),
    teamAverage: record(() => MatchDataTeamAverageModel).omitEmpty(),
    playerAverageStats: record(() => MatchDataPlayerAverageModel).omitEmpty(),
  }
}
