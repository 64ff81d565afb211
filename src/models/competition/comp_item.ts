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
}

export class PlayerComp extends TeamCompItem {}
