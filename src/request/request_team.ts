import { UserDataModel } from '@/models/account/user_data_model'
import { type AlbumItemModel, AlbumModel } from '@/models/competition/album_model'
import { FindPlazaModel } from '@/models/content/feed_models'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TeamAndPlayerModel } from '@/models/match/team_and_player_model'
import { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { TeamEnterForCompModel } from '@/models/team/team_details_data_model'
import { TeamDetailLineUpDataModel, type TeamDetailLineUpPlayerModel } from '@/models/team/team_line_up'
import { type CreateTeamModel, TeamModel } from '@/models/team/team_model'
import { TeamBtbStatDataModel, TeamFtbStatDataModel } from '@/models/team/team_stat_data'
import { isJson } from '@/platform/model'
import { type Id, RequestGroup, type Text } from './request_group'
import { dropShielded } from './shield_filter'

/** Narrows a team's data to one season of a competition. */
interface Season {
  competitionID?: number
  seasonID?: number
}

interface LineUpKey extends Season {
  teamID: Id
  sportType: Id
  /** Players per side. */
  MatchesPeople: Id
  MatchesPeopleRule: Text
}

function _lineUpBody({
  teamID,
  sportType,
  MatchesPeople,
  MatchesPeopleRule,
  competitionID,
  seasonID,
}: LineUpKey) {
  return { teamID, sportType, MatchesPeople, MatchesPeopleRule, competitionID, seasonID }
}

export class RequestTeam extends RequestGroup {
  /** `teamType`: 0 managed, 1 joined, 2 followed. A refusal without a list fails. */
  async getMineTeam(
    page: number,
    teamType: number,
    { sportType, competitionId }: { sportType?: number; competitionId?: number } = {},
  ) {
    const reply = await this.post('MyTeams', { teamType, page, sportType, competitionId })
    return reply.rows(TeamModel)
  }

  async playerHistoryTeams(page: number, playerID: Id, sportType: Id) {
    return (await this.post('PlayerHistoryTeams', { sportType, page, playerID })).rows(HistoryTeamsModel)
  }

  /** Succeeded when the reply's `status` is 1. */
  createTeam(team: CreateTeamModel) {
    return this.change('team', undefined, 'TeamCreate', team)
  }

  /** Succeeded when the reply's `status` is 1. */
  teamUpdate(team: TeamModel) {
    return this.change('team', team.teamId, 'TeamUpdate', team)
  }

  // A team's pages

  getTeamDetail(competitionID: Id, seasonID: Id, sportType: Id, TeamID: Id) {
    return this.post('TeamDetail', { sportType, TeamID, competitionID, seasonID })
  }

  async getTeamInfo(sportType: Id, TeamID: Id, { competitionID, seasonID }: Season = {}) {
    const reply = await this.post('TeamInfo', { sportType, TeamID, competitionID, seasonID })
    return reply.okOrToast() && reply.hasData ? reply.one(TeamModel) : undefined
  }

  async teamDetailNews(
    competitionID: Id,
    seasonID: Id,
    sportType: Id,
    TeamID: Id,
    { minTime }: { minTime?: string } = {},
  ) {
    const reply = await this.post('teamDetailNews', { TeamID, sportType, competitionID, seasonID, minTime })
    return dropShielded(reply.page(FindPlazaModel))
  }

  /** A refusal without a list fails. */
  async getTeamMatchSchedule(
    isFuture: boolean | undefined,
    matchDate: Text,
    sportType: Id,
    TeamID: Id,
    { competitionID, seasonID }: Season = {},
  ) {
    const reply = await this.post('TeamSchedule', {
      sportType,
      matchDate,
      isFuture,
      TeamID,
      competitionID,
      seasonID,
    })
    return reply.rows(MatInfoDataModel)
  }

  /** Only for a match outside any competition. */
  teamMatchDelete(matchID: Id, sportType: Id) {
    return this.change('match', matchID, 'TeamMatchDelete', { matchID, sportType }, { isDeleted: true })
  }

  teamCompetitions(competitionID: Id, seasonID: Id, sportType: Id, TeamId: Id) {
    return this.post('TeamCompetitions', { TeamId, sportType, competitionID, seasonID })
  }

  /** Fails when the reply has no statistics. */
  async getFbTeamStat(TeamID: Id, statType: Id, searchType: Id, competitionID: Id, seasonID: Id) {
    const reply = await this.post('FbTeamStatData', { TeamID, statType, searchType, competitionID, seasonID })
    return reply.require(reply.one(TeamFtbStatDataModel))
  }

  /** Fails when the reply has no statistics. */
  async getBtbTeamStat(TeamID: Id, statType: Id, searchType: Id, competitionID: Id, seasonID: Id) {
    const reply = await this.post('BtbTeamStatData', {
      TeamID,
      statType,
      searchType,
      competitionID,
      seasonID,
    })
    return reply.require(reply.one(TeamBtbStatDataModel))
  }

  teamMatchVideo(page: number, sportType: Id, teamID: Id, videoType: Id) {
    return this.post('TeamMatchVideo', { teamID, sportType, videoType, page })
  }

  async teamFans(Page: number, sportType: Id, teamID: Id) {
    const reply = await this.post('TeamFans', { teamID, sportType, Page })
    return (reply.ok && reply.list(UserDataModel, 'list')) || []
  }

  // Members

  /** The members in groups, each of which holds its own under `groupData`. */
  async getTeamPlayersV2(competitionID: Id, seasonID: Id, sportType: Id, TeamID: Id) {
    const reply = await this.post('TeamPlayers', { sportType, TeamID, competitionID, seasonID })
    const groups = reply.ok ? (reply.data ?? []) : reply.data
    return Array.isArray(groups) ? groups.filter(isJson) : undefined
  }

  /** Applications and invitations; none for those who may not see them. */
  async teamJoins(sportType: Id, TeamID: Id) {
    const reply = await this.post('TeamJoins', { sportType, TeamID })
    return reply.ok ? reply.rows(TeamAndPlayerModel) : []
  }

  teamJoinConfirm(playerId: Id, sportType: Id, teamID: Id) {
    return this.post('TeamJoinConfirm', { playerId, sportType, teamID })
  }

  teamJoinReject(playerId: Id, sportType: Id, teamID: Id) {
    return this.post('TeamJoinReject', { playerId, sportType, teamID })
  }

  teamCancelInvite(playerId: Id, sportType: Id, teamID: Id) {
    return this.post('TeamJoinCancel', { playerId, sportType, teamID })
  }

  teamDelJoin(playerIds: number[], sportType: Id, teamID: Id) {
    return this.post('TeamJoinRemove', { playerIds, sportType, teamID })
  }

  /** The reply's `data` is true for the right code. */
  teamEntryCodeCheck(entryCode: string, sportType: Id, TeamID: Id) {
    return this.post('TeamEntryCodeCheck', { sportType, TeamID, entryCode })
  }

  teamDutySave(playerId: Id, sportType: Id, teamDutys: number[], teamID: Id) {
    return this.post('TeamDutySave', { teamID, sportType, playerId, teamDutys })
  }

  /** Sets the name and the number that a player has in the team. */
  teamPlayerSimpleInfoUpdate(PlayerID: Id, PlayerName: Text, ShirtNo: Text, sportType: Id, teamID: Id) {
    return this.post('TeamPlayerSimpleInfoUpdate', { teamID, sportType, PlayerID, PlayerName, ShirtNo })
  }

  teamRemovePlayer(playerId: Id, sportType: Id, teamID: Id) {
    return this.post('TeamRemovePlayer', { teamID, sportType, playerId })
  }

  /** The user leaves the team. */
  playerWithdraw(sportType: Id, teamID: Id) {
    return this.change('team', teamID, 'playerWithdraw', { sportType, teamID })
  }

  teamManagerQuit(sportType: Id, teamID: Id) {
    return this.change('team', teamID, 'TeamManagerQuit', { sportType, teamID })
  }

  /** Passes the team's management to another user. */
  teamTransfer(SportType: Id, TeamID: Id, InheritorID: Text) {
    return this.change('team', TeamID, 'TeamOverwriteCreator', { TeamID, SportType, InheritorID })
  }

  // Line-ups

  /** What was never saved may come without players. */
  async teamLineUp(key: LineUpKey) {
    return (await this.post('TeamLineUp', _lineUpBody(key))).page(TeamDetailLineUpDataModel)
  }

  saveTeamLineUp({ lineUps, ...key }: LineUpKey & { lineUps: TeamDetailLineUpPlayerModel[] }) {
    return this.post('SaveTeamLineUp', { ..._lineUpBody(key), lineUps })
  }

  /** `lineUp` is the formation. */
  saveTeamDefaultLineUp(MatchRules: Id, sportType: Id, teamID: Id, { lineUp }: { lineUp?: string } = {}) {
    return this.post('SaveTeamDefaultLineUpRule', { teamID, sportType, MatchRules, LineUp: lineUp })
  }

  // Entries in competitions

  async teamParticipatingCompetition(sportType: Id, teamId: Id) {
    const reply = await this.post('TeamParticipatingCompetition', { teamId, sportType })
    return reply.rows(TeamEnterForCompModel)
  }

  getCompTeamPlayerParticipating(competitionID: Id, seasonID: Id, sportType: Id, TeamID: Id) {
    return this.post('CompTeamPlayerParticipating', { sportType, TeamID, competitionID, seasonID })
  }

  teamParticipatingCancel(teamId: Id, sportType: Id, compId: Id, seasionId: Id) {
    return this.post('TeamPatingCancel', { teamId, sportType, compId, seasionId })
  }

  // Albums

  async teamAlbum(sportType: Id, teamID: Id) {
    const reply = await this.post('TeamAlbum', { teamID, sportType })
    return reply.ok ? reply.rows(AlbumModel) : undefined
  }

  getTeamAlbumPermissionInfo(sportType: Id, TeamID: Id) {
    return this.post('TeamAlbumPermissionInfo', { sportType, TeamID })
  }

  teamAlbumCreate(teamID: Id, sportType: Id, name: string, PublicType: number, cover?: string) {
    return this.post('TeamAlbumCreate', { teamID, sportType, name, PublicType, cover })
  }

  /** `AlbumType`: 0 a team's album, 1 a competition's. */
  albumInfoEdit(
    AlbumID: Id,
    AlbumType: number,
    cover: Text,
    name: string,
    AlbumPublicType: number,
    sportType: Id,
  ) {
    return this.post('AlbumEdit', { AlbumID, sportType, name, cover, AlbumPublicType, AlbumType })
  }

  /** For a competition's album too. */
  albumPublicEdit(AlbumID: Id, publicType: number, sportType: Id) {
    return this.post('AlbumPublicTypeEdit', { AlbumID, sportType, publicType })
  }

  albumDelete(AlbumID: Id, sportType: Id) {
    return this.post('TeamAlbumDelete', { AlbumID, sportType })
  }

  albumItemData(AlbumID: Id, sportType: Id, TeamID: Id) {
    return this.post('TeamAlbumItem', { AlbumID, sportType, TeamID })
  }

  teamAlbumAdd(AlbumID: Id, AlbumItems: AlbumItemModel[], sportType: Id) {
    return this.post('AlbumItemCreateList', { AlbumID, sportType, AlbumItems })
  }

  albumItemDel(AlbumID: Id, AlbumItemID: number[], sportType: Id) {
    return this.post('AlbumItemsDelete', { AlbumID, sportType, AlbumItemID })
  }
}
