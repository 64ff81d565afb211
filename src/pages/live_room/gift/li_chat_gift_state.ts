/*
 * Holds what the gift sheet shows and sends: the receivers by tab, the gifts, the chosen gift with
 * its count, and the balance. It starts with the list cached by an earlier visit, then asks for
 * the gifts and, for a match, the squads; either answer may come first. The select methods change
 * the fields, and send takes them as they are at the tap, checks receiver, gift and balance in
 * that order, and posts the gift through sendOnce. A success closes the sheet before listeners and
 * the caller are told.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ImageGifCached } from '@/cache/image_gif_cached'
import { type GiftReceiver, LiChatGiftModel } from '@/components/gift/li_chat_gift_model'
import { Loader } from '@/components/lists/loader'
import { agreeToCost } from '@/components/pay/agree_to_cost'
import { WALLET } from '@/components/pay/wallet_loader'
import { GiftSendSuccessEventModel, GiftSendToTypeEventModel } from '@/models/chat/gift_events'
import { TeamSquadDataModel } from '@/models/team/team_squad_data_model'
import type { GiftDataModel, GiftListItemModel } from '@/models/wallet/gift_models'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { readList } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import { findSince } from '@/service/find_sent'
import { sendOnce } from '@/service/send_once'
import { G } from '@/utils/g'
import { type GiftSheetArgs, LiChatGiftView } from '../li_chat_gift_view'
import { competitionTab, type LiChatGiftTabModel, matchTabs, playersOf, streamerTab } from './receivers'

/**
 * Id of the gift that comes first, and is selected beforehand, when the sheet opens to support a
 * team.
 */
const TEAM_SUPPORT_GIFT = '8'
/**
 * The keys are the modes themselves, so a new mode needs its height here.
 */
const HEIGHTS = { streamer: 370, competition: 635, match: 699 }

/**
 * A match wins over the other arguments, even in a live room. An empty competitionList without a
 * match ends as 'match' too, with two teams that have no id, so send asks for a receiver.
 */
function _modeOf({ matchInfo, isLiveRoom, competitionList }: GiftSheetArgs): keyof typeof HEIGHTS {
  if (matchInfo) return 'match'
  if (isLiveRoom) return 'streamer'
  return competitionList?.length ? 'competition' : 'match'
}

export class LiChatGiftViewState extends ViewState<GiftSheetArgs> {
  /**
   * Fields are initialised from top to bottom. The height, the tabs and the tab index read the
   * mode, so it has to stay first.
   */
  readonly mode = _modeOf(this.props)
  readonly height = HEIGHTS[this.mode]
  /** Only a match has more than one. */
  readonly tabs = this._initData()
  /**
   * 1 is the away team, by the order in which _initData lists the tabs.
   */
  tabIndex = this.props.isSupportHomeTeam === false && this.mode === 'match' ? 1 : 0
  /** The player to give to is not known yet, and the gift would go to the home team. */
  isAwaitingPlayer =
    this.props.toPlayerID !== undefined &&
    this.props.isSupportHomeTeam === undefined &&
    this.props.matchInfo?.getSquadTabID() !== undefined
  /** Nothing until a list has come. */
  gifts?: GiftDataModel[]
  haveGiftsFailed = false
  gift?: GiftDataModel
  giftSum = 1
  readonly wallet = this.part(new Loader(WALLET))

  private readonly _request = new RequestTool()
  /**
   * Until the user picks a gift, each new list selects its own first one.
   */
  private _hasChosenGift = false
  /**
   * Keeps didReturn from asking for squads that are already in, which would add every player a
   * second time.
   */
  private _hasPlayers = false
  /** The list as the server has it. Until it comes, one from an earlier visit is shown. */
  private _listing?: Promise<GiftDataModel[] | undefined>

  initState(): void {
    LiChatGiftView.giftViewH = this.height
    // Without a cached list this leaves gifts undefined, and the sheet shows its spinner.
    this._showGifts(ImageGifCached.getMapValue(this._cacheKey))
    void this._loadTeamPlayersData()
    this.own(Provider.of(UserModelNoti).identity.addListener(() => void this.loadGifts()))
    void this.loadGifts()
  }

  /**
   * Calls _askGifts and not loadGifts, so a failure note stays in view until an answer comes
   * instead of giving way to the spinner.
   */
  didReturn(lacksSomething: boolean) {
    if (!lacksSomething) return
    void this._askGifts()
    if (!this._hasPlayers) void this._loadTeamPlayersData()
  }

  /** While it isn't known, the server decides what the user can afford. */
  get balance(): number | undefined {
    return this.wallet.value
  }

  /**
   * A choice by hand ends the wait for a player: squads that arrive later no longer move the tab,
   * and send works at once.
   */
  selectTab(index: number): void {
    this.setState(() => {
      this.tabIndex = index
      this.isAwaitingPlayer = false
    })
  }

