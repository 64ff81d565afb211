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
import { type Id, RequestGroup, type Text } from './request_group'
import { RequestURLCached } from './request_url_cached'

export class RequestCompetition extends RequestGroup {
  /** `staysOnPage`: the page stays when the user leaves the dialog that asks for the password. */
  async getCompetitionDetail(CompetitionID: Id, SportType: Id, { staysOnPage = false } = {}) {
    const remembered = G.getCompetitionPwd(CompetitionID, SportType)
    const { reply, password } = await this.postProtected(
      'CompetitionDetail',
      { SportType, CompetitionID },
      { password: remembered, ask: staysOnPage ? G.showPwdDialogInPlace : undefined },
    )
    if (reply.ok) {
      if (password !== remembered) G.setCompetitionPwd(CompetitionID, SportType, password)
      return reply.one(CompDetailsModel)
    }
    if (reply.code === 403) reply.okOrToast()
    return undefined
  }

  async getCompetitionInfo(CompetitionID: Id, SportType: Id, { seasonId }: { seasonId?: number } = {}) {
    const reply = await this.post('CompetitionInfo', { SportType, CompetitionID, SeasonID: seasonId })
    return reply.hasData ? reply.one(CompInfoModel) : undefined
  }

  async getCompetitionUserInfo(CompetitionID: Id, SportType: Id) {
    if (!CacheUserTool.user) return undefined
    const reply = await this.post('CompetitionUserInfo', { SportType, CompetitionID })
    const info = reply.ok ? reply.one(CompUserInfoModel) : undefined
    const competition = { type: FavType.competition, id: CompetitionID, sportType: SportType }
    Provider.of(Relations).learn([{ ...competition, is: info?.isFavorite }], reply.askedAt)
    return info
  }

  async getCompetitionCityList(CompetitionID: Id, SeasonID: Id, SportType: Id) {
    const reply = await this.post('CompetitionCityList', { SportType, CompetitionID, SeasonID })
    return (reply.ok && reply.list(CompCityModel)) || []
  }

  async getSponsorContent(RelatedType: Id, RelatedTypeID: Id) {
    const reply = await this.post('SponsorContent', { RelatedType, RelatedTypeID, SponsorType: 2 })
    return reply.hasData ? reply.list(CompeSponsor) : undefined
  }

  /** `getType` 1 asks for the notices. A refusal without a page fails. */
  async competitionNews(CompetitionID: Id, minTime: Text, SportType: Id, { getType = 0 } = {}) {
    const reply = await this.post('CompetitionNews', { SportType, CompetitionID, minTime, getType })
    return reply.page(FindPlazaModel)
  }

  /** The videos come as the display groups of a competition record. A refusal fails: nothing means no more. */
  async getMoreContentVideo(CompetitionID: Id, Page: number, SportType: Id, VideoType: Id) {
    const body = { MatchID: null, SportType, CompetitionID, Page, PageSite: 10, VideoType }
    const reply = await this.post('MoreContentVideo', body)
    return reply.require(reply.ok ? reply : undefined).one(CompDetailsModel)
  }

  /** A refusal without a list fails. */
  async getCompTeamList(CompetitionID: Id, SportType: Id, { keywords }: { keywords?: string } = {}) {
    const reply = await this.post('CompTeamList', { keywords, SportType, CompetitionID })
    return Object.keys(reply.body).length ? reply.rows(TeamModel) : []
  }

  /** Enters a team. */
  teamPating(sportType: Id, TeamID: Id, CompId: Id, SeasionId: Id) {
    return this.post('TeamPating', { sportType, TeamID, CompId, SeasionId })
  }

  /** Goes to the competition service, whose reply has `success`, `message` and `status`. */
  changeCompetitionState(compid: Id, sportType: Id, state: number) {
    const { competitionUrl } = RequestURLCached.apiConfig.isTest === 1 ? settings.test : settings.production
    const prefix = sportType === Sport.basketball ? 'Basketball/' : ''
    return this.post(`${prefix}Competition/UpdateState`, { compid, state }, { baseUrl: competitionUrl })
  }

