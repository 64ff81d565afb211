/*
 * Holds what the page of a coach or a referee shows: the role, both ids, the chosen tab and the
 * loader of the person. A load runs in two steps, first the ids and then the details, because the
 * details are asked for by staffID. Between the two steps the state announces that the ids are
 * there, so the page can open its tabs before the person arrives.
 */
import { Loader } from '@/components/lists/loader'
import type { CoachJudgeDetailDataModel } from '@/models/career/coach_judge_detail_data_model'
import { parseStr } from '@/platform/loose'
import { TeamDetailAppBarModel } from '@/provider/app_bar_models'
import { RequestTool } from '@/request/request_tool'
import type { CoachJudgePageRouter } from '@/routes/entity/team_routers'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

const REFEREE = 1
const COACH = 0

export class CoachJudgeDetailState extends BasicUmengState<{ args: CoachJudgePageRouter }> {
  readonly appBar = new TeamDetailAppBarModel()
  /** Decided by what the page was opened with, whatever else the person turns out to be. */
  readonly isReferee = !this.props.args.coachID && !!this.props.args.refereeID
  /**
   * Both ids start as the router gave them and may be replaced by _completeIDs.
   */
  coachID = this.props.args.coachID
  refereeID = this.props.args.refereeID
  private _hasIDs = false
  tabIndex = 0
  readonly loader = this.part(
    new Loader<CoachJudgeDetailDataModel>({ failure: '', isPersonal: true, request: () => this._request() }),
  )

  getName() {
    return 'CoachJudgeDetailView'
  }

  /** The tabs ask by the ids. */
  get isFindingIDs(): boolean {
    // Once _hasIDs is set, a later refresh doesn't bring the loading page back. A load that ends
    // before that, as without a network, opens the page too.
    return !this._hasIDs && this.loader.phase === 'loading'
  }

  get staffID(): string | undefined {
    return this.isReferee ? this.refereeID : this.coachID
  }

  /**
   * An arrow field keeps its this when it is passed on bare as onTab.
   */
  readonly selectTab = (index: number) => {
    this.setState(() => {
      this.tabIndex = index
    })
  }

  private async _request(): Promise<CoachJudgeDetailDataModel | undefined> {
    // Has to come before staffID is read below, as it can change the id.
    await this._completeIDs()
    this.setState(() => {
      this._hasIDs = true
    })
    const { sportType } = this.props.args
    const role = this.isReferee ? REFEREE : COACH
    const person = await new RequestTool().player.getCoachJudgeDetails({
      personID: this.staffID,
      sportType,
      role,
    })
    person?.setExtraInfo({ personID: Number(this.staffID), isReferee: this.isReferee, sportType })
    return person
  }

  /** A person can be both. Without an answer the page goes on with what it knows. */
  private async _completeIDs(): Promise<void> {
    if (this.coachID && this.refereeID) return
    const { sportType, userID } = this.props.args
    // A failed request becomes undefined here, so that it doesn't fail the whole load.
    const reply = await new RequestTool().user.getCoachJudgeID({ sportType, userID }).catch(() => undefined)
    if (!reply?.ok || !reply.map) return
    this.coachID = parseStr(reply.map.coachID)
    this.refereeID = parseStr(reply.map.refereeID)
  }
}