  selectReceiver(tab: LiChatGiftTabModel, receiver: GiftReceiver): void {
    this.setState(() => {
      tab.chosen = receiver
      this.isAwaitingPlayer = false
    })
    G.eventBus.fire(new GiftSendToTypeEventModel())
  }

  selectGift(gift: GiftDataModel): void {
    this.setState(() => {
      this.gift = gift
      this._hasChosenGift = true
    })
  }

  selectCount(count: number): void {
    this.setState(() => {
      this.giftSum = count
    })
  }

  /**
   * Clearing the failure first brings back the spinner if there are no gifts, while a list that is
   * on display stays.
   */
  async loadGifts(): Promise<void> {
    this.setState(() => {
      this.haveGiftsFailed = false
    })
    await this._askGifts()
  }

  async send(): Promise<void> {
    // A closed sheet takes taps for as long as it slides away.
    if (this.isAwaitingPlayer || this.route?.leaving) return
    // Read before the first await, so a tap on another gift, count or tab during the checks
    // doesn't change this order.
    const { gift, giftSum } = this
    const receiver = this.tabs[this.tabIndex].chosen
    // A team can be chosen and still lack an id, when the match doesn't give one.
    if (!receiver?.sendToID) return G.toast('请选择礼物发送对象')
    if (!gift) return G.toast('请选择礼物')
    // A gift without a price is free and never too dear; 5 gifts of 2 tickets make 10.
    const price = (gift.ticket ?? 0) * giftSum
    if (await this._isShortOf(price)) return G.toast('球票余额不足，请选充值')

    const { chatRoomID, competition, sendGiftSuccess } = this.props
    const model = LiChatGiftModel.of({ ...receiver, sender: CacheUserTool.user, chatRoomID, gift, giftSum })
    // The price on display may come from the cache, so this waits for the server's list. If 2
    // gifts are shown at 1 ticket and listed at 2, the price is 2 but the text names 4. The text
    // is empty when nothing changed, and the shown price stands if the list failed or lacks the
    // gift.
    const costNow = async () => {
      const listed = (await this._listing)?.find(({ id }) => id === gift.id)
      const cost = (listed?.ticket ?? gift.ticket ?? 0) * giftSum
      return cost === price ? '' : `将扣除您${cost}球票`
    }
    // The deed joins room, competition, gift, count and receiver, so a second try is recognised as
    // the same gift, while one to a team and one to its player stay apart.
    const send = () =>
      sendOnce({
        deed: `gift ${chatRoomID} ${competition?.competitionID} ${gift.id} ${giftSum} ${receiver.sendToID}`,
        form: this,
        // These are the four values that _isGiven compares with the list of given gifts.
        content: () => ({ giftID: gift.id, giftSum, toType: model.toType, sendToID: model.sendToID }),
        prepare: () => agreeToCost(costNow),
        send: async () => (await this._post(model)).okOrToast('赠送失败'),
        find: (since, sent) => this._isGiven(sent, since),
      })
    // Without success the sheet stays open with its choices, so the user can try again.
    if (!(await this.run(send, { failure: '赠送失败' }))) return

    // The cached list shares its records with the one shown.
    const listed = this.gifts?.find(({ id }) => id === gift.id)
    if (listed?.residual) listed.residual--
    this.close()
    G.eventBus.fire(GiftSendSuccessEventModel.of({ gift: model }))
    sendGiftSuccess?.(model)
  }

  /**
   * The request for gifts and the cache key are both built from this; they have to agree for a
   * later visit to find its list.
   */
  private get _place() {
    const { chatRoomID, competition, matchInfo } = this.props
    const isCompetition = this.mode === 'competition'
    return { chatRoomID, isCompetition, sportType: (isCompetition ? competition : matchInfo)?.sportType ?? 0 }
  }

  private get _cacheKey(): string {
    const { chatRoomID, isCompetition, sportType } = this._place
    return ImageGifCached.getMapKey(chatRoomID, isCompetition, sportType)
  }

  /**
   * Runs while the fields are being initialised, when only the props and the mode are ready;
   * _request doesn't exist yet.
   */
  private _initData(): LiChatGiftTabModel[] {
    const { matchInfo, liveSources, isLiveRoom, isTeam } = this.props
    if (this.mode === 'competition') return [competitionTab(this.props)]
    const streamers = streamerTab(liveSources ?? (isLiveRoom || isTeam ? [] : matchInfo?.sources))
    // Home, away, streamers: tabIndex and _loadTeamPlayersData rely on this order.
    return this.mode === 'streamer' ? [streamers] : [...matchTabs(matchInfo), streamers]
  }