  // Schedules, tables and prizes

  async getCompPeriodList(CompetitionID: Id, SeasonID: Id, SportType: Id) {
    const reply = await this.post('CompPeriodList', {
      CompetitionID,
      SportType,
      SeasonID,
      Mode: 1,
      CityID: null,
    })
    return (reply.okOrToast() && reply.list(Period)) || []
  }

  /** Nothing when the server refuses, so that a refresh keeps what is shown. */
  async getCompScheduleData(
    CompetitionID: Id,
    Mode: Id,
    PeriodID: Id,
    SportType: Id,
    {
      roundGroupValue,
      planId,
      roundName,
    }: { roundGroupValue?: number; planId?: string; roundName?: string } = {},
  ) {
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

  compSchedulesPeriod(CompetitionID: Id, Periods: { Id: Id }[], SeasonID: Id, SportType: Id) {
    return this.post('CompSchedulesPeriod', { SportType, CompetitionID, SeasonID, Periods })
  }

  async getTeamCompetitionSchedule(CompetitionID: Id, seasonId: Id, SportType: Id, teamIds: number[]) {
    const reply = await this.post('TeamCompetitionSchedule', { SportType, CompetitionID, seasonId, teamIds })
    return reply.okOrToast() ? reply.one(TeamSchedModel) : undefined
  }

  async getCompSocreRank(CompetitionID: Id, SeasonID: Id, SportType: Id) {
    return (await this.post('CompScoreRank', { SportType, CompetitionID, SeasonID })).rows(CompScore)
  }

  compScoreRankRound(
    SportType: Id,
    CompetitionID: Id,
    SeasonID: Id,
    PeriodID: Id,
    planID?: string,
    roundName?: string,
  ) {
    return this.post('CompScoreRankRound', {
      SportType,
      CompetitionID,
      SeasonID,
      PeriodID,
      planID,
      roundName,
    })
  }

  competitionFullStatistic(CompetitionID: Id, sportType: Id) {
    return this.post('CompetitionFullStatistic', { sportType, CompetitionID })
  }

  competitionPrizeDetail(CompetitionID: Id, SportType: Id, prizeID: Text) {
    const AccessPassword = G.getCompetitionPwd(CompetitionID, SportType)
    return this.post('prizeDetail', { SportType, CompetitionID, AccessPassword, prizeID })
  }

  // Albums. `RequestTeam` edits those of both owners.

  async albumList(competitionID: Id, seasonID: Id, sportType: Id) {
    const reply = await this.post('CompetitionAlbum', { competitionID, sportType, seasonID })
    return reply.ok ? reply.rows(AlbumModel) : undefined
  }

  albumPermissionInfo(competitionID: Id, sportType: Id) {
    return this.post('CompetitionAlbumPermissionInfo', { sportType, competitionID })
  }

  albumCreate(
    competitionID: Id,
    seasonID: Id,
    sportType: Id,
    name: string,
    PublicType: number,
    cover?: string,
  ) {
    return this.post('CompetitionAlbumCreate', {
      competitionID,
      seasonID,
      sportType,
      name,
      PublicType,
      cover,
    })
  }

  albumDelete(AlbumID: Id, sportType: Id) {
    return this.post('CompetitionAlbumDelete', { AlbumID, sportType })
  }

  async albumItemData(AlbumID: Id, Page: number, sportType: Id) {
    const reply = await this.post('CompetitionAlbumItem', { AlbumID, sportType, Page })
    return reply.okOrToast() ? reply.rows(AlbumItemModel) : undefined
  }

  albumAdd(AlbumID: Id, AlbumItems: AlbumItemModel[], sportType: Id) {
    return this.post('CompetitionAlbumItemCreateList', { AlbumID, sportType, AlbumItems })
  }

  albumItemDel(AlbumID: Id, AlbumItemID: number[], sportType: Id) {
    return this.post('CompetitionAlbumItemsDelete', { AlbumID, sportType, AlbumItemID })
  }
}
