import { FavType } from '@/common/fav_type'
import type { TeamModel } from '@/models/team/team_model'
import { ViewState } from '@/platform/view_state'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { FollowReqService } from '@/service/follow_req_service'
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
  /** The user has left the team, given up its management or handed it over. */
  callback?: () => void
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
    if (this.isOpen && team.teamId !== this.props.team.teamId) this.toggleActions()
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

  async toggleFollow(): Promise<void> {
    if (!G.requireSignIn()) return
    const { team } = this.props
    const follow = team.isFlow !== 1
    const onDone = () => {
      team.isFlow = follow ? 1 : 0
      this.setState()
    }
    const action = follow ? 'favoriteCreate' : 'favoriteDelete'
    const { teamId, sportType } = team
    const send = () => new FollowReqService()[action](teamId?.toString(), FavType.team, onDone, { sportType })
    await this.run(send, { overlay: false })
  }

  leave(): void {
    const { sportType, teamId } = this.props.team
    this._quit('退出球队', () => new RequestTool().team.playerWithdraw(sportType, teamId))
  }

  giveUpManagement(): void {
    const { sportType, teamId } = this.props.team
    this._quit('退出球队管理', () => new RequestTool().team.teamManagerQuit(sportType, teamId))
  }

  private _quit(deed: string, send: () => Promise<Reply>): void {
    const rightOnTap = async () => {
      G.pop()
      const reply = await this.run(send, { failure: `${deed}失败` })
      if (reply) G.toast(`${deed}${reply.ok ? '成功' : '失败'}`)
      if (reply?.ok) this.props.callback?.()
    }
    G.showCustomDialog({ contentText: `确定${deed}？`, rightOnTap })
  }
}
