import { UserDataModel } from '@/models/account/user_data_model'
import { type AlbumItemModel, AlbumModel } from '@/models/competition/album_model'
import { FindPlazaModel } from '@/models/content/feed_models'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TeamAndPlayerModel } from '@/models/match/team_and_player_model'
import { HistoryTeamsModel } from '@/models/player/history_teams_model'
import { TeamDetailsDataModel, TeamEnterForCompModel } from '@/models/team/team_details_data_model'
import { TeamDetailLineUpDataModel, type TeamDetailLineUpPlayerModel } from '@/models/team/team_line_up'
import { type CreateTeamModel, TeamModel } from '@/models/team/team_model'
import { TeamBtbStatDataModel, TeamFtbStatDataModel } from '@/models/team/team_stat_data'
import { isJson } from '@/platform/model'
import { changing } from './changes_settled'
import { type Id, type Ids, RequestGroup, type Text } from './request_group'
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
  /** `teamType`: 0 managed, 1 joined, 2 followed. */
  async getMineTeam({
    competitionId,
    page,
    sportType,
    teamType,
  }: Ids<'teamType'> & { page: number; sportType?: number; competitionId?: number }) {
    const reply = await this.post('MyTeams', { teamType, page, sportType, competitionId })
    return reply.rows(TeamModel)
  }

  async playerHistoryTeams(body: Ids<'playerID' | 'sportType'> & { page: number }) {
    return (await this.post('PlayerHistoryTeams', body)).rows(HistoryTeamsModel)
  }

  /** Succeeded when the reply's `status` is 1. */
  createTeam(team: CreateTeamModel) {
    return this.change('team', undefined, 'TeamCreate', team)
  }

  /** Succeeded when the reply's `status` is 1. */
  teamUpdate(team: TeamModel) {
    return this.change('team', team.teamId, 'TeamUpdate', team, { isRenamed: true })
  }

  // A team's pages

  getTeamDetail(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'TeamID'>) {
    return this.post('TeamDetail', body)
  }

  async getTeamInfo({ sportType, TeamID, competitionID, seasonID }: Ids<'sportType' | 'TeamID'> & Season) {
    const reply = await this.post('TeamInfo', { sportType, TeamID, competitionID, seasonID })
    return reply.okOrToast() && reply.hasData ? reply.one(TeamModel) : undefined
  }

  async teamDetailNews(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'TeamID'> & { minTime: Text }) {
    const reply = await this.post('teamDetailNews', body)
    return dropShielded(reply.page(FindPlazaModel))
  }

  async getTeamMatchSchedule({
    isFuture,
    matchDate,
    sportType,
    TeamID,
    competitionID,
    seasonID,
  }: Ids<'sportType' | 'TeamID'> & { isFuture: boolean | undefined; matchDate: Text } & Season) {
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
  teamMatchDelete({ matchID, sportType }: Ids<'matchID' | 'sportType'>) {
    return this.change('match', matchID, 'TeamMatchDelete', { matchID, sportType }, { isDeleted: true })
  }

  teamCompetitions(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'TeamId'>) {
    return this.post('TeamCompetitions', body)
  }

  async getFbTeamStat(body: Ids<'TeamID' | 'statType' | 'searchType' | 'competitionID' | 'seasonID'>) {
    const reply = await this.post('FbTeamStatData', body)
    return reply.require(reply.one(TeamFtbStatDataModel))
  }

  async getBtbTeamStat(body: Ids<'TeamID' | 'statType' | 'searchType' | 'competitionID' | 'seasonID'>) {
    const reply = await this.post('BtbTeamStatData', body)
    return reply.require(reply.one(TeamBtbStatDataModel))
  }

  teamMatchVideo(body: Ids<'sportType' | 'teamID' | 'videoType'> & { page: number }) {
    return this.post('TeamMatchVideo', body)
  }

  async teamFans(body: Ids<'sportType' | 'teamID'> & { Page: number }) {
    const reply = await this.post('TeamFans', body)
    return (reply.ok && reply.list(UserDataModel, 'list')) || []
  }

  // Members

  /** The members in groups, each of which holds its own under `groupData`. */
  async getTeamPlayersV2(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'TeamID'>) {
    const reply = await this.post('TeamPlayers', body)
    const groups = reply.ok ? (reply.data ?? []) : reply.data
    return Array.isArray(groups) ? groups.filter(isJson) : undefined
  }

  /** Applications and invitations; none for those who may not see them. */
  async teamJoins(body: Ids<'sportType' | 'TeamID'>) {
    const reply = await this.post('TeamJoins', body)
    return reply.ok ? reply.rows(TeamAndPlayerModel) : []
  }

  teamJoinConfirm(body: Ids<'playerId' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamJoinConfirm', body)
  }

  teamJoinReject(body: Ids<'playerId' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamJoinReject', body)
  }

  teamCancelInvite(body: Ids<'playerId' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamJoinCancel', body)
  }

  teamDelJoin(body: Ids<'sportType' | 'teamID'> & { playerIds: number[] }) {
    return this._changeMembers('TeamJoinRemove', body)
  }

  /** The reply's `data` is true for the right code. */
  teamEntryCodeCheck(body: Ids<'sportType' | 'TeamID'> & { entryCode: string }) {
    return this.post('TeamEntryCodeCheck', body)
  }

  teamDutySave(body: Ids<'playerId' | 'sportType' | 'teamID'> & { teamDutys: number[] }) {
    return this._changeMembers('TeamDutySave', body)
  }

  /** Sets the name and the number that a player has in the team. */
  teamPlayerSimpleInfoUpdate(
    body: Ids<'PlayerID' | 'sportType' | 'teamID'> & { PlayerName: Text; ShirtNo: Text },
  ) {
    return this._changeMembers('TeamPlayerSimpleInfoUpdate', body)
  }

  teamRemovePlayer(body: Ids<'playerId' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamRemovePlayer', body)
  }

  /** The user leaves the team. */
  playerWithdraw(team: Ids<'sportType' | 'teamID'>) {
    return this._giveUp('isTeamPlayer', team, 'playerWithdraw', team)
  }

  teamManagerQuit(team: Ids<'sportType' | 'teamID'>) {
    return this._giveUp('isTeamManager', team, 'TeamManagerQuit', team)
  }

  /** Passes the team's management to another user. */
  teamTransfer({ sportType, teamID, heir }: Ids<'sportType' | 'teamID'> & { heir: Text }) {
    const body = { TeamID: teamID, SportType: sportType, InheritorID: heir }
    return this._giveUp('isTeamManager', { sportType, teamID }, 'TeamOverwriteCreator', body)
  }

  private _changeMembers(endpoint: string, body: Ids<'teamID'>) {
    return this.change('team', body.teamID, endpoint, body, { place: '成员列表' })
  }

  /** When no answer comes, the team's record tells whether the user still has that role. */
  private _giveUp(
    role: 'isTeamPlayer' | 'isTeamManager',
    { sportType, teamID: TeamID }: Ids<'sportType' | 'teamID'>,
    endpoint: string,
    body: unknown,
  ) {
    return this.settle(this.change('team', TeamID, endpoint, body), async () => {
      const whole = { competitionID: undefined, seasonID: undefined }
      const reply = await this.getTeamDetail({ sportType, TeamID, ...whole })
      return reply.one(TeamDetailsDataModel)?.teamInfo[role] === false
    })
  }

  // Line-ups

  /** What was never saved may come without players. */
  async teamLineUp(key: LineUpKey) {
    return (await this.post('TeamLineUp', _lineUpBody(key))).page(TeamDetailLineUpDataModel)
  }

  saveTeamLineUp({ lineUps, ...key }: LineUpKey & { lineUps: TeamDetailLineUpPlayerModel[] }) {
    return changing('team', this.post('SaveTeamLineUp', { ..._lineUpBody(key), lineUps }, { place: '' }))
  }

  /** `lineUp` is the formation. */
  saveTeamDefaultLineUp({
    MatchRules,
    sportType,
    teamID,
    lineUp,
  }: Ids<'MatchRules' | 'sportType' | 'teamID'> & { lineUp?: string }) {
    const body = { teamID, sportType, MatchRules, LineUp: lineUp }
    return this.change('team', teamID, 'SaveTeamDefaultLineUpRule', body, { place: '' })
  }

  // Entries in competitions

  async teamParticipatingCompetition(body: Ids<'sportType' | 'teamId'>) {
    const reply = await this.post('TeamParticipatingCompetition', body)
    return reply.rows(TeamEnterForCompModel)
  }

  getCompTeamPlayerParticipating(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'TeamID'>) {
    return this.post('CompTeamPlayerParticipating', body)
  }

  teamParticipatingCancel(body: Ids<'teamId' | 'sportType' | 'compId' | 'seasionId'>) {
    return this.change('competition', body.compId, 'TeamPatingCancel', body, { place: '报名管理' })
  }

  // Albums

  async teamAlbum(body: Ids<'sportType' | 'teamID'>) {
    const reply = await this.post('TeamAlbum', body)
    return reply.ok ? reply.rows(AlbumModel) : undefined
  }

  getTeamAlbumPermissionInfo(body: Ids<'sportType' | 'TeamID'>) {
    return this.post('TeamAlbumPermissionInfo', body)
  }

  teamAlbumCreate(body: Ids<'teamID' | 'sportType'> & { name: string; PublicType: number; cover: Text }) {
    return this.change('album', undefined, 'TeamAlbumCreate', body)
  }

  /** `AlbumType`: 0 a team's album, 1 a competition's. */
  albumInfoEdit(
    body: Ids<'AlbumID' | 'sportType'> & {
      AlbumType: number
      cover: Text
      name: string
      AlbumPublicType: number
    },
  ) {
    return this.change('album', body.AlbumID, 'AlbumEdit', body)
  }

  /** For a competition's album too. */
  albumPublicEdit(body: Ids<'AlbumID' | 'sportType'> & { publicType: number }) {
    return this.change('album', body.AlbumID, 'AlbumPublicTypeEdit', body)
  }

  albumDelete(body: Ids<'AlbumID' | 'sportType'>) {
    return this.change('album', body.AlbumID, 'TeamAlbumDelete', body, { isDeleted: true })
  }

  albumItemData(body: Ids<'AlbumID' | 'sportType' | 'TeamID'>) {
    return this.post('TeamAlbumItem', body)
  }

  teamAlbumAdd(body: Ids<'AlbumID' | 'sportType'> & { AlbumItems: AlbumItemModel[] }) {
    return this.change('album', body.AlbumID, 'AlbumItemCreateList', body)
  }

  albumItemDel(body: Ids<'AlbumID' | 'sportType'> & { AlbumItemID: number[] }) {
    return this.change('album', body.AlbumID, 'AlbumItemsDelete', body)
  }
}
