import { CacheUserTool } from '@/cache/cache_user_tool'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { FavType } from '@/common/fav_type'
import { AudioDataModel } from '@/models/content/audio_data_model'
import { FindPlazaModel } from '@/models/content/feed_models'
import { LiSourceModel, LiveAuthorRatesModel } from '@/models/live/li_source_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { MatUserInfoModel } from '@/models/match/mat_user_info_model'
import { PlayerRankModel, TeamRankModel, UserContriRankModel } from '@/models/match/rank_models'
import { MatDetailsTextLiveModel } from '@/models/match/text_live_models'
import { GiftDataModel } from '@/models/wallet/gift_models'
import { parseBool, parseStr } from '@/platform/loose'
import { isJson, type Json } from '@/platform/model'
import { Provider } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { G } from '@/utils/g'
import { openServiceChat } from '@/utils/host/service_chat'
import { VideoTool } from '@/utils/media/video_tool'
import { Reply } from './reply'
import { type Id, type Ids, type PasswordOptions, RequestGroup, spelled, type Text } from './request_group'
import { dropShielded, withoutShieldedRooms } from './shield_filter'

const STATUS_ARCHIVED = 404
const STATUS_CANCELLED = -100

interface MatchInfoOptions {
  /** Only picks a remembered password, like `competitionID`. */
  challengeID?: number
  competitionID?: number
  /** Gets the reason why there is no match, unless the user left the password dialog. */
  failResponse?: (message: string) => void
  showToast?: boolean
  /** No page waits for the match, so the user is neither told anything nor asked for a password. */
  inBackground?: boolean
}

interface LiveAuthOptions {
  isLive?: boolean
  matchID?: number
  sportType?: number
  competitionID?: number
  stadiumID?: string
}

interface GiftOptions {
  chatRoomID?: string
  isCompetition?: boolean
  sportType?: number
}

interface GiftOrder {
  giftID: Text
  giftCount?: number
  /** 1 a team, 2 a player, 3 a streamer. */
  toType?: number
  toID: Text
  /** A player's team. */
  teamID: Id
}

function _id(value: unknown): Id {
  return typeof value === 'number' ? value : undefined
}

/** A password that opens one round of a challenge opens the others. */
function _rememberForChallenge({ map }: Reply, sportType: Id, password: string): void {
  const challengeID = parseBool(map?.isChallengeMatch) ? _id(map?.challengeMatchID) : undefined
  if (G.getMatchPwd({ id: challengeID, sportType }) === undefined)
    G.setMatchPwd({ id: challengeID, sportType }, password)
}

interface SupportRankQuery extends Ids<'sportType' | 'id'> {
  /** `id` is that of a match or else of a competition. */
  isMatch: boolean
  page: number
}

function _rankBody({ sportType: SportType, id, isMatch, page }: SupportRankQuery) {
  return { [isMatch ? 'MatchID' : 'CompetitionID']: id, SportType, page }
}

async function _offerArchiveHelp(): Promise<void> {
  if (await G.showConfirmDialog('该比赛回放和集锦视频已进行归档保存，如有需要请联系客服？')) {
    await openServiceChat()
  }
}

export class RequestMatchDetails extends RequestGroup {
  // What an access password protects

  async matchInfo({ matchID, sportType }: Ids<'matchID' | 'sportType'>, options: MatchInfoOptions = {}) {
    const { challengeID, competitionID, failResponse, inBackground, showToast } = options
    const otherPassword =
      G.getMatchPwd({ id: challengeID, sportType }) ?? G.getCompetitionPwd({ id: competitionID, sportType })
    const { reply, cancelled } = await this._unlock(
      'MatchInfo',
      { MatchID: matchID, sportType },
      { id: matchID, sportType },
      { otherPassword, inBackground, showToast },
    )
    if (!cancelled) this.noteShown('match', matchID, reply)
    const match = reply.ok && reply.hasData ? reply.one(MatDetailModel) : undefined
    // The sources that count come from `getMatchLiveSources`.
    if (match) match.sources = []
    else if (!cancelled) failResponse?.((!reply.ok && reply.msg) || '接口请求失败，稍后再试')
    return match
  }

  /** The data of one tab; its `modeData` lists the sections. */
  async matchDetail(
    { matchID, sportType, tabID }: Ids<'matchID' | 'sportType'> & { tabID: Text },
    { inBackground = false } = {},
  ) {
    const body = { MatchID: matchID, sportType, tabId: tabID, minTime: null }
    const { reply } = await this._unlock('MatchDetail', body, { id: matchID, sportType }, { inBackground })
    if (reply.code === 403 && !inBackground) reply.okOrToast()
    return reply.map
  }

