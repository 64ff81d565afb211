/*
 * Reads a team's data from the server and sends changes to teams, their members, line-ups,
 * competition entries and albums. Reads go out through `post`, and the reply is either turned into
 * models here or handed to the caller as it is. Changes name the kind of thing they affect, with
 * its ID where there is one, so a new call needs the right kind as well as the right endpoint. The
 * class keeps no state of its own. Endpoints differ in how they spell the same key, so bodies are
 * either built by hand or passed through `spelled` with the names to use.
 */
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
import { isJson, type Json } from '@/platform/model'
import { changing } from './changes_settled'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'
import { dropShielded } from './shield_filter'

/** Narrows a team's data to one season of a competition. */
interface Season {
  competitionID?: number
  seasonID?: number
}

/**
 * Reading and saving take the same key, so a line-up is asked for by the values that it was saved
 * with. The season is optional in both.
 */
interface LineUpKey extends Season {
  teamID: Id
  sportType: Id
  /** Players per side. */
  MatchesPeople: Id
  MatchesPeopleRule: Text
}

/**
 * Picks the fields one by one, so whatever else a caller's object carries stays out of the
 * request. Reading and saving share it, which keeps their keys alike.
 */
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
    competitionID,
    page,
    sportType,
    teamType,
  }: Ids<'teamType'> & { page: number; sportType?: number; competitionID?: number }) {
    // This endpoint takes `competitionId`, unlike the `competitionID` of the other bodies, so the
    // key is written out.
    const reply = await this.post('MyTeams', { teamType, page, sportType, competitionId: competitionID })
    return reply.rows(TeamModel)
  }

  async playerHistoryTeams(body: Ids<'playerID' | 'sportType'> & { page: number }) {
    return (await this.post('PlayerHistoryTeams', body)).rows(HistoryTeamsModel)
  }

  /** Succeeded when the reply's `status` is 1. */
  createTeam(team: CreateTeamModel) {
    // There is no ID to name yet, since the team does not exist before the reply.
    return this.change('team', undefined, 'TeamCreate', team)
  }

  /** Succeeded when the reply's `status` is 1. */
  teamUpdate(team: TeamModel) {
    // `isRenamed` is set for every update, also when only other fields differ, because the old
    // name is not known here.
    return this.change('team', team.teamID, 'TeamUpdate', team, { isRenamed: true })
  }

  // A team's pages

  async getTeamDetail(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'teamID'>) {
    const reply = await this.post('TeamDetail', spelled(body, 'TeamID'))
    // Runs before the reply is returned and gets the caller's `teamID`, not one read from the
    // reply. `_giveUp` reads the team through this method too, so it passes here as well.
    this.noteShown('team', body.teamID, reply)
    return reply
  }

  async getTeamInfo({ sportType, teamID, competitionID, seasonID }: Ids<'sportType' | 'teamID'> & Season) {
    const reply = await this.post('TeamInfo', { sportType, TeamID: teamID, competitionID, seasonID })
    // Gives undefined when the reply has no data, so callers must be ready for a missing team.
    return reply.orTell().hasData ? reply.one(TeamModel) : undefined
  }

  async teamDetailNews(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'teamID'> & { minTime: Text }) {
    const reply = await this.post('teamDetailNews', spelled(body, 'TeamID'))
    // The filter works on the finished page, so callers get its result and not the page as the
    // server sent it.
    return dropShielded(reply.page(FindPlazaModel))
  }

  /**
   * `isFuture` may be undefined but not left out, so a caller has to decide on it. The competition
   * and season can be omitted, and are then undefined in the body.
   */
  async getTeamMatchSchedule({
    isFuture,
    matchDate,
    sportType,
    teamID,
    competitionID,
    seasonID,
  }: Ids<'sportType' | 'teamID'> & { isFuture: boolean | undefined; matchDate: Text } & Season) {
    const reply = await this.post('TeamSchedule', {
      sportType,
      matchDate,
      isFuture,
      TeamID: teamID,
      competitionID,
      seasonID,
    })
    return reply.rows(MatInfoDataModel)
  }

  /** Only for a match outside any competition. */
  teamMatchDelete({ matchID, sportType }: Ids<'matchID' | 'sportType'>) {
    // The change is noted for the match and not for the team, since `matchID` is what disappears.
    return this.change('match', matchID, 'TeamMatchDelete', { matchID, sportType }, { isDeleted: true })
  }

  teamCompetitions(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'teamID'>) {
    // The spelling is `TeamId` here, while the other calls for a team's pages send `TeamID`. The
    // caller gets the raw reply and has to check it.
    return this.post('TeamCompetitions', spelled(body, 'TeamId'))
  }

  /**
   * The body has no `sportType`: the choice between this method and `getBtbTeamStat` is what
   * selects the sport, and with it the endpoint and the model.
   */
  async getFbTeamStat(body: Ids<'teamID' | 'statType' | 'searchType' | 'competitionID' | 'seasonID'>) {
    const reply = await this.post('FbTeamStatData', spelled(body, 'TeamID'))
    return reply.require(reply.one(TeamFtbStatDataModel))
  }

  async getBtbTeamStat(body: Ids<'teamID' | 'statType' | 'searchType' | 'competitionID' | 'seasonID'>) {
    const reply = await this.post('BtbTeamStatData', spelled(body, 'TeamID'))
    return reply.require(reply.one(TeamBtbStatDataModel))
  }

  teamMatchVideo(body: Ids<'sportType' | 'teamID' | 'videoType'> & { page: number }) {
    // The body goes out with the caller's own key names, and the reply comes back unread.
    return this.post('TeamMatchVideo', body)
  }

  async teamFans(body: Ids<'sportType' | 'teamID'> & { page: number }) {
    // The rows lie under `list` within the data. Without them the answer is an empty array, so
    // callers can loop over it directly.
    return (await this.post('TeamFans', spelled(body, 'Page'))).accepted().list(UserDataModel, 'list') ?? []
  }

  // Members

  /** The members in groups, each of which holds its own under `groupData`. */
  async getTeamPlayersV2(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'teamID'>) {
    const reply = await this.post('TeamPlayers', spelled(body, 'TeamID'))
    // An accepted reply without data means no groups, so it becomes an empty array. A refused one
    // without data stays undefined, which lets the caller tell "no members" from "no answer".
    const groups = reply.ok ? (reply.data ?? []) : reply.data
    // Entries that are not JSON objects are dropped: `[{…}, null]` gives one group. Data that is
    // no array at all gives undefined.
    return Array.isArray(groups) ? groups.filter(isJson) : undefined
  }

  /** Applications and invitations; none for those who may not see them. */
  async teamJoins(body: Ids<'sportType' | 'teamID'>) {
    const reply = await this.post('TeamJoins', spelled(body, 'TeamID'))
    // A refusal becomes an empty list, so callers can't tell it from a team without open requests.
    return reply.ok ? reply.rows(TeamAndPlayerModel) : []
  }

  /**
   * This and the next calls pass `body.teamID` separately, because the body that is sent may spell
   * its keys differently.
   */
  teamJoinConfirm(body: Ids<'playerID' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamJoinConfirm', body.teamID, spelled(body, 'playerId'))
  }

  teamJoinReject(body: Ids<'playerID' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamJoinReject', body.teamID, spelled(body, 'playerId'))
  }

  teamCancelInvite(body: Ids<'playerID' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamJoinCancel', body.teamID, spelled(body, 'playerId'))
  }

  /**
   * Takes several players in one request, hence the plural key `playerIds` where its neighbours
   * send `playerId`.
   */
  teamDelJoin(body: Ids<'sportType' | 'teamID'> & { playerIDs: number[] }) {
    return this._changeMembers('TeamJoinRemove', body.teamID, spelled(body, 'playerIds'))
  }

  /** The reply's `data` is true for the right code. */
  teamEntryCodeCheck(body: Ids<'sportType' | 'teamID'> & { entryCode: string }) {
    // Goes through `post` and not `change`, as a check alters nothing that would have to be shown
    // anew.
    return this.post('TeamEntryCodeCheck', spelled(body, 'TeamID'))
  }

  teamDutySave(body: Ids<'playerID' | 'sportType' | 'teamID'> & { teamDutys: number[] }) {
    return this._changeMembers('TeamDutySave', body.teamID, spelled(body, 'playerId'))
  }

  /** Sets the name and the number that a player has in the team. */
  teamPlayerSimpleInfoUpdate(
    body: Ids<'playerID' | 'sportType' | 'teamID'> & { playerName: Text; shirtNo: Text },
  ) {
    return this._changeMembers(
      'TeamPlayerSimpleInfoUpdate',
      body.teamID,
      spelled(body, 'PlayerID', 'PlayerName', 'ShirtNo'),
    )
  }

  teamRemovePlayer(body: Ids<'playerID' | 'sportType' | 'teamID'>) {
    return this._changeMembers('TeamRemovePlayer', body.teamID, spelled(body, 'playerId'))
  }

  /** The user leaves the team. */
  playerWithdraw(team: Ids<'sportType' | 'teamID'>) {
    // `team` serves twice: as the request's body and as the key for reading the team again.
    return this._giveUp('isTeamPlayer', team, 'playerWithdraw', team)
  }

  teamManagerQuit(team: Ids<'sportType' | 'teamID'>) {
    return this._giveUp('isTeamManager', team, 'TeamManagerQuit', team)
  }

  /** Passes the team's management to another user. */
  teamTransfer({ sportType, teamID, heir }: Ids<'sportType' | 'teamID'> & { heir: Text }) {
    // These keys are in capitals and `heir` goes out as `InheritorID`, so the body can't double as
    // the team's key. `_giveUp` therefore gets the plain `sportType` and `teamID` as well.
    const body = { TeamID: teamID, SportType: sportType, InheritorID: heir }
    return this._giveUp('isTeamManager', { sportType, teamID }, 'TeamOverwriteCreator', body)
  }

  /**
   * The one way for member changes, so that all of them are noted for the team and carry the same
   * `place`.
   */
  private _changeMembers(endpoint: string, teamID: Id, body: Json) {
    return this.change('team', teamID, endpoint, body, { place: '成员列表' })
  }

  /** When no answer comes, the team's record tells whether the user still has that role. */
  private _giveUp(
    role: 'isTeamPlayer' | 'isTeamManager',
    team: Ids<'sportType' | 'teamID'>,
    endpoint: string,
    body: unknown,
  ) {
    // `settle` gets the running change together with a function that looks up the outcome, so the
    // extra request depends on how the change ends.
    return this.settle(this.change('team', team.teamID, endpoint, body), async () => {
      // Both keys are required by `getTeamDetail`; undefined asks for the team without narrowing
      // it to a season.
      const whole = { competitionID: undefined, seasonID: undefined }
      const reply = await this.getTeamDetail({ ...team, ...whole })
      // Only an explicit false counts as having given up the role. If the record is missing or
      // lacks the field, the comparison is false and the change is not taken as done.
      return reply.one(TeamDetailsDataModel)?.teamInfo[role] === false
    })
  }

  // Line-ups

  /** What was never saved may come without players. */
  async teamLineUp(key: LineUpKey) {
    return (await this.post('TeamLineUp', _lineUpBody(key))).page(TeamDetailLineUpDataModel)
  }

  saveTeamLineUp({ lineUps, ...key }: LineUpKey & { lineUps: TeamDetailLineUpPlayerModel[] }) {
    // `lineUps` is split off from the key and added again, since `_lineUpBody` would leave it out.
    // The change is noted for teams in general, without an ID.
    return changing('team', this.post('SaveTeamLineUp', { ..._lineUpBody(key), lineUps }, { place: '' }))
  }

  /** `lineUp` is the formation. */
  saveTeamDefaultLineUp({
    matchRules,
    sportType,
    teamID,
    lineUp,
  }: Ids<'matchRules' | 'sportType' | 'teamID'> & { lineUp?: string }) {
    // Mixed spelling within one body: the first two keys stay as they are, the last two begin with
    // a capital.
    const body = { teamID, sportType, MatchRules: matchRules, LineUp: lineUp }
    return this.change('team', teamID, 'SaveTeamDefaultLineUpRule', body, { place: '' })
  }

  // Entries in competitions

  async teamParticipatingCompetition(body: Ids<'sportType' | 'teamID'>) {
    const reply = await this.post('TeamParticipatingCompetition', spelled(body, 'teamId'))
    return reply.rows(TeamEnterForCompModel)
  }

  getCompTeamPlayerParticipating(body: Ids<'competitionID' | 'seasonID' | 'sportType' | 'teamID'>) {
    return this.post('CompTeamPlayerParticipating', spelled(body, 'TeamID'))
  }

  teamParticipatingCancel({
    teamID,
    sportType,
    competitionID,
    seasonID,
  }: Ids<'teamID' | 'sportType' | 'competitionID' | 'seasonID'>) {
    // `compId` and `seasionId` differ from the caller's names in more than upper and lower case,
    // unlike the names given to `spelled` in this class, so the body is built by hand.
    const body = { teamId: teamID, sportType, compId: competitionID, seasionId: seasonID }
    // Noted for the competition, since the list of entries belongs to it.
    return this.change('competition', competitionID, 'TeamPatingCancel', body, { place: '报名管理' })
  }

  // Albums

  async teamAlbum(body: Ids<'sportType' | 'teamID'>) {
    const reply = await this.post('TeamAlbum', body)
    // A refusal gives undefined and not an empty list, so a caller can tell it from a team without
    // albums.
    return reply.ok ? reply.rows(AlbumModel) : undefined
  }

  getTeamAlbumPermissionInfo(body: Ids<'sportType' | 'teamID'>) {
    return this.post('TeamAlbumPermissionInfo', spelled(body, 'TeamID'))
  }

  teamAlbumCreate(body: Ids<'teamID' | 'sportType'> & { name: string; publicType: number; cover: Text }) {
    // No ID can be named, as the album gets one only when the server creates it.
    return this.change('album', undefined, 'TeamAlbumCreate', spelled(body, 'PublicType'))
  }

  /** `AlbumType`: 0 a team's album, 1 a competition's. */
  albumInfoEdit(
    body: Ids<'albumID' | 'sportType'> & {
      albumType: number
      cover: Text
      name: string
      albumPublicType: number
    },
  ) {
    return this.change(
      'album',
      body.albumID,
      'AlbumEdit',
      spelled(body, 'AlbumID', 'AlbumType', 'AlbumPublicType'),
    )
  }

  /** For a competition's album too. */
  albumPublicEdit(body: Ids<'albumID' | 'sportType'> & { publicType: number }) {
    // The key is `publicType` here but `albumPublicType` in `albumInfoEdit`; the two bodies are
    // not interchangeable.
    return this.change('album', body.albumID, 'AlbumPublicTypeEdit', spelled(body, 'AlbumID'))
  }

  albumDelete(body: Ids<'albumID' | 'sportType'>) {
    return this.change('album', body.albumID, 'TeamAlbumDelete', spelled(body, 'AlbumID'), {
      isDeleted: true,
    })
  }

  async albumItemData(body: Ids<'albumID' | 'sportType' | 'teamID'>) {
    const reply = await this.post('TeamAlbumItem', spelled(body, 'AlbumID', 'TeamID'))
    // Noted under the album's ID, the same one that the edits below name in `change`.
    this.noteShown('album', body.albumID, reply)
    return reply
  }

  teamAlbumAdd(body: Ids<'albumID' | 'sportType'> & { albumItems: AlbumItemModel[] }) {
    return this.change('album', body.albumID, 'AlbumItemCreateList', spelled(body, 'AlbumID', 'AlbumItems'))
  }

  /**
   * `albumItemID` is a list in spite of its singular name, so several items go in one request.
   */
  albumItemDel(body: Ids<'albumID' | 'sportType'> & { albumItemID: number[] }) {
    return this.change('album', body.albumID, 'AlbumItemsDelete', spelled(body, 'AlbumID', 'AlbumItemID'))
  }
}
