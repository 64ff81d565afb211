/*
 * Asks the server for matches, competitions, adverts and tickets, and turns most replies into
 * models. Plain queries go through `post`, while creating, editing, redeeming, buying and
 * cancelling go through `change`, which also names the kind of thing affected. Match lists are
 * tidied on the way: rounds of a challenge are merged or reduced to the last one. Adverts are
 * filtered and then handed to `AdvertManager`, which keeps them for later. Some methods return the
 * bare reply and leave reading it to the caller.
 */
import { FavType } from '@/common/fav_type'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import type { CreateMatchModel } from '@/models/match/create_match_model'
import { MatComp } from '@/models/match/mat_comp'
import { MatCalModel, MatDataModel, MineMatchDataModel } from '@/models/match/mat_data_model'
import { MatDetailVideoModel } from '@/models/match/mat_detail_video_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { TeamPatData } from '@/models/team/team_squad_data_model'
import { PayTicketModel } from '@/models/wallet/pay_ticket_model'
import type { Json } from '@/platform/model'
import { G } from '@/utils/g'
import { DataTool } from '@/utils/sport/data_tool'
import { SportTool } from '@/utils/sport/sport_tool'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { TimeTool } from '@/utils/text/time_tool'
import { learnFollowed } from './follows'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'
import { competitionFilter } from './sport_filter'

const COMPETITION_ROLE_ACT = 11
/**
 * This app's number in an advert's `showPlatform`.
 */
const APP_PLATFORM = 1
/**
 * Keyed by the `type` of `adEventCallback`; the text becomes the end of the reported name.
 */
const AD_EVENT_NAMES = { 1: '展示', 2: '点击', 3: '时长' }

interface AdvertOptions {
  competitionID?: number
  matchID?: number
  sportType?: number
  /**
   * Not sent to the server: the options are handed on to `AdvertManager` together with the
   * adverts.
   */
  saveToLocalCompleteCallback?: () => void
}

interface MatchListQuery {
  DisplayDate?: string
  isFavorite?: boolean
  isFuture?: boolean
  IsHot?: boolean
  sportType?: number
}

/**
 * Sends the chosen sport along with the list of sports that `SportTool` derives from it, so both
 * always come from the same value.
 */
function _sports(sportType: Id) {
  return { sportType, sportTypes: SportTool.getSportTypesBySportType(sportType) }
}

/** Numbers the rounds of each challenge by their start, and keeps only the last. */
function _lastRounds(matches: MatInfoDataModel[]): MatInfoDataModel[] {
  const start = (match: MatInfoDataModel) => TimeTool.dateToMillisecondsSinceEpoch(match.date)
  // `filter` makes a new array, so sorting it leaves `matches` in the server's order, which the
  // result has to keep.
  const rounds = matches.filter((match) => match.isChallengeMatch).sort((a, b) => start(a) - start(b))
  const last = new Map<Id, MatInfoDataModel>()
  for (const round of rounds) {
    // The map holds the latest round met so far, so each one counts on from it: starts at 11, 13
    // and 15 get 1, 2 and 3. The number is written into the model itself. Without the sort, the
    // numbers would follow the order of the list.
    round.challengeMatchNum = (last.get(round.challengeMatchID)?.challengeMatchNum ?? 0) + 1
    last.set(round.challengeMatchID, round)
  }
  // Compares objects, not ids: of a challenge's rounds, only the very one left in the map passes,
  // at its original place. Matches outside a challenge pass untouched.
  return matches.filter((match) => !match.isChallengeMatch || last.get(match.challengeMatchID) === match)
}

/**
 * Decides whether an advert may be shown at all; one with a missing weight or a weight of 0 is
 * out, whatever its platforms.
 */
function _showsHere(advert: LiPlayerAdvert): boolean {
  const { showPlatform } = advert.getContentMap()
  // A missing or empty list means no limit: `[]` passes, `[2, 1]` passes because it has 1, and
  // `[2]` does not.
  const isLimited = Array.isArray(showPlatform) && showPlatform.length > 0
  return Boolean(advert.showWeight) && (!isLimited || showPlatform.includes(APP_PLATFORM))
}

/** As a record tells of them; a match's own tells nothing, since most lists are the same for everybody. */
const _relationsOf = ({ matchInfos = [] }: MatDataModel) => ({
  relations: matchInfos.map(({ matchID: id, sportType }) => ({ type: FavType.match, id, sportType })),
})