  async matchUserInfo({ matchID, sportType }: Ids<'matchID' | 'sportType'>) {
    const match = { id: matchID, sportType }
    const { reply } = await this._unlock('MatchUserInfo', { MatchID: matchID, sportType }, match)
    const info = reply.ok ? reply.one(MatUserInfoModel) : undefined
    Provider.of(Relations).learn([{ type: FavType.match, ...match, is: info?.isFavorite }], reply.askedAt)
    return info
  }

  /**
   * With `status` 1, `data` is the address to play. 404 (archived) and -100 (the user left the
   * password dialog) need no further message.
   */
  async matchLiveAuth(url: Text, options: LiveAuthOptions = {}): Promise<Reply> {
    const { reply, cancelled } = await this._authorise(url, options)
    if (cancelled) return new Reply({ ...reply.body, status: STATUS_CANCELLED })

    const isReplay = reply.ok && !options.isLive && !url?.includes('.mp3')
    if (!isReplay || !(await VideoTool.isVideoArchive(parseStr(reply.data)))) return reply
    if (!this.isPageGone) _offerArchiveHelp().catch(console.warn)
    return new Reply({ code: reply.code, status: STATUS_ARCHIVED })
  }

  /**
   * A new address for a video or stream that has been let play: each is signed for a few hours only.
   * Nothing when there is none.
   */
  async signUrl(url: Text, options: LiveAuthOptions = {}): Promise<string | undefined> {
    const answer = await this._authorise(url, options).catch(() => undefined)
    return answer?.reply.status === 1 ? parseStr(answer.reply.data) : undefined
  }

  // The match page

  /** Counts a visit. */
  async getMatchCilckCallback(body: Ids<'matchID' | 'sportType'>): Promise<void> {
    await this.post('MatchCilckCallback', body, { quiet: true })
  }

  /** Newest first; with `sort`, the lines before that one. */
  async matchDetailTextLive({ matchID, sportType, sort }: Ids<'matchID' | 'sportType'> & { sort?: number }) {
    return (await this.post('MatchLivingText', { matchId: matchID, sportType, sort })).rows(
      MatDetailsTextLiveModel,
    )
  }

  async matchDetailCont(body: Ids<'matchID' | 'sportType'> & { minTime: Text }) {
    const reply = await this.post('MatchDetailCont', spelled(body, 'MatchID'))
    return dropShielded(reply.page(FindPlazaModel))
  }

  getMatchMembers(body: Ids<'matchID' | 'sportType'>) {
    return this.post('MatchMembers', body)
  }

  async getChallengeList(body: Ids<'challengeMatchID' | 'sportType'>) {
    const reply = await this.post('ChallengeMatchList', spelled(body, 'ChallengeMatchID'))
    return reply.require(reply.list(MatInfoDataModel, 'matchInfos') ?? (reply.ok ? [] : undefined))
  }

  async getChallengeNewestMatchID(body: Ids<'challengeMatchID' | 'sportType'>) {
    return _id((await this.post('ChallengeNewestMatch', spelled(body, 'ChallengeMatchID'))).map?.matchID)
  }

  async getBackgroundMusic() {
    return (await this.post('BackgroundMusic', {})).list(AudioDataModel)
  }

  // Streams and their authors

  async getMatchLiveSources(body: Ids<'matchID' | 'sportType'>) {
    const sources = (await this.post('MatchLiveSources', spelled(body, 'MatchID'))).list(LiSourceModel)
    return sources && withoutShieldedRooms(sources)
  }

  /** The streams of third parties; nothing when the server refuses. */
  async getMatchLiveUrls(body: Ids<'matchID' | 'sportType'>) {
    const { ok, data } = await this.post('MatchLiveUrls', body)
    if (!ok) return undefined
    return (Array.isArray(data) ? data : []).filter(isJson).map((item) =>
      LiSourceModel.of({
        sourceName: parseStr(item.liveTitle),
        sourceID: parseStr(item.iD),
        sourceUrl: parseStr(item.url),
        isWeb: item.urlType === 0 ? 1 : 0,
      }),
    )
  }

  async getMatchAuthorLiveRecord(body: Ids<'matchID' | 'sportType'>) {
    return (await this.post('MatchAuthorLiveRecord', spelled(body, 'MatchID'))).list(LiSourceModel)
  }

  async getMyLiveAuthorRates(body: Ids<'matchID' | 'sportType'>) {
    return (await this.post('MyLiveAuthorRates', spelled(body, 'MatchID'))).list(LiveAuthorRatesModel)
  }

  addLiveAuthorRate(body: Ids<'matchID' | 'sportType'> & { liveRoomID: Text; grade: number }) {
    return this.post('AddLiveAuthorRate', body, { place: '' })
  }

  // Paid viewing

