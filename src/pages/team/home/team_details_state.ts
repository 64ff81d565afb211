import { CacheUserTool } from '@/cache/cache_user_tool'
import { Loader } from '@/components/lists/loader'
import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import { TeamDetailsDataModel } from '@/models/team/team_details_data_model'
import type { TeamModel } from '@/models/team/team_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { TeamDetailAppBarModel } from '@/provider/app_bar_models'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestConstUrl } from '@/request/request_const_url'
import { RequestTool } from '@/request/request_tool'
import { playsIn, seasonOf, type TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { SportTool } from '@/utils/sport/sport_tool'
import { applyToJoin } from '../join/open_join'

/** The team's page. Its tabs and sub-pages share its `args`, which it keeps current. */
export class TeamDetailsState extends ViewState<{ args: TeamDetailsPageRouter }> {
  readonly appBar = new TeamDetailAppBarModel()
  readonly loader: Loader<TeamDetailsDataModel> = this.part(
    new Loader<TeamDetailsDataModel>({
      failure: '',
      isPersonal: true,
      // Its record counts them.
      shows: 'match',
      counts: (match) => playsIn(this.props.args, match),
      tellsOffline: true,
      request: (isQuiet) => this._request(isQuiet),
      onLoaded: (detail) => this._apply(detail),
    }),
  )
  /** Once true it stays so for the visit, or until its user goes. */
  isManager = this.props.args.isManager ?? false
  isPlayer = false
  hasEntryCode = false
  tabIndex = 0

  get team(): TeamModel | undefined {
    return this.loader.value?.teamInfo
  }

  get name(): string {
    return this.team?.teamName ?? this.props.args.teamName ?? ''
  }

  /** The sports that are scored by sets have neither members nor tabs here. */
  get isTMatch(): boolean {
    return SportTool.isTMatch(this.props.args.sportType)
  }

  initState() {
    this.own(
      Provider.of(UserModelNoti).identity.addListener(() => {
        this.isManager = this.isPlayer = this.hasEntryCode = false
        this.props.args.isManager = false
      }),
    )
  }

  /** Others decide who is in the team. */
  didReturn() {
    void this.loader.refreshQuietly()
  }

  readonly selectTab = (index: number): void =>
    this.setState(() => {
      this.tabIndex = index
    })

  async applyToJoin(): Promise<void> {
    if (CacheUserTool.user) await applyToJoin(this.props.args, this.hasEntryCode)
    else await G.launchLogin()
  }

  /** The list may know of members who have come since this page was loaded. */
  async openMembers(): Promise<void> {
    const playerCount = await G.pushNamedCallBack('/playerListView', this.props.args)
    this.setState(() => {
      if (this.team && playerCount !== undefined) this.team.playerCount = playerCount
    })
  }

  share(): void {
    const { team } = this
    if (!team) return
    const { teamID, sportType, teamLogo } = team
    G.showShareMenu({
      title: this.name,
      text: team.profile || '了解更多球队信息快来KorvelAPP',
      url: `${RequestConstUrl.getTeamDetailShareUrl()}?teamid=${teamID}&sportType=${sportType}`,
      sportType,
      imageUrl: teamLogo,
      shareSource: ShareSourceEnum.TeamDetail,
      shareSourceDetails: team,
      menuDisplayStatus: ShareMenuDisplayStatus.of({ showQuitTeam: this.isPlayer }),
    })
  }

  private async _request(isQuiet: boolean): Promise<TeamDetailsDataModel | undefined> {
    const { args } = this.props
    const { sportType, teamID } = args
    const reply = await new RequestTool().team.getTeamDetail({ ...seasonOf(args), sportType, teamID })
    if (!isQuiet) reply.okOrToast()
    return reply.one(TeamDetailsDataModel)
  }

  private _apply({ teamInfo, competitions }: TeamDetailsDataModel): void {
    const { args } = this.props
    Object.assign(args, { competitions, lineup: teamInfo.lineup, matchRules: teamInfo.matchRules })
    // Who came by a link knows only the id, but new matches and posts carry the name.
    args.teamName = teamInfo.teamName || args.teamName
    args.teamLogo = teamInfo.teamLogo ||= args.teamLogo
    if (this.isManager) return
    this.isManager = teamInfo.isTeamManager ?? false
    args.isManager = this.isManager
    this.isPlayer = teamInfo.isTeamPlayer ?? false
    this.hasEntryCode = teamInfo.hasEntryCode ?? false
  }
}
