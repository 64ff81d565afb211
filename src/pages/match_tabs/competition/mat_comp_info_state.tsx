/*
 * Holds the actions behind the competition card of a match: opening the competition's page,
 * showing its schedule or ranking in a sheet, and refreshing the match details afterwards. The
 * sheet opens only after its competition has been loaded and packed into a router.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { SportType } from '@/common/sport_type'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { CompeRankView } from '@/pages/competition_data/compe_rank_view'
import { ScheduleViewV2 } from '@/pages/competition_data/schedule_view'
import { showSheet, whileHere } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import type { TabProps } from '@/service/match_details/tabs'
import styles from './mat_comp_info.module.css'

export class MatCompInfoViewState extends ViewState<TabProps> {
  /** Of a half or a period. Basketball's comes in seconds. */
  get minutes(): number | undefined {
    const { sportType, competitionHalfTime: length } = this.props.detail
    if (sportType === SportType.football) return length
    // Whole minutes only: 720 seconds give 12, and so do 750. A sport other than football and
    // basketball has no length here.
    return sportType === SportType.basketball && length !== undefined ? Math.trunc(length / 60) : undefined
  }

  onLoginEnded(): void {
    // Without a user the login came to nothing, so there is nothing to refresh.
    if (CacheUserTool.user) this.props.refresh?.()
  }

  async openCompetition(): Promise<void> {
    const { sportType, competitionID, competitionName } = this.props.detail
    await CompDetailsView2.startMyselfCallback(
      CompPageRouter.of({ sportType, competitionID, competitionName }),
    )
    // Runs once the awaited call has settled, not when the page opens.
    this.props.refresh?.()
  }

  async showCompDetailBottomSheet(isSchedule: boolean): Promise<void> {
    const load = () => this._loadCompetition(isSchedule)
    const router = await whileHere(this.run(load, { failure: '加载失败' }))
    // No competition means no router, and then no sheet is shown.
    if (!router) return
    void showSheet(
      <SheetFrame className={styles.sheet} aria-label={isSchedule ? '赛程' : '数据榜'}>
        {isSchedule ? <ScheduleViewV2 router={router} /> : <CompeRankView router={router} />}
      </SheetFrame>,
    )
  }

  private async _loadCompetition(isSchedule: boolean): Promise<CompPageRouter | undefined> {
    const { competitionID, seasonID, sportType, competitionRules, matchRules } = this.props.detail
    const request = new RequestTool().competition
    const ids = { competitionID, sportType }
    const competition = await request.getCompetitionDetail(ids)
    if (!competition) return undefined
    // The user's own data is optional: if that request fails, the sheet still opens. A failure of
    // the detail request above ends the load.
    competition.mergeUserInfo(await request.getCompetitionUserInfo(ids).catch(() => undefined))
    if (isSchedule)
      return CompPageRouter.ofDetail(competition, { competitionRules: competitionRules ?? matchRules })
    // Reached for the ranking only, as the schedule has returned by now. A failed request counts
    // as an empty list, which leaves the competition's periods as they were.
    const periods = await request.getCompPeriodList({ ...ids, seasonID }).catch(() => [])
    if (periods.length > 0) competition.periods = periods
    return CompPageRouter.ofDetail(competition, { title: competition.competitionName })
  }
}
