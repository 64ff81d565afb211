/*
 * Fetches the rankings of a competition's players or teams, either over the whole competition or
 * over chosen stages. Each public method names a pair of endpoints, `_rank` picks one by the
 * stages, and the method turns the rows into its model.
 */
import type { Period } from '@/models/competition/period'
import {
  CompPlayerRankRequestBean,
  PeriodsRequestBean,
  PlayerRankDataModel,
  TeamRankDataModel,
} from '@/models/competition/rankings'
import { type Ids, RequestGroup } from './request_group'

interface RankQuery extends Ids<'sportType' | 'competitionID'> {
  /** The chosen stages, each with its chosen groups and rounds. Without any, the whole competition counts. */
  periods?: Period[]
}

export class RequestTeamRank extends RequestGroup {
  async compPlayerRank(query: RankQuery) {
    const endpoints = { all: 'CompPlayerRank', ofPeriods: 'CompPeriodPlayerRank' }
    return (await this._rank(endpoints, query)).rows(PlayerRankDataModel)
  }

  async compTeamRank(query: RankQuery) {
    const endpoints = { all: 'CompTeamRank', ofPeriods: 'CompPeriodTeamRank' }
    return (await this._rank(endpoints, query)).rows(TeamRankDataModel)
  }

  /**
   * A missing list and an empty one both leave `chosen` at length 0 and post to `all`; one stage
   * or more posts to `ofPeriods`.
   */
  private _rank(
    { all, ofPeriods }: { all: string; ofPeriods: string },
    { sportType, competitionID, periods = [] }: RankQuery,
  ) {
    const chosen = periods.map(PeriodsRequestBean.ofPeriod)
    return chosen.length
      ? this.post(ofPeriods, CompPlayerRankRequestBean.of({ sportType, competitionID, periods: chosen }))
      : this.post(all, { SportType: sportType, CompetitionID: competitionID })
  }
}
