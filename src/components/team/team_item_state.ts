import type { TeamModel } from '@/models/team/team_model'
import { ViewState } from '@/platform/view_state'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

/** The list that a team's row stands in. */
export enum TeamListType {
  managed = 0,
  joined = 1,
  followed = 2,
  search = 3,
}

export interface TeamItemProps {
  team: TeamModel
  type: TeamListType
  onTap?: () => void
  isShowTeamTop?: boolean
  /** Pins the team, or takes its pin away. */
  teamTopCallback?: () => void
  /** With an organisation in it, the row has the cooperation button. */
  searchRouter?: SearchPageRouter
  /** False hides the actions of a managed team. */
  showMoreButton?: boolean
  /** For another background. */
  className?: string
}

export class TeamItemState extends ViewState<TeamItemProps> {
  isOpen = false

  didUpdateProps({ team }: TeamItemProps) {
    if (this.isOpen && team.teamID !== this.props.team.teamID) this.toggleActions()
  }

  toggleActions(): void {
    this.setState(() => {
      this.isOpen = !this.isOpen
    })
  }

  pin(): void {
    if (!this.props.teamTopCallback) return
    this.props.teamTopCallback()
    this.toggleActions()
  }

  leave(): void {
    const { sportType, teamID } = this.props.team
    this._quit('退出球队', () => new RequestTool().team.playerWithdraw({ sportType, teamID }))
  }

  giveUpManagement(): void {
    const { sportType, teamID } = this.props.team
    this._quit('退出球队管理', () => new RequestTool().team.teamManagerQuit({ sportType, teamID }))
  }

  private _quit(deed: string, send: () => Promise<Reply>): void {
    const rightOnTap = async () => {
      G.pop()
      const reply = await this.run(send, { failure: `${deed}失败` })
      if (reply) G.toast(`${deed}${reply.ok ? '成功' : '失败'}`)
    }
    G.showCustomDialog({ costs: true, contentText: `确定${deed}？`, rightOnTap })
  }
}
