/*
 * Loads and keeps the rankings of the popularity tab, each under its rank type with its own
 * failure mark. Players and teams are requested at the start, at each return to the tab and after
 * a gift. The contributors are requested when the user switches to them and theirs are missing,
 * empty or marked stale. Replies all pass through load, which decides what replaces the entries on
 * show.
 */
import type { LoadPhase } from '@/components/lists/loader'
import { loadRanking, RankType, SuppListUpdateEvent } from '@/components/support/ranking'
import { supportEntry } from '@/components/support/support_actions'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { ViewState } from '@/platform/view_state'
import { G } from '@/utils/g'

export interface PopularityProps {
  data: CompDetailsModel
  /** Each return to the tab starts it afresh. */
  isShown: boolean
}

export class CompetitionPopularityState extends ViewState<PopularityProps> {
  /** A ranking is absent until a request has brought it. */
  readonly rankings: Partial<Record<RankType, PlayerRankModel[]>> = {}
  /**
   * Rank types whose last finished request failed.
   */
  private readonly _failed = new Set<RankType>()
  showContribution = false
  /** The fans may have changed since they were read. */
  private _areFansStale = false

  initState() {
    this.loadData()
    this.own(
      G.eventBus.on(SuppListUpdateEvent, ({ rankType }) => {
        // Events without a rank type, or with one the enum lacks, are ignored.
        if (rankType && rankType in RankType) void this.load(rankType)
      }),
    )
  }

  didUpdateProps(old: PopularityProps) {
    // Acts only on the change from hidden to shown; other prop changes load nothing.
    if (old.isShown || !this.props.isShown) return
    this.setState(() => {
      this.showContribution = false
    })
    this.loadData()
  }

  didReturn(lacksSomething: boolean) {
    // Only failed rankings are requested again. load alters the set after an await at the
    // earliest, so this loop is not disturbed.
    if (lacksSomething) for (const rankType of this._failed) void this.load(rankType)
  }

  loadData(): void {
    this._areFansStale = true
    void this.load(RankType.player)
    void this.load(RankType.team)
  }

  onSwitch(): void {
    this.setState(() => {
      this.showContribution = !this.showContribution
    })
    // An empty list counts as unknown and is requested again.
    const areFansKnown = this.rankings[RankType.contribution]?.length && !this._areFansStale
    if (!this.showContribution || areFansKnown) return
    this._areFansStale = false
    void this.retry(RankType.contribution)
  }

  save(rankType: RankType, id: string | undefined): void {
    supportEntry(this.props.data, id, {
      isTeam: rankType === RankType.team,
      competitionList: this.rankings[rankType],
      // A gift can move both players and teams, so both are read again and the contributors are
      // marked stale.
      sendGiftSuccess: () => this.loadData(),
    })
  }

  phaseOf(rankType: RankType): LoadPhase {
    // Entries outrank a failure: a ranking once loaded stays ready even if a later request fails.
    if (this.rankings[rankType]) return 'ready'
    return this._failed.has(rankType) ? 'failed' : 'loading'
  }

  retry(rankType: RankType): Promise<void> {
    // Clearing the mark first turns the phase from failed to loading while the request runs.
    this.setState(() => this._failed.delete(rankType))
    return this.load(rankType)
  }

  async load(rankType: RankType): Promise<void> {
    // A failure becomes undefined, which the code below tells apart from an empty reply.
    const request = loadRanking(this.props.data, rankType).catch(() => undefined)
    const entries = await this.latest(request, String(rankType))
    this.setState(() => {
      if (!entries) return void this._failed.add(rankType)
      this._failed.delete(rankType)
      // An empty reply never wipes entries already held, but as the first reply it is stored,
      // which ends the loading phase.
      if (entries.length > 0 || !this.rankings[rankType]) this.rankings[rankType] = entries
    })
  }
}
