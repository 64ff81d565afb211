import type { Period } from '@/models/competition/period'
import { ViewState } from '@/platform/view_state'
import { SpecialTopiRankUpdataModel } from '@/provider/page_notis'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { StatUtil } from '@/utils/stats/stat_util'

export interface CompeRankProps {
  router: CompPageRouter
  /** On a topic's page, what the user has picked there. The choices on other topics then don't count. */
  chosen?: { competitionID?: number; sportType?: number }
}

export class CompeRankState extends ViewState<CompeRankProps> {
  router = this.props.router
  tabIndex = 0
  /** By tab: the chosen stages, each with its chosen groups and rounds. */
  filters: Record<number, Period[] | undefined> = {}
  /** Counts the choices on a topic's page. Each loads the rankings again. */
  turn = 0

  initState() {
    StatUtil.visitRecord('CompeRankView', { arguments: this.router })
    this.own(G.eventBus.on(SpecialTopiRankUpdataModel, (choice) => this._onTopicChoice(choice)))
  }

  didUpdateProps(old: CompeRankProps) {
    const { router } = this.props
    // After a choice the topic's page goes on passing the competition before, until it has loaded the new one.
    const isStale = router.competitionID === old.router.competitionID && !this._shows(router)
    if (router !== this.router && !isStale) this._show(router)
  }

  selectTab(index: number): void {
    this.setState(() => {
      this.tabIndex = index
    })
  }

  setFilter(periods: Period[]): void {
    this.setState(() => {
      this.filters[this.tabIndex] = periods.length > 0 ? periods : undefined
    })
  }

  private _onTopicChoice(choice: SpecialTopiRankUpdataModel): void {
    // The rankings of a page further down have their own competition.
    if (this.isCovered) return
    const { sportType, seasonID, competitionName, competitionID } = choice
    const { chosen } = this.props
    if (chosen && (chosen.competitionID !== competitionID || chosen.sportType !== sportType)) return
    const known = competitionID === this.router.competitionID ? this.router : {}
    this.turn++
    this._show(CompPageRouter.of({ ...known, sportType, seasonID, competitionName, competitionID }))
  }

  private _shows({ competitionID }: CompPageRouter): boolean {
    return competitionID === this.router.competitionID
  }

  private _show(router: CompPageRouter): void {
    this.setState(() => {
      if (!this._shows(router)) this.filters = {}
      this.router = router
    })
  }
}
