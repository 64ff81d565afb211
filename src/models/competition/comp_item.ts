import { Comp, CompData, SeasonDataModel } from '@/models/match/mat_comp'
import { type Fields, int, Model, text } from '@/platform/model'

// The competitions of a team and those of a player come in the same shape.

export class TeamCompItem extends Model {
  competitionID?: number
  /** The season. */
  sessionID?: number
  competitionName?: string
  competitionLogo?: string
  startDate?: string
  endDate?: string
  state?: number
  sportType?: number
  /** Players per side. */
  competitionRules?: number
  areaName?: string

  static fields: Fields<TeamCompItem> = {
    competitionID: int,
    sessionID: int,
    competitionName: text,
    competitionLogo: text,
    startDate: text,
    endDate: text,
    state: int,
    sportType: int,
    competitionRules: int,
    areaName: text,
  }

  /** As a row of competition lists. */
  toCompData(): CompData {
    const { competitionID, competitionName, sportType, sessionID: seasonID, areaName } = this
    const { competitionLogo, competitionRules, startDate, endDate, state } = this
    return CompData.of({
      competition: Comp.of({ competitionID, competitionName, name: competitionName, sportType, seasonID }),
      season: SeasonDataModel.of({ competitionLogo, competitionRules, startDate, endDate, state }),
      cityName: areaName,
    })
  }
}

export class PlayerComp extends TeamCompItem {}
