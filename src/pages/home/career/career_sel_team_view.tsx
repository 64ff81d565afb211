/*
 * Asks the user to pick a team in a sheet and then opens the match form with that team as the home
 * side. The sheet's result is the tapped team itself, which createMatch awaits.
 */
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import type { TeamModel } from '@/models/team/team_model'
import { MyTeamSubView } from '@/pages/team/my_team_view'
import { TeamCreateMatchView } from '@/pages/team/team_create_match_view'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { MatCreatePageRouter } from '@/routes/entity/match_routers'
import styles from './career_sel_team_view.module.css'

const MANAGED_TEAMS = 0

/**
 * The list's tap handler is the sheet's close function, so the tapped team becomes the result of
 * showSheet. Without a sport the list is not narrowed.
 */
function Teams({ sportType }: { sportType?: number }) {
  const close = useClose()
  return (
    <SheetFrame className={styles.sheet}>
      <SheetHeader>选择球队</SheetHeader>
      <MyTeamSubView
        type={MANAGED_TEAMS}
        sportType={sportType}
        showMoreButton={false}
        topInset={0}
        onTap={close}
      />
    </SheetFrame>
  )
}

export const CareerSelTeamView = {
  /** Asks for which of the user's teams, of all sports unless one is given, and then for the match. */
  async createMatch(ofSport?: number): Promise<void> {
    const team = await showSheet<TeamModel>(<Teams sportType={ofSport} />)
    // Leaving the sheet without a choice ends the whole action before any form is opened.
    if (!team) return
    // The sport is taken from the team, not from the argument, which may be undefined when teams
    // of all sports were offered.
    const { sportType, teamID: homeTeamID, teamName: homeTeamName } = team
    const form = MatCreatePageRouter.of({ sportType, homeTeamID, homeTeamName, isNew: true })
    await TeamCreateMatchView.startMyselfCallback(form)
  },
}
