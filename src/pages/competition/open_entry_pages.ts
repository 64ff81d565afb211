// The web app's pages on which a team's entry list is filled.
import type { TeamModel } from '@/models/team/team_model'
import { MyArchives } from '@/pages/career/my_archives_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

/**
 * All ids are optional here, and _address writes a missing one into the query as null.
 */
type Competition = { competitionID?: number; seasonID?: number; sportType?: number }
type Team = Pick<TeamModel, 'teamID' | 'sportType'>

function _address(page: string, values: Record<string, unknown>, { competitionID, sportType }: Competition) {
  // Each pair begins with an ampersand, so this relies on getUrl having opened the query. A teamID
  // of 5 with no seasonID gives &teamID=5&seasonID=null.
  const query = Object.entries(values).map(([name, value]) => `&${name}=${value ?? null}`)
  const address = WebviewUtil.getUrl(`${WEB_APP}/pages/CompetitionRegister/${page}`)
  // The password parameter is looked up with the competition's own sportType, whereas the query's
  // sportType comes from the team.
  return address + query.join('') + G.getCompPwdH5Param({ id: competitionID, sportType })
}

async function _launch({ competitionID }: Competition, url: string, title?: string): Promise<void> {
  await CusWebView.launchForm(WebviewPageRouter.of({ url, title }), 'competition', competitionID)
}

export function chooseTeamPlayers(competition: Competition, { teamID, sportType }: Team): Promise<void> {
  const { competitionID, seasonID } = competition
  // The names go into the address as spelt, so this page receives teamId while the one in
  // joinApply receives teamID.
  const values = { hideNav: true, sportType, teamId: teamID, competitionID, seasonID }
  return _launch(competition, _address('ChooseTeamPlayer', values, competition))
}

/** Signs the user up as a player of the team. One without an archive in its sport has to create that first. */
export async function joinApply(competition: Competition, { teamID, sportType }: Team): Promise<void> {
  // Signing in is checked before the archive. When either check fails the function just ends, and
  // the user has to tap again afterwards.
  if (!G.requireSignIn()) return
  // The archive is asked for in the team's sport, not the competition's. After one is created, the
  // callback leaves the page on top.
  if (!MyArchives.requirePlayer(sportType, { createdCallback: () => G.pop() })) return
  const { competitionID, seasonID } = competition
  const values = { teamID, sportType, competitionID, seasonID, isJoin: true }
  await _launch(competition, _address('PlayerInfo', values, competition), '球员报名表')
}
