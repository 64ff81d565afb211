import type { Period } from '@/models/competition/period'
import {
  CompPlayerRankRequestBean,
  PeriodsRequestBean,
  PlayerRankDataModel,
  TeamRankDataModel,
} from '@/models/competition/rankings'
import { type Id, RequestGroup } from './request_group'

interface RankFilter {
  /** The chosen stages, each with its chosen groups and rounds. Without any, the whole competition counts. */
  periods?: Period[]
}

export class RequestTeamRank extends RequestGroup {
  async compPlayerRank(sportType: Id, competitionID: Id, filter: RankFilter = {}) {
    return (await this._rank('PlayerRank', sportType, competitionID, filter)).list(PlayerRankDataModel)
  }

  async compTeamRank(sportType: Id, competitionID: Id, filter: RankFilter = {}) {
    return (await this._rank('TeamRank', sportType, competitionID, filter)).list(TeamRankDataModel)
  }

  private _rank(kind: 'PlayerRank' | 'TeamRank', sportType: Id, competitionID: Id, filter: RankFilter) {
    const periods = filter.periods?.map(PeriodsRequestBean.ofPeriod)
    return periods?.length
      ? this.post(`CompPeriod${kind}`, CompPlayerRankRequestBean.of({ sportType, competitionID, periods }))
      : this.post(`Comp${kind}`, { SportType: sportType, CompetitionID: competitionID })
  }
}