export class RequestMatch extends RequestGroup {
  /** The days next to `DisplayDate`: an empty list when there are no more, nothing on a failure. */
  async getMatchList({ DisplayDate, isFavorite, isFuture, IsHot, sportType }: MatchListQuery) {
    const body = { IsHot, ..._sports(sportType), DisplayDate, isFuture, isFavorite }
    const reply = await this.post(isFavorite ? 'MyFavoriteMatch' : 'MatchList', body)
    // A successful reply without a list is the end of the days and becomes `[]`. Undefined is kept
    // for failures, so a caller can tell whether asking again makes sense.
    const days = reply.list(MatDataModel) ?? (reply.ok ? [] : undefined)
    // Runs before the merging below, so it covers the matches as the server listed them. Only the
    // favourites are the user's own; the common list says nothing about what they follow.
    if (isFavorite) learnFollowed(days?.map(_relationsOf), reply)
    // When merging gives nothing back, the unmerged days are returned, which keeps undefined for a
    // failure.
    return DataTool.mergeChallengeList(days) ?? days
  }

  async getMatchListByDate(date: Text, sportType: Id) {
    const reply = await this.post('MatchListByDate', { ..._sports(sportType), date })
    // Here the rounds are numbered and reduced on the client, so a row's `challengeMatchNum` tells
    // which round of that day it is.
    return _lastRounds(reply.rows(MatInfoDataModel))
  }

  async getMatchCalendar(month: string, sportType: Id) {
    return (await this.post('MatchCalendar', { ..._sports(sportType), month })).rows(MatCalModel)
  }

  async matchListByIds(matches: Partial<Ids<'matchID' | 'sportType'>>[]) {
    // The endpoint takes `matchId`, unlike the `matchID` used in the models. The sport goes with
    // each id, so one request can mix sports.
    const matchIDs = matches.map(({ matchID, sportType }) => ({ matchId: matchID, sportType }))
    const reply = await this.post('MatchListByIds', { matchIds: matchIDs })
    // Without data the result is undefined, so callers must not count on an array.
    return reply.hasData ? reply.list(MatInfoDataModel) : undefined
  }

  liveProgramList(page: number) {
    return this.post('LiveProgramList', { page })
  }

  async getMyFollowMatch() {
    // Null keeps a key in the JSON, whereas undefined would drop it; the filters that aren't used
    // are therefore still sent.
    return (await this.post('MyFollowMatch', { minTime: null, maxTime: null })).page(MineMatchDataModel)
  }

  async getMyOrganizeMatch(MinTime: unknown) {
    const body = { competitionId: null, TeamID: null, SportType: null, MinTime, matchStatus: null }
    return (await this.post('MyOrganizeMatch', body)).page(MineMatchDataModel)
  }

  async playerNewMatchList(
    body: Ids<'playerID' | 'sportType'> & { displayDate: Text; isFuture: boolean | undefined },
  ) {
    // The extra arguments are the spellings that this endpoint expects for `playerID` and
    // `displayDate`.
    const reply = await this.post('PlayerNewMatchList', spelled(body, 'PlayerID', 'DisplayDate'))
    return reply.rows(MatDataModel)
  }

  // One match

  createMatch(match: CreateMatchModel) {
    // A match that is being created has no id to name yet; `matchInfoUpdate` passes the one it
    // changes.
    return this.change('match', undefined, 'MatchCreate', match)
  }

  matchInfoUpdate(match: CreateMatchModel) {
    return this.change('match', match.matchID, 'matchInfoUpdate', match)
  }

  /** Redeems a scanned invitation to manage a competition (`act` 11) or a match. */
  getPermission(token: Text, act: Id) {
    // The comparison is strict and everything other than the number 11, undefined included, is
    // redeemed as an invitation to a match.
    return act === COMPETITION_ROLE_ACT
      ? this.change('competition', undefined, 'CompAddRolesByToken', { token }, { place: '我的赛事' })
      : this.change('match', undefined, 'MatchManageByToken', { token }, { place: '' })
  }

  async getMatchVideo(body: Ids<'matchID' | 'sportType' | 'videoType'>) {
    const reply = await this.post('MatchVideo', body)
    // Undefined means that the server refused, an empty array that the match has no videos.
    return reply.ok ? reply.rows(MatDetailVideoModel) : undefined
  }

  async teamMatchLineup(body: Ids<'teamID' | 'matchID' | 'sportType'>) {
    return (await this.post('TeamMatchLineup', spelled(body, 'TeamID', 'MatchID'))).one(TeamPatData)
  }

  // Lists of competitions

  /** `cityID` 0 asks for all cities, `sportType` -1 for all sports. */
  getCompetitionList({
    cityID,
    isHot,
    keyWord,
    page,
    sportType,
  }: Ids<'cityID' | 'sportType'> & { isHot: boolean | undefined; keyWord: Text; page: number }) {
    // The last argument adds `State` and `Nature`, which this list sends as null;
    // `playerCompetitionList` uses the same filter without them.
    const filters = competitionFilter({ cityID, keyWord, sportType }, { State: null, Nature: null })
    return this._competitions('CompetitionList', { ...filters, IsHot: isHot, page })
  }

