/*
 * Asks the server about competitions: their details, teams, schedules, tables, prizes and albums.
 * Reads go through `post` or, for the details, `postProtected`; changes go through `change`, which
 * is told the kind of thing and, where there is one, its id. The methods differ in what a refusal
 * does: some throw it, some toast it, some answer nothing, and some hand the raw `Reply` to the
 * caller, who then has to check it. A competition's password is remembered by id and sport when
 * its details load, and the prize request sends it along.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CompModeType } from '@/common/competition_enums'
import { FavType } from '@/common/fav_type'
import { settings } from '@/common/settings'
import { SportType as Sport } from '@/common/sport_type'
import { AlbumItemModel, AlbumModel } from '@/models/competition/album_model'
import { CompDetailsModel, CompUserInfoModel } from '@/models/competition/comp_details_model'
import { CompeSponsor, CompInfoModel } from '@/models/competition/comp_info_model'
import { CompeScheduleGroup } from '@/models/competition/competition_schedule_data'
import { Period } from '@/models/competition/period'
import { CompScore } from '@/models/competition/score_rank'
import { FindPlazaModel } from '@/models/content/feed_models'
import { CompCityModel } from '@/models/match/comp_city_model'
import { TeamModel } from '@/models/team/team_model'
import { TeamSchedModel } from '@/models/team/team_sched_model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { G } from '@/utils/g'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'
import { RequestURLCached } from './request_url_cached'

export class RequestCompetition extends RequestGroup {
  /**
   * `staysOnPage`: the page stays when the user leaves the dialog that asks for the password.
   * `inBackground`: nobody has asked for the load, so nobody is asked for a password.
   */
  async getCompetitionDetail({
    competitionID,
    sportType,
    staysOnPage = false,
    inBackground = false,
  }: Ids<'competitionID' | 'sportType'> & { staysOnPage?: boolean; inBackground?: boolean }) {
    // The remembered password is handed to `postProtected`, which gives back the one it ended
    // with. That is stored below only when the server accepted it and it differs from the
    // remembered one.
    const remembered = G.getCompetitionPwd({ id: competitionID, sportType })
    const { reply, password, cancelled } = await this.postProtected(
      'CompetitionDetail',
      { SportType: sportType, CompetitionID: competitionID },
      { password: remembered, ask: staysOnPage ? G.showPwdDialogInPlace : undefined, inBackground },
    )
    // With the dialog cancelled nothing is noted. Otherwise a refusal is noted as well as a
    // success, hence before `reply.ok` is looked at.
    if (!cancelled) this.noteShown('competition', competitionID, reply)
    if (reply.ok) {
      if (password !== remembered) G.setCompetitionPwd({ id: competitionID, sportType }, password)
      return reply.one(CompDetailsModel)
    }
    // Of the failures only a 403 gets a toast here, and not in the background; the others just
    // give undefined.
    if (reply.code === 403 && !inBackground) reply.okOrToast()
    return undefined
  }

  async getCompetitionInfo({
    competitionID,
    sportType,
    seasonID,
  }: Ids<'competitionID' | 'sportType'> & { seasonID?: number }) {
    const reply = await this.post('CompetitionInfo', {
      SportType: sportType,
      CompetitionID: competitionID,
      SeasonID: seasonID,
    })
    // An empty object counts as no data, so `{}` gives undefined and not a blank record.
    return reply.hasData ? reply.one(CompInfoModel) : undefined
  }

  async getCompetitionUserInfo({ competitionID, sportType }: Ids<'competitionID' | 'sportType'>) {
    if (!CacheUserTool.user) return undefined
    const reply = await this.post('CompetitionUserInfo', {
      SportType: sportType,
      CompetitionID: competitionID,
    })
    const info = reply.ok ? reply.one(CompUserInfoModel) : undefined
    const competition = { type: FavType.competition, id: competitionID, sportType }
    // Without info `is` is undefined, not false, so a failed call doesn't claim that the
    // competition is no favourite. `askedAt` dates the news by the request, not by the answer.
    Provider.of(Relations).learn([{ ...competition, is: info?.isFavorite }], reply.askedAt)
    return info
  }

  async getCompetitionCityList(body: Ids<'competitionID' | 'seasonID' | 'sportType'>) {
    const reply = await this.post(
      'CompetitionCityList',
      spelled(body, 'CompetitionID', 'SeasonID', 'SportType'),
    )
    return reply.rows(CompCityModel)
  }

  async getSponsorContent(body: Ids<'relatedType' | 'relatedTypeID'>) {
    const reply = await this.post('SponsorContent', {
      ...spelled(body, 'RelatedType', 'RelatedTypeID'),
      SponsorType: 2,
    })
    // `hasData` is false for `[]`, so an empty list of sponsors comes back as undefined.
    return reply.hasData ? reply.list(CompeSponsor) : undefined
  }

  /** `getType` 1 asks for the notices. */
  async competitionNews({
    competitionID,
    minTime,
    sportType,
    getType = 0,
  }: Ids<'competitionID' | 'sportType'> & { minTime: Text; getType?: number }) {
    const reply = await this.post('CompetitionNews', {
      SportType: sportType,
      CompetitionID: competitionID,
      minTime,
      getType,
    })
    return reply.page(FindPlazaModel)
  }

  /** The videos come as the display groups of a competition record. Nothing means no more. */
  async getMoreContentVideo(body: Ids<'competitionID' | 'sportType' | 'videoType'> & { page: number }) {
    const reply = await this.post('MoreContentVideo', {
      ...spelled(body, 'CompetitionID', 'SportType', 'VideoType', 'Page'),
      MatchID: null,
      PageSite: 10,
    })
    // A refusal throws, so it can't be taken for the end of the videos.
    return reply.accepted().one(CompDetailsModel)
  }

  async getCompTeamList({
    competitionID,
    sportType,
    keywords,
  }: Ids<'competitionID' | 'sportType'> & { keywords?: string }) {
    const reply = await this.post('CompTeamList', {
      keywords,
      SportType: sportType,
      CompetitionID: competitionID,
    })
    // A body of `{}` has no code and so isn't `ok`: `rows` would throw on it. Here it passes for a
    // list without teams.
    return Object.keys(reply.body).length ? reply.rows(TeamModel) : []
  }

  /** Enters a team. */
  teamPating({
    sportType,
    teamID,
    competitionID,
    seasonID,
  }: Ids<'sportType' | 'teamID' | 'competitionID' | 'seasonID'>) {
    const body = { sportType, TeamID: teamID, CompId: competitionID, SeasionId: seasonID }
    return this.change('competition', competitionID, 'TeamPating', body)
  }

  /** Goes to the competition service, whose reply has `success`, `message` and `status`. */
  changeCompetitionState({
    competitionID,
    sportType,
    state,
  }: Ids<'competitionID' | 'sportType'> & { state: number }) {
    // Only `isTest` 1 picks the test service; any other value, a missing one too, goes to
    // production.
    const { competitionUrl } = RequestURLCached.apiConfig.isTest === 1 ? settings.test : settings.production
    // Basketball is sent to `Basketball/Competition/UpdateState`, every other sport to
    // `Competition/UpdateState`.
    const prefix = sportType === Sport.basketball ? 'Basketball/' : ''
    const options = { baseUrl: competitionUrl }
    const endpoint = `${prefix}Competition/UpdateState`
    return this.change('competition', competitionID, endpoint, { compid: competitionID, state }, options)
  }

  // Schedules, tables and prizes

  async getCompPeriodList({
    inBackground = false,
    ...body
  }: Ids<'competitionID' | 'seasonID' | 'sportType'> & { inBackground?: boolean }) {
    const reply = await this.post('CompPeriodList', {
      ...spelled(body, 'CompetitionID', 'SeasonID', 'SportType'),
      Mode: 1,
      CityID: null,
    })
    // In the background a refusal without a list throws. Otherwise it is left to `okOrToast` and,
    // like a reply that holds no list, becomes an empty list.
    if (inBackground) return reply.rows(Period)
    return (reply.okOrToast() && reply.list(Period)) || []
  }

  async getCompScheduleData({
    competitionID,
    mode,
    periodID,
    sportType,
    roundGroupValue,
    planID,
    roundName,
  }: Ids<'competitionID' | 'mode' | 'periodID' | 'sportType'> & {
    roundGroupValue?: number
    planID?: string
    roundName?: string
  }) {
    // A knockout has its group and plan replaced by null even when the caller gives them:
    // `roundGroupValue` 2 goes out as null, while `roundName` is kept.
    const isKnockout = mode === CompModeType.knockout
    const reply = await this.post('CompSchedule', {
      SportType: sportType,
      CompetitionID: competitionID,
      PeriodID: periodID,
      Mode: mode,
      RoundGroupValue: isKnockout ? null : roundGroupValue,
      PlanID: isKnockout ? null : planID,
      roundName,
    })
    // `orTell` has to come before `rows`: the `Refusal` that `rows` throws has empty `words`, so
    // its `tell` would show nothing. It also stops a refusal that does bring a list.
    return reply.orTell().rows(CompeScheduleGroup)
  }

  compSchedulesPeriod(body: Ids<'competitionID' | 'seasonID' | 'sportType'> & { periods: { Id: Id }[] }) {
    return this.post(
      'CompSchedulesPeriod',
      spelled(body, 'CompetitionID', 'SeasonID', 'SportType', 'Periods'),
    )
  }

  async getTeamCompetitionSchedule(
    body: Ids<'competitionID' | 'seasonID' | 'sportType'> & { teamIDs: number[] },
  ) {
    // `seasonId` and `teamIds` are spelled unlike the `SeasonID` of the neighbouring requests, so
    // their list of names can't be copied here.
    const reply = await this.post(
      'TeamCompetitionSchedule',
      spelled(body, 'CompetitionID', 'seasonId', 'SportType', 'teamIds'),
    )
    return reply.orTell().one(TeamSchedModel)
  }

  async getCompSocreRank(body: Ids<'competitionID' | 'seasonID' | 'sportType'>) {
    return (await this.post('CompScoreRank', spelled(body, 'CompetitionID', 'SeasonID', 'SportType'))).rows(
      CompScore,
    )
  }

  compScoreRankRound(
    body: Ids<'sportType' | 'competitionID' | 'seasonID' | 'periodID'> & { planID: Text; roundName: Text },
  ) {
    return this.post(
      'CompScoreRankRound',
      spelled(body, 'SportType', 'CompetitionID', 'SeasonID', 'PeriodID'),
    )
  }

  competitionFullStatistic(body: Ids<'competitionID' | 'sportType'>) {
    return this.post('CompetitionFullStatistic', spelled(body, 'CompetitionID'))
  }

  competitionPrizeDetail({
    competitionID,
    sportType,
    prizeID,
  }: Ids<'competitionID' | 'sportType'> & { prizeID: Text }) {
    // The password stored for this id and sport goes along. This method doesn't ask for one, so a
    // refusal for want of it is the caller's to handle.
    const AccessPassword = G.getCompetitionPwd({ id: competitionID, sportType })
    return this.post('prizeDetail', {
      SportType: sportType,
      CompetitionID: competitionID,
      AccessPassword,
      prizeID,
    })
  }

  // Albums. `RequestTeam` edits those of both owners.

  async albumList(body: Ids<'competitionID' | 'seasonID' | 'sportType'>) {
    const reply = await this.post('CompetitionAlbum', body)
    // A refusal gives undefined and an accepted reply without data an empty list, so the caller
    // can tell the two apart.
    return reply.ok ? reply.rows(AlbumModel) : undefined
  }

  albumPermissionInfo(body: Ids<'competitionID' | 'sportType'>) {
    return this.post('CompetitionAlbumPermissionInfo', body)
  }

  albumCreate(
    body: Ids<'competitionID' | 'seasonID' | 'sportType'> & { name: string; publicType: number; cover: Text },
  ) {
    // The new album has no id yet, hence undefined.
    return this.change('album', undefined, 'CompetitionAlbumCreate', spelled(body, 'PublicType'))
  }

  albumDelete(body: Ids<'albumID' | 'sportType'>) {
    return this.change('album', body.albumID, 'CompetitionAlbumDelete', spelled(body, 'AlbumID'), {
      isDeleted: true,
    })
  }

  async albumItemData(body: Ids<'albumID' | 'sportType'> & { page: number }) {
    const reply = await this.post('CompetitionAlbumItem', spelled(body, 'AlbumID', 'Page'))
    // Noted before `orTell`, which throws on a refusal: the other way round a refused album would
    // never be noted.
    this.noteShown('album', body.albumID, reply)
    return reply.orTell().rows(AlbumItemModel)
  }

  albumAdd(body: Ids<'albumID' | 'sportType'> & { albumItems: AlbumItemModel[] }) {
    return this.change(
      'album',
      body.albumID,
      'CompetitionAlbumItemCreateList',
      spelled(body, 'AlbumID', 'AlbumItems'),
    )
  }

  /**
   * `albumItemID` holds a list despite its name. The change is booked on the album, not on the
   * items.
   */
  albumItemDel(body: Ids<'albumID' | 'sportType'> & { albumItemID: number[] }) {
    return this.change(
      'album',
      body.albumID,
      'CompetitionAlbumItemsDelete',
      spelled(body, 'AlbumID', 'AlbumItemID'),
    )
  }
}
