/*
 * Holds the two support rankings of a match, by player and by contribution, and decides which one
 * is current and whether the support card shows. The players load from the start, while the
 * contributions wait for a flag that the first switch or a contribution update sets. Events on the
 * bus refresh a ranking quietly, and changes of the playing model redraw the tab. What is
 * subscribed or replaced at the start is handed to own, to be undone with the state.
 */
import { Loader } from '@/components/lists/loader'
import { loadRanking, RankType, SuppListUpdateEvent } from '@/components/support/ranking'
import { supportEntry } from '@/components/support/support_actions'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { Provider } from '@/platform/notifier'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import type { TabProps } from '@/service/match_details/tabs'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

export class PopularityListDetailsState extends BasicUmengState<TabProps> {
  showContribution = false
  private readonly _players = this.part(
    new Loader({ request: () => loadRanking(this.props.detail, RankType.player), shows: 'gift' }),
  )
  /** Asks for nothing until it has been wanted. */
  private readonly _fans = this.part(
    new Loader<PlayerRankModel[]>({
      // The loader may run before the list is wanted, for example after a gift, and then gets an
      // empty list without a request.
      request: async () => (this._areFansWanted ? loadRanking(this.props.detail, RankType.contribution) : []),
      shows: 'gift',
    }),
  )
  private _areFansWanted = false
  private readonly _playing = Provider.of(MatchDetailsModelNoti)

  getName() {
    return 'PopularityListDetailsView'
  }

  get ranking(): Loader<PlayerRankModel[]> {
    return this.showContribution ? this._fans : this._players
  }

  get showsSupportCard(): boolean {
    const { detail, uiState } = this.props
    const isStreaming = this._playing.isLivePlay && uiState?.isLive === true
    // The switch must be false to hide the card; left undefined, it counts as on.
    return isStreaming && uiState.playerState === 'playing' && detail.giftSwitch !== false
  }

  initState(): void {
    this.own(G.eventBus.on(SuppListUpdateEvent, ({ rankType }) => this._onUpdate(rankType)))
    this.own(this._playing.addListener(() => this.setState()))
    this._followPlayer()
  }

  onSwitch(): void {
    this.setState(() => {
      this.showContribution = !this.showContribution
    })
    // Going back to the players loads nothing, and fans that are ready are kept. In another phase
    // they are loaded again.
    if (!this.showContribution || this._fans.phase === 'ready') return
    // This must come before the reload, since the request reads the flag and would otherwise give
    // an empty list.
    this._areFansWanted = true
    void this._fans.reload()
  }

  readonly save = (playerID: string | undefined): void => supportEntry(this.props.detail, playerID)

  private _onUpdate(rankType: RankType | undefined): void {
    if (rankType === RankType.player) void this._players.refreshQuietly()
    // Updates for a team, or without a type, end here and refresh neither ranking.
    if (rankType !== RankType.contribution) return
    this._areFansWanted = true
    void this._fans.refreshQuietly()
  }

  /** The tab's card takes the place of the page's dialog, which is the same card. */
  private _followPlayer(): void {
    const { uiState } = this.props
    if (!uiState) return
    const offerDialog = uiState.liveStartedCallback
    // The redraw makes showsSupportCard read the player's state again, one timer turn after the
    // start is reported.
    uiState.liveStartedCallback = () => this.after(0, () => this.setState())
    // The UI state belongs to the page and outlives the tab, so the page's callback has to be put
    // back.
    this.own(() => {
      uiState.liveStartedCallback = offerDialog
    })
  }
}
