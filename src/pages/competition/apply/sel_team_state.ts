/*
 * Keeps at most one team of a paged list selected and enters it into the competition. `enter`
 * posts through `_enter`, closes the sheet once the entry counts as made, and may go on to the
 * choice of players. `stampOf` turns three flags of a team into the stamp on its row.
 */
import { PagedList } from '@/components/lists/paged_list'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import type { TeamModel } from '@/models/team/team_model'
import { whileHere } from '@/platform/navigator'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { chooseTeamPlayers } from '../open_entry_pages'
import type { StampProps } from '../teams/team_naming'

const MANAGED_TEAMS = 0

/** How far the team's entry has come. */
export function stampOf({ isJoinMatch, isTeamAccept, hasPating }: TeamModel): StampProps | undefined {
  // The order matters: `isJoinMatch === false` wins over the other flags, and 已通过 is tried before
  // 已报名, which would match many of the same teams. An accepted entry whose `isJoinMatch` is still
  // `undefined` gets 已报名.
  if (isJoinMatch === false) return { text: '未通过', tone: 'red' }
  if (isTeamAccept && isJoinMatch) return { text: '已通过', tone: 'green' }
  if (hasPating && isTeamAccept) return { text: '已报名', tone: 'blue' }
  return hasPating && isTeamAccept === undefined ? { text: '报名中', tone: 'orange' } : undefined
}

export interface SelTeamProps {
  detail: CompDetailsModel
}

export class SelTeamState extends ViewState<SelTeamProps> {
  readonly list = this.part(
    new PagedList<TeamModel>({
      isOwn: true,
      // The rows tell how far their entries have come.
      shows: ['team', 'competition'],
      request: ({ page }) => {
        const { sportType, competitionID } = this.props.detail
        return new RequestTool().team.getMineTeam({ competitionID, page, sportType, teamType: MANAGED_TEAMS })
      },
      // Both fields are in the key, so the same team ID in two sports makes two rows.
      keyOf: (team) => `${team.teamID} ${team.sportType}`,
      where: (team) => team.sportType === this.props.detail.sportType,
    }),
  )
  selected?: TeamModel

  isSelected(team: TeamModel): boolean {
    return this.selected !== undefined && this.selected.teamID === team.teamID
  }

  toggle(team: TeamModel): void {
    // The selection stays fixed while a request runs.
    if (team.hasPating || this.isRunning()) return
    this.setState(() => {
      this.selected = this.isSelected(team) ? undefined : team
    })
  }

  async enter(): Promise<void> {
    const team = this.selected
    // The same toast answers a missing selection and a list that is not ready.
    if (!team || this.list.phase !== 'ready') return G.toast('请选择球队')
    const entering = this._enter(team)
    // Both awaits share one promise, so the entry is posted once. `whileHere` has to answer before
    // `close()` takes the sheet away.
    const isHere = await whileHere(entering)
    if (await entering) this.close()
    if (isHere) await this.choosePlayers(team)
  }

  choosePlayers(team: TeamModel): Promise<void> {
    return chooseTeamPlayers(this.props.detail, team)
  }

  private async _enter(team: TeamModel): Promise<boolean> {
    const { sportType, competitionID, seasonID } = this.props.detail
    const reply = await this.run(
      () =>
        new RequestTool().competition.teamPating({ sportType, teamID: team.teamID, competitionID, seasonID }),
      { failure: (text) => `报名参赛出错：${text}` },
    )
    if (!reply) return false
    // A team that the server already has counts as entered, so the user isn't stopped by trying
    // twice.
    const isEntered = reply.ok || reply.msg === '该球队已参赛'
    if (!isEntered) G.toast(`报名参赛失败：${reply.msg ?? ''}`)
    return isEntered
  }
}
