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
import { type Id, type Ids, RequestGroup, type Text } from './request_group'
import { RequestURLCached } from './request_url_cached'

export class RequestCompetition extends RequestGroup {
  /** `staysOnPage`: the page stays when the user leaves the dialog that asks for the password. */
  async getCompetitionDetail({
    CompetitionID,
    SportType,
    staysOnPage = false,
  }: Ids<'CompetitionID' | 'SportType'> & { staysOnPage?: boolean }) {
    const remembered = G.getCompetitionPwd({ id: CompetitionID, sportType: SportType })
    const { reply, password } = await this.postProtected(
      'CompetitionDetail',
      { SportType, CompetitionID },
      { password: remembered, ask: staysOnPage ? G.showPwdDialogInPlace : undefined },
    )
    if (reply.ok) {
      if (password !== remembered) G.setCompetitionPwd({ id: CompetitionID, sportType: SportType }, password)
      return reply.one(CompDetailsModel)
    }
    if (reply.code === 403) reply.okOrToast()
    return undefined
  }

  async getCompetitionInfo({
    CompetitionID,
    SportType,
    seasonId,
  }: Ids<'CompetitionID' | 'SportType'> & { seasonId?: number }) {
    const reply = await this.post('CompetitionInfo', { SportType, CompetitionID, SeasonID: seasonId })
    return reply.hasData ? reply.one(CompInfoModel) : undefined
  }

  async getCompetitionUserInfo({ CompetitionID, SportType }: Ids<'CompetitionID' | 'SportType'>) {
    if (!CacheUserTool.user) return undefined
    const reply = await this.post('CompetitionUserInfo', { SportType, CompetitionID })
    const info = reply.ok ? reply.one(CompUserInfoModel) : undefined
    const competition = { type: FavType.competition, id: CompetitionID, sportType: SportType }
    Provider.of(Relations).learn([{ ...competition, is: info?.isFavorite }], reply.askedAt)
    return info
  }

  async getCompetitionCityList(body: Ids<'CompetitionID' | 'SeasonID' | 'SportType'>) {
    const reply = await this.post('CompetitionCityList', body)
    return (reply.ok && reply.list(CompCityModel)) || []
  }

  async getSponsorContent(body: Ids<'RelatedType' | 'RelatedTypeID'>) {
    const reply = await this.post('SponsorContent', { ...body, SponsorType: 2 })
    return reply.hasData ? reply.list(CompeSponsor) : undefined
  }

  /** `getType` 1 asks for the notices. */
  async competitionNews({
    CompetitionID,
    minTime,
    SportType,
    getType = 0,
  }: Ids<'CompetitionID' | 'SportType'> & { minTime: Text; getType?: number }) {
    const reply = await this.post('CompetitionNews', { SportType, CompetitionID, minTime, getType })
    return reply.page(FindPlazaModel)
  }

  /** The videos come as the display groups of a competition record. Nothing means no more. */
  async getMoreContentVideo(body: Ids<'CompetitionID' | 'SportType' | 'VideoType'> & { Page: number }) {
    const reply = await this.post('MoreContentVideo', { ...body, MatchID: null, PageSite: 10 })
    return reply.accepted().one(CompDetailsModel)
  }

  async getCompTeamList({
    CompetitionID,
    SportType,
    keywords,
  }: Ids<'CompetitionID' | 'SportType'> & { keywords?: string }) {
    const reply = await this.post('CompTeamList', { keywords, SportType, CompetitionID })
    return Object.keys(reply.body).length ? reply.rows(TeamModel) : []
  }

  /** Enters a team. */
  teamPating(body: Ids<'sportType' | 'TeamID' | 'CompId' | 'SeasionId'>) {
    return this.change('competition', body.CompId, 'TeamPating', body)
  }

  /** Goes to the competition service, whose reply has `success`, `message` and `status`. */
  changeCompetitionState({ compid, sportType, state }: Ids<'compid' | 'sportType'> & { state: number }) {
    const { competitionUrl } = RequestURLCached.apiConfig.isTest === 1 ? settings.test : settings.production
    const prefix = sportType === Sport.basketball ? 'Basketball/' : ''
    const options = { baseUrl: competitionUrl }
    const endpoint = `${prefix}Competition/UpdateState`
    return this.change('competition', compid, endpoint, { compid, state }, options)
  }

