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
  /** A ranking is absent until its first request has ended. */
  readonly rankings: Partial<Record<RankType, PlayerRankModel[]>> = {}
  showContribution = false
  /** The fans may have changed since they were read. */
  private _areFansStale = false

  initState() {
    this.loadData()
    this.own(
      G.eventBus.on(SuppListUpdateEvent, ({ rankType }) => {
        if (rankType && rankType in RankType) void this._load(rankType)
      }),
    )
  }

  didUpdateProps(old: PopularityProps) {
    if (old.isShown || !this.props.isShown) return
    this.setState(() => {
      this.showContribution = false
    })
    this.loadData()
  }

  loadData(): void {
    this._areFansStale = true
    void this._load(RankType.player)
    void this._load(RankType.team)
  }

  onSwitch(): void {
    this.setState(() => {
      this.showContribution = !this.showContribution
    })
    const areFansKnown = this.rankings[RankType.contribution]?.length && !this._areFansStale
    if (!this.showContribution || areFansKnown) return
    this._areFansStale = false
    void this._load(RankType.contribution)
  }

  save(rankType: RankType, id: string | undefined): void {
    supportEntry(this.props.data, id, {
      isTeam: rankType === RankType.team,
      competitionList: this.rankings[rankType],
      sendGiftSuccess: () => this.loadData(),
    })
  }

  private async _load(rankType: RankType): Promise<void> {
    const request = loadRanking(this.props.data, rankType).catch(() => undefined)
    const entries = await this.latest(request, String(rankType))
    this.setState(() => {
      this.rankings[rankType] = entries?.length ? entries : (this.rankings[rankType] ?? [])
    })
  }
}
