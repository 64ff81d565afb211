/*
 * Holds the ways into a team: a user applying, and a manager adding somebody or sending an
 * invitation. Applying and adding both end in the same web form, told apart by the title and the
 * `isInvite` flag, while inviting only opens the share menu with a link. Nothing is kept between
 * calls; the caller passes the team each time.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ShareMenuDisplayStatus, ShareSourceEnum } from '@/components/share/share_options'
import type { TeamModel } from '@/models/team/team_model'
import { MyArchives } from '@/pages/career/my_archives_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { showDialog, showSheet } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import type { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'
import { type AddPlayerChoice, AddPlayerSheet } from './add_player_sheet'
import { TeamEntryCodeView } from './team_entry_code_view'

type Team = Pick<TeamDetailsPageRouter, 'sportType' | 'teamID'>

/** The web app's form for joining a team or adding to it. */
async function _goCreatePlayer({ teamID, sportType }: Team, title: string, isInvite = false) {
  const page = WebviewUtil.getUrl(`${WEB_APP}/pages/TeamDetailPro/AddPlayer`, { appBarH: 0, navBarH: 0 })
  // Joining with `&` relies on the url from getUrl having a query already.
  const url = `${page}&teamID=${teamID}&sportType=${sportType}${isInvite ? '&isInvite=true' : ''}`
  await CusWebView.launchForm(WebviewPageRouter.of({ title, url }), 'team', teamID)
}

/** For a signed-in user. One without an archive in the team's sport has to create that first. */
export async function applyToJoin(team: Team, hasEntryCode: boolean): Promise<void> {
  const { teamID, sportType } = team
  // Comes before the password, so nobody types one only to learn that an archive is needed first.
  if (!MyArchives.requirePlayer(sportType)) return
  const check = (code: string) =>
    new RequestTool().team.teamEntryCodeCheck({ entryCode: code, sportType, teamID })
  // Only true lets the application go on: a wrong code gives false and a dismissed dialog
  // undefined. Teams without a code skip the dialog.
  if (hasEntryCode && !(await showDialog<boolean>(<TeamEntryCodeView check={check} />))) return
  await _goCreatePlayer(team, '申请入队', true)
}

function _inviteJoinTeam({ teamID, sportType, teamName = '', teamLogo }: TeamModel): void {
  const link = G.getH5Url('#/pagesTeam/TeamDetailPro/AddPlayer')
  G.showShareMenu({
    title: '球队邀请函',
    text: `${CacheUserTool.user?.nickName ?? ''}  邀请您加入${teamName}`,
    url: `${link}&teamID=${teamID}&sportType=${sportType}&isInvite=true`,
    sportType,
    imageUrl: teamLogo,
    shareSource: ShareSourceEnum.TeamDetail,
    menuDisplayStatus: ShareMenuDisplayStatus.of({ showQrCode: false }),
  })
}

/**
 * Takes the team twice because the form needs only its ids, whereas the invitation also shows name
 * and logo.
 */
export async function showAddPlayerMenu(args: Team, team: TeamModel): Promise<void> {
  const choice = await showSheet<AddPlayerChoice>(<AddPlayerSheet />)
  if (choice === 'invite') _inviteJoinTeam(team)
  if (choice === 'add') await _goCreatePlayer(args, '添加球员')
}