  getMyCompetition({ minTime, sportType }: { minTime?: unknown; sportType?: number } = {}) {
    const body = { SportType: sportType, CompetitionType: null, State: null, MaxTime: null, MinTime: minTime }
    return this._competitions('MyCompetition', body)
  }

  getMyFollowCompetition(MinTime: unknown) {
    return this._competitions('MyFollowCompetition', { CompetitionType: null, MaxTime: null, MinTime })
  }

  getMyJoinCompetition() {
    return this._competitions('MyJoinCompetition', { SportType: null, CompetitionType: null, State: null })
  }

  playerCompetitionList({ page, playerID, sportType }: Ids<'playerID' | 'sportType'> & { page: number }) {
    const body = { ...competitionFilter({ sportType }), page, playerID }
    return this._competitions('PlayerCompetitionList', body)
  }

  staffCareerCompetitionList(body: Ids<'sportType'> & { staffID: Id | string; staffTypes: number[] }) {
    return this._competitions('StaffCareerCompetitionList', spelled(body, 'staffId'))
  }

  // Adverts and goods

  /** `AdvertisingType`: 2 the adverts around a match or video, 4 the general ones. */
  async getLivePlayerAdvertising(AdvertisingType: number, options: AdvertOptions = {}) {
    // Stored adverts are later matched against these parameters, which must survive JSON as they are.
    const body = {
      matchId: options.matchID ?? null,
      compid: options.competitionID ?? null,
      SportType: options.sportType ?? null,
      AdvertisingType,
      cityID: G.homeCityID ?? null,
    }
    // Quiet, like the other calls that report on adverts: they accompany a page and are not what
    // the user asked for.
    const reply = await this.post('LiveAdvertisingData', body, { quiet: true })
    // Leaves before anything is stored, so after a failure the adverts of an earlier reply remain
    // and the callback is not passed on.
    if (!reply.ok) return []
    // A successful reply without a list counts as no adverts and goes on to the store, which
    // empties it.
    const adverts = (reply.list(LiPlayerAdvert) ?? []).filter(_showsHere)
    // Comes after the filter, so the store and the caller get the same adverts. `body` goes along
    // as the parameters they were fetched with.
    AdvertManager.dealWithResponseData(adverts, body, options)
    return adverts
  }

  /** `type`: 1 shown, 2 clicked, 3 played for `playTime`. */
  async adEventCallback(
    advert: LiPlayerAdvert | undefined,
    type: 1 | 2 | 3,
    { playTime }: { playTime?: number } = {},
  ) {
    // Callers may pass on an advert they don't have; then nothing is sent and the result is
    // undefined.
    if (!advert) return undefined
    // For an advert called 'Cup' and type 2 this gives 'Cup-点击'; without a name only '-点击' is
    // left.
    const name = `${advert.advertisingName ?? ''}-${AD_EVENT_NAMES[type]}`
    return this.post('AdvEventCallback', { id: advert.id, type, name, playTime }, { quiet: true })
  }

  adLivePlayerAdvertisingHitsCallBack(ID: Text) {
    return this.post('LivePlayerAdvertisingHits', { ID }, { quiet: true })
  }

  /**
   * Returns the reply itself, so the caller has to check it and read the goods from it.
   */
  getVShopGoodsList(body: Ids<'relatedType' | 'sportType'> & { page: number; relatedTypeID: Id | string }) {
    return this.post('VShopGoodsList', body)
  }

  // Tickets and orders

  async ticketProduct(body: Ids<'sportType' | 'matchID'>) {
    return (await this.post('TicketProduct', body)).page(PayTicketModel)
  }

  /**
   * Counts as a change to the wallet, as do buying a competition's ticket and cancelling an order.
   */
  matchTicketBuy(body: Ids<'sportType' | 'matchID' | 'productType'>) {
    return this.change('wallet', undefined, 'MatchTicketBuy', body)
  }

  competitionTicketBuy(body: Ids<'sportType' | 'competitionID' | 'productType'>) {
    return this.change('wallet', undefined, 'CompetitionTicketPackageBuy', body)
  }

  /**
   * Only looks the order up and is quiet about it; `matchLiveOrderPay` takes the same id but is
   * not quiet.
   */
  matchQueryOrder(OrderID: Text) {
    return this.post('MatchLiveQueryOrder', { OrderID }, { quiet: true })
  }

  matchLiveOrderPay(OrderID: Text) {
    return this.post('MatchLiveOrderPay', { OrderID })
  }

  /** Also cancels the order of a court video. */
  cancelMatchLiveOrder(OrderID: Text) {
    return this.change('wallet', undefined, 'CancelMatchLiveOrder', { OrderID }, { place: '订单' })
  }

  /**
   * The lists of competitions differ only in endpoint and filters; reading them here as pages of
   * `MatComp` keeps their results alike.
   */
  private async _competitions(endpoint: string, body: Json) {
    return (await this.post(endpoint, body)).page(MatComp)
  }
}
