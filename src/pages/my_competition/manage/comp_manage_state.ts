/*
 * Holds the data and the actions of the competition management page. The loader fetches the detail
 * and then the user's role in it, and `allows` compares that role with an entry's limit before
 * `open` leads to a web page or the albums. Changing the competition's state updates the loaded
 * detail in place and notifies the listening views. The ids come from the page's arguments, so
 * entries without a role limit can open before a detail exists.
 */
import { SportType } from '@/common/sport_type'
import { Loader } from '@/components/lists/loader'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { CompData } from '@/models/match/mat_comp'
import { TeamAlbumView } from '@/pages/team/team_album_view'
import { whileHere } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { TimeTool } from '@/utils/text/time_tool'
import { openToolPage } from '../tool_pages'
import { TOOLS, type ToolItem } from './entries'

const SIGNED_OUT = 401

/**
 * A missing date becomes null, which the template in `open` writes out as `startDate=null`.
 */
const _day = (date: string | undefined) =>
  date === undefined ? null : TimeTool.formatDate(date, 'yyyy-MM-dd')

export class CompManageState extends BasicUmengState<{ args: CompData }> {
  private readonly _request = new RequestTool().competition
  /**
   * Must stand before `tools`, since field initialisers run in order and the filter reads it.
   */
  private readonly _competition = this.props.args.competition

  readonly tools = TOOLS.filter(
    (tool) => !tool.footballOnly || this._competition?.sportType === SportType.football,
  )
  readonly loader = this.part(
    new Loader<{ detail?: CompDetailsModel }>({
      isPersonal: true,
      tellsOffline: true,
      // A quiet load counts as background work only if a detail is already there to look at.
      request: (isQuiet) => this._load(isQuiet && this.detail !== undefined),
      isEmpty: ({ detail }) => !detail,
    }),
  )

  get detail(): CompDetailsModel | undefined {
    return this.loader.value?.detail
  }

  getName() {
    return 'CompManageView'
  }

  initState() {
    // Tied to the life of this state: after unmounting, the password held for this competition is
    // gone.
    this.own(
      G.holdCompetitionPwd({ id: this._competition?.competitionID, sportType: this._competition?.sportType }),
    )
  }

  /** Tells the user whose role is not enough. */
  allows(roleLimit: number): boolean {
    // An unknown role counts as Infinity and fails every finite limit. With limit 2, role 2 passes
    // and role 3 is refused.
    const isAllowed = (this.detail?.userRole ?? Infinity) <= roleLimit
    if (!isAllowed) G.toast('无法访问当前模块，缺少相关权限')
    return isAllowed
  }

  open({ roleLimit, opensAlbums, page }: ToolItem): void {
    if (roleLimit !== undefined && !this.allows(roleLimit)) return
    const { sportType, competitionID, seasonID } = this._competition ?? {}
    const dates = `&startDate=${_day(this.detail?.startDate)}&endDate=${_day(this.detail?.endDate)}`
    if (page) openToolPage(page, this._competition, 'dark', dates)
    if (!opensAlbums) return
    void TeamAlbumView.launch(
      TeamDetailsPageRouter.of({ sportType, competitionID, seasonID, competitionAlbums: true }),
    )
  }

  async changeState(state: number): Promise<void> {
    if (await whileHere(this._changeState(state))) void G.launchLogin()
  }

  /** Answers whether the user has to sign in first. */
  private async _changeState(state: number): Promise<boolean> {
    const { detail } = this
    if (!detail) return false
    const reply = await this._request.changeCompetitionState({
      competitionID: detail.competitionID,
      sportType: detail.sportType,
      state,
    })
    const { message } = reply.body
    // A non-empty message in the body wins over the reply's own, and the fixed texts serve when
    // both are missing.
    const told = typeof message === 'string' && message ? message : reply.msg
    G.toast(told ?? (reply.ok ? '修改成功' : '修改失败'))
    if (reply.ok) {
      // Changed inside `setState` so that StateSheet, which listens to this object, redraws.
      this.setState(() => {
        detail.state = state
      })
    }
    return reply.status === SIGNED_OUT
  }

  /** Without the user's role every tool would be refused. */
  private async _load(inBackground: boolean): Promise<{ detail?: CompDetailsModel }> {
    const { competitionID, sportType } = this._competition ?? {}
    const ids = { competitionID, sportType }
    const detail = await this._request.getCompetitionDetail({ ...ids, inBackground })
    // Without a new detail the previous value stays; if there is none, the empty object makes the
    // loader empty.
    if (!detail) return this.loader.value ?? {}
    // If the role cannot be fetched, the one from the previous detail is carried over, so a failed
    // refresh does not lock the tools.
    detail.mergeUserInfo(await this._request.getCompetitionUserInfo(ids).catch(() => this.detail))
    return { detail }
  }
}