  // Schedules, tables and prizes

  async getCompPeriodList(body: Ids<'CompetitionID' | 'SeasonID' | 'SportType'>) {
    const reply = await this.post('CompPeriodList', { ...body, Mode: 1, CityID: null })
    return (reply.okOrToast() && reply.list(Period)) || []
  }

  /** Nothing when the server refuses, so that a refresh keeps what is shown. */
  async getCompScheduleData({
    CompetitionID,
    Mode,
    PeriodID,
    SportType,
    roundGroupValue,
    planId,
    roundName,
  }: Ids<'CompetitionID' | 'Mode' | 'PeriodID' | 'SportType'> & {
    roundGroupValue?: number
    planId?: string
    roundName?: string
  }) {
    const isKnockout = Mode === CompModeType.knockout
    const reply = await this.post('CompSchedule', {
      SportType,
      CompetitionID,
      PeriodID,
      Mode,
      RoundGroupValue: isKnockout ? null : roundGroupValue,
      PlanID: isKnockout ? null : planId,
      roundName,
    })
    return reply.okOrToast() ? reply.rows(CompeScheduleGroup) : undefined
  }

  compSchedulesPeriod(body: Ids<'CompetitionID' | 'SeasonID' | 'SportType'> & { Periods: { Id: Id }[] }) {
    return this.post('CompSchedulesPeriod', body)
  }

  async getTeamCompetitionSchedule(
    body: Ids<'CompetitionID' | 'seasonId' | 'SportType'> & { teamIds: number[] },
  ) {
    const reply = await this.post('TeamCompetitionSchedule', body)
    return reply.okOrToast() ? reply.one(TeamSchedModel) : undefined
  }

  async getCompSocreRank(body: Ids<'CompetitionID' | 'SeasonID' | 'SportType'>) {
    return (await this.post('CompScoreRank', body)).rows(CompScore)
  }

  compScoreRankRound(
    body: Ids<'SportType' | 'CompetitionID' | 'SeasonID' | 'PeriodID'> & { planID: Text; roundName: Text },
  ) {
    return this.post('CompScoreRankRound', body)
  }

  competitionFullStatistic(body: Ids<'CompetitionID' | 'sportType'>) {
    return this.post('CompetitionFullStatistic', body)
  }

  competitionPrizeDetail({
    CompetitionID,
    SportType,
    prizeID,
  }: Ids<'CompetitionID' | 'SportType'> & { prizeID: Text }) {
    const AccessPassword = G.getCompetitionPwd({ id: CompetitionID, sportType: SportType })
    return this.post('prizeDetail', { SportType, CompetitionID, AccessPassword, prizeID })
  }

  // Albums. `RequestTeam` edits those of both owners.

  async albumList(body: Ids<'competitionID' | 'seasonID' | 'sportType'>) {
    const reply = await this.post('CompetitionAlbum', body)
    return reply.ok ? reply.rows(AlbumModel) : undefined
  }

  albumPermissionInfo(body: Ids<'competitionID' | 'sportType'>) {
    return this.post('CompetitionAlbumPermissionInfo', body)
  }

  albumCreate(
    body: Ids<'competitionID' | 'seasonID' | 'sportType'> & { name: string; PublicType: number; cover: Text },
  ) {
    return this.change('album', undefined, 'CompetitionAlbumCreate', body)
  }

  albumDelete(body: Ids<'AlbumID' | 'sportType'>) {
    return this.change('album', body.AlbumID, 'CompetitionAlbumDelete', body, { isDeleted: true })
  }

  async albumItemData(body: Ids<'AlbumID' | 'sportType'> & { Page: number }) {
    const reply = await this.post('CompetitionAlbumItem', body)
    return reply.okOrToast() ? reply.rows(AlbumItemModel) : undefined
  }

  albumAdd(body: Ids<'AlbumID' | 'sportType'> & { AlbumItems: AlbumItemModel[] }) {
    return this.change('album', body.AlbumID, 'CompetitionAlbumItemCreateList', body)
  }

  albumItemDel(body: Ids<'AlbumID' | 'sportType'> & { AlbumItemID: number[] }) {
    return this.change('album', body.AlbumID, 'CompetitionAlbumItemsDelete', body)
  }
}
