/*
 * Holds the arguments for opening pages of teams, players, coaches, albums and claims. The classes
 * have fields but no methods, because a page that opens again after a restart gets a plain object
 * with the same fields. What has to be worked out from such an argument is therefore done by free
 * functions, which read fields and work on either form.
 */
import type { ClaimListItemDataModel } from '@/models/career/claim_list_data_model'
import type { AlbumModel } from '@/models/competition/album_model'
import type { CompetitionData } from '@/models/competition/comp_details_model'
import type { TeamCompItem } from '@/models/competition/comp_item'
import type { MatchBase } from '@/models/match/match_base'
import type { TeamPermiss } from '@/models/team/team_model'
import { Struct } from '@/platform/model'

export class TeamDetailsPageRouter extends Struct {
  sportType?: number
  teamID?: number
  competitionID?: number
  competitionState?: number
  competitionName?: string
  /** Name and logo are shown until the team is loaded. */
  teamName?: string
  teamLogo?: string
  isManager?: boolean
  /** Only then is the team loaded within `competitionID` and `seasonID`. */
  fromCompetition?: boolean
  seasonID?: number
  lineup?: string
  matchRules?: number
  /** The videos page lists the videos of `playerID`. */
  playerMode?: boolean
  playerID?: number
  competitionData?: CompetitionData
  competitions?: TeamCompItem[]
  competitionAlbums?: boolean
  userRole?: number
}

/** For requests of the team's data. */
export function seasonOf(
  team: TeamDetailsPageRouter,
): Record<'competitionID' | 'seasonID', number | undefined> {
  // Without the flag both ids come out undefined even when the argument has them, so competitionID
  // 8 on a team opened from elsewhere doesn't narrow the request. Both keys are present in either
  // case.
  const { competitionID, seasonID } = team.fromCompetition ? team : {}
  return { competitionID, seasonID }
}

/**
 * The check for undefined must stay: `includes` finds undefined too, so a team without an id would
 * count as playing in a match where one side has no id yet.
 */
export const playsIn = ({ teamID }: TeamDetailsPageRouter, { homeTeamID, awayTeamID }: MatchBase): boolean =>
  teamID !== undefined && [homeTeamID, awayTeamID].includes(teamID)

export class TeamDutyPageRouter extends Struct {
  sportType?: number
  teamID?: number
  playerID?: number
  /** `TeamDutyType` values. */
  duties?: number[]
}

export class AlbumPageRouter extends Struct {
  teamID?: number
  competitionID?: number
  seasonID?: number
  isCompetition?: boolean
  sportType?: number
  album?: AlbumModel
  permission?: TeamPermiss
}

export class PlayerDetailsPageRouter extends Struct {
  sportType?: number
  playerID?: number
  embedded = false
  competitionID?: number
  seasonID?: number
  tabIndex = 0
  subTabIndex = 0
}

export class CoachJudgePageRouter extends Struct {
  userID?: string
  sportType?: number
  /** Empty for a referee. */
  coachID?: string
  refereeID?: string
}

export class MineArchivesPageRouter extends Struct {
  sportType?: number
  createdCallback?: () => void
}

export class ClaimPageRouter extends Struct {
  /** 0 a claim, 1 an appeal. */
  kind?: number
  item?: ClaimListItemDataModel
}
