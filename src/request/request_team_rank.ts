import type { Period } from '@/models/competition/period'
import {
  CompPlayerRankRequestBean,
  PeriodsRequestBean,
  PlayerRankDataModel,
  TeamRankDataModel,
} from '@/models/competition/rankings'
import { type Id, type Ids, RequestGroup } from './request_group'

interface RankFilter {
  /** The chosen stages, each with its chosen groups and rounds. Without any, the whole competition counts. */
  periods?: Period[]
}

export class RequestTeamRank extends RequestGroup {
  async compPlayerRank({
    sportType,
    competitionID,
    filter = {},
  }: Ids<'sportType' | 'competitionID'> & { filter?: RankFilter }) {
    const endpoints = { all: 'CompPlayerRank', ofPeriods: 'CompPeriodPlayerRank' }
    return (await this._rank(endpoints, sportType, competitionID, filter)).rows(PlayerRankDataModel)
  }

  async compTeamRank({
    sportType,
    competitionID,
    filter = {},
  }: Ids<'sportType' | 'competitionID'> & { filter?: RankFilter }) {
    const endpoints = { all: 'CompTeamRank', ofPeriods: 'CompPeriodTeamRank' }
    return (await this._rank(endpoints, sportType, competitionID, filter)).rows(TeamRankDataModel)
  }

  private _rank(
    { all, ofPeriods }: { all: string; ofPeriods: string },
    sportType: Id,
    competitionID: Id,
    filter: RankFilter,
  ) {
    const periods = filter.periods?.map(PeriodsRequestBean.ofPeriod)
    return periods?.length
      ? this.post(ofPeriods, CompPlayerRankRequestBean.of({ sportType, competitionID, periods }))
      : this.post(all, { SportType: sportType, CompetitionID: competitionID })
  }
}