  async verifyMatchLiveNeedPay(body: Ids<'matchID' | 'sportType'>) {
    return (
      (await this.post('VerifyMatchLiveNeedPay', spelled(body, 'MatchID', 'SportType'))).map?.needBuy === true
    )
  }

  verifyTheMatchLivePurchase(match: Ids<'matchID' | 'sportType'>) {
    return this._isBought('VerifyTheMatchLivePurchase', match)
  }

  verifyTheMatchVideoPurchase(match: Ids<'matchID' | 'sportType'>) {
    return this._isBought('VerifyTheMatchVideoPurchase', match)
  }

  /** The stream's purchase, or that of the videos. */
  verifyPurchase(match: Ids<'matchID' | 'sportType'>, isLive = false) {
    return isLive ? this.verifyTheMatchLivePurchase(match) : this.verifyTheMatchVideoPurchase(match)
  }

  // Gifts and their rankings

  /** With `isCompetition`, `chatRoomID` is a competition's id. Without a room and a sport, all gifts. */
  async getGiftProducts({ chatRoomID, isCompetition, sportType }: GiftOptions = {}) {
    const body = { [isCompetition ? 'CompetitionID' : 'chatRoomId']: chatRoomID, sportType }
    const reply = await this.post('GiftProducts', body, { quiet: true })
    const gifts = reply.rows(GiftDataModel)
    // A reply without data takes away none of the gifts that are known.
    if (reply.data !== undefined)
      ImageGifCached.addOrUpdate(gifts, chatRoomID === undefined && sportType === undefined)
    ImageGifCached.putMap(ImageGifCached.getMapKey(chatRoomID, isCompetition, sportType), gifts)
    return gifts
  }

  /** Pays for the gift from the user's tickets. A live room may have no match. */
  giftGiving({
    order,
    chatRoomID,
    matchID,
    sportType,
  }: Ids<'matchID' | 'sportType'> & { order: GiftOrder; chatRoomID: Text }) {
    return this.change('gift', undefined, 'GiftGiving', {
      ...spelled(order, 'toId'),
      chatRoomId: chatRoomID,
      matchID,
      sportType,
    })
  }

  giftGivingCompetition({
    order,
    competitionID,
    sportType,
  }: Ids<'competitionID' | 'sportType'> & { order: GiftOrder }) {
    return this.change('gift', undefined, 'GiftGiving', {
      ...spelled(order, 'toId'),
      CompetitionID: competitionID,
      sportType,
    })
  }

  async getPlayerSupportRank(query: SupportRankQuery) {
    return (await this.post('PlayerSupportRank', _rankBody(query))).rows(PlayerRankModel)
  }

  async getUserContributeRank(query: SupportRankQuery) {
    return (await this.post('UserContributeRank', _rankBody(query))).rows(UserContriRankModel)
  }

  async getTeamSupportRank(body: Ids<'sportType' | 'competitionID' | 'seasonID'>) {
    return (await this.post('TeamSupportRank', spelled(body, 'SportType', 'CompetitionID', 'seasonId'))).rows(
      TeamRankModel,
    )
  }

  private _authorise(url: Text, options: LiveAuthOptions) {
    const { isLive, matchID = 0, sportType, competitionID, stadiumID = '' } = options
    const body = {
      ...(isLive ? { Liveurl: url } : { videoUrl: url, ...(matchID > 0 && { matchId: matchID }) }),
      ...(stadiumID.length > 1 && { stadiumId: stadiumID }),
    }
    const otherPassword = G.getCompetitionPwd({ id: competitionID, sportType })
    const endpoint = isLive ? 'LiveSource' : 'VideoUrl'
    return this._unlock(endpoint, body, { id: matchID || undefined, sportType }, { otherPassword })
  }

  private async _isBought(endpoint: string, match: Ids<'matchID' | 'sportType'>) {
    if (!CacheUserTool.user) return false
    return (await this.post(endpoint, spelled(match, 'MatchID', 'SportType'))).map?.isBuy === true
  }

  /** Starts from the match's password, else `otherPassword`, and remembers the one that worked. */
  private async _unlock(
    endpoint: string,
    body: Json,
    match: Ids<'id' | 'sportType'>,
    {
      otherPassword,
      ...options
    }: Pick<PasswordOptions, 'showToast' | 'inBackground'> & { otherPassword?: string } = {},
  ) {
    const own = G.getMatchPwd(match)
    const result = await this.postProtected(endpoint, body, { password: own ?? otherPassword, ...options })
    const { reply, password } = result
    // A page forgets its passwords when it closes, and a late reply must not bring them back.
    const isLate = this.isPageGone || (own !== undefined && G.getMatchPwd(match) === undefined)
    if (reply.ok && password !== undefined && !isLate) {
      G.setMatchPwd(match, password)
      _rememberForChallenge(reply, match.sportType, password)
    }
    return result
  }
}