  /**
   * A competition has its own request, which names the competition in place of the room and the
   * match.
   */
  private _post({ gift, giftSum, toType, sendToID, playerTeamID, chatRoomID }: LiChatGiftModel) {
    const { matchInfo, competition } = this.props
    const order = { giftID: gift?.id, giftCount: giftSum, toType, toID: sendToID, teamID: playerTeamID }
    return this.mode === 'competition'
      ? this._request.matchDetails.giftGivingCompetition({
          order,
          competitionID: competition?.competitionID,
          sportType: competition?.sportType,
        })
      : this._request.matchDetails.giftGiving({
          order,
          chatRoomID,
          matchID: matchInfo?.matchID,
          sportType: matchInfo?.sportType,
        })
  }

  /**
   * The receiver's id may stand in any of three fields, so all are compared as text; an absent one
   * becomes 'undefined' and matches no real id. The type has to agree as well, or team 7 would
   * pass for player 7.
   */
  private async _isGiven(
    sent: Pick<LiChatGiftModel, 'giftSum' | 'toType' | 'sendToID'> & Pick<GiftListItemModel, 'giftID'>,
    since: number,
  ): Promise<boolean> {
    const given = await this._request.wallet.getMyGiftList(undefined, false)
    const isIt = ({ giftID, giftNumber, ...to }: GiftListItemModel) =>
      giftID === sent.giftID &&
      giftNumber === sent.giftSum &&
      to.giftTargetType === sent.toType &&
      [to.teamID, to.playerID, to.authorUserID].some((id) => String(id) === sent.sendToID)
    return findSince(given.list, since, ({ createdTime }) => createdTime, isIt) !== undefined
  }

  private async _askGifts(): Promise<void> {
    // The promise itself is kept, so that costNow can wait for an answer still on its way. A
    // failure turns into undefined and doesn't reject there.
    this._listing = this._request.matchDetails.getGiftProducts(this._place).catch(_nothing)
    const gifts = await this.latest(this._listing, 'gifts')
    this.haveGiftsFailed = !gifts
    this._showGifts(gifts)
  }

  /** What the user has chosen stays chosen; if the new list lacks it, nothing is. */
  private _showGifts(gifts: GiftDataModel[] | undefined): void {
    if (gifts) {
      const isForTeam = this.props.isSupportHomeTeam !== undefined
      // The supporting gift counts 1 and the others 0. The sort is stable, so ids 3, 8, 5 become
      // 8, 3, 5.
      const leads = ({ id }: GiftDataModel) => Number(isForTeam && id === TEAM_SUPPORT_GIFT)
      this.gifts = gifts.toSorted((a, b) => leads(b) - leads(a))
      // Found again by id, because the new list has new records, perhaps with another price.
      this.gift = this._hasChosenGift ? gifts.find(({ id }) => id === this.gift?.id) : this.gifts.at(0)
    }
    // Redraws without a list too, so that a failure shows.
    this.setState()
  }

  /** A balance that is too small may be an old one. */
  private async _isShortOf(price: number): Promise<boolean> {
    // An unknown balance counts as infinite and is never short. A balance equal to the price is
    // enough.
    if (price <= (this.balance ?? Infinity)) return false
    await this.run(() => this.wallet.reload())
    // Reads the balance anew after the reload; at a price of 10, an old 4 that has become 12
    // passes.
    return price > (this.balance ?? Infinity)
  }

  private async _loadTeamPlayersData(): Promise<void> {
    const { matchInfo: match } = this.props
    const tabID = match?.getSquadTabID()
    if (!match || tabID === undefined) return
    const request = this._request.matchDetails.matchDetail({
      matchID: match.matchID,
      sportType: match.sportType,
      tabID,
    })
    const squads = request.then((data) => readList(TeamSquadDataModel, data?.modeData)).catch(_nothing)
    const sections = await this.latest(squads, 'squads')
    // After a failure isAwaitingPlayer stays as it was, so a gift meant for a player goes nowhere
    // until the user chooses or didReturn asks again.
    if (!sections) return
    this._hasPlayers = true
    const [home, away] = this.tabs
    // The players join the array behind the team, so the team stays first and chosen.
    home.receivers.push(...playersOf(sections, 'homePlayers', match.homeTeamID))
    away.receivers.push(...playersOf(sections, 'awayPlayers', match.awayTeamID))
    // Skipped if the user has chosen a tab or receiver in the meantime.
    if (this.isAwaitingPlayer) this._selectSendToTab()
    this.setState(() => {
      this.isAwaitingPlayer = false
    })
  }

  /**
   * The type is compared too, so a team or streamer with the same id isn't taken for the player.
   */
  private _selectSendToTab(): void {
    for (const [index, tab] of this.tabs.entries()) {
      const player = tab.receivers.find(
        ({ sendToType, sendToID }) => sendToType === 'player' && sendToID === this.props.toPlayerID,
      )
      if (!player) continue
      tab.chosen = player
      this.tabIndex = index
      return
    }
  }
}

function _nothing(error: unknown): undefined {
  console.warn('The gift sheet could not load', error)
}
