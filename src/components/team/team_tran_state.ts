/*
 * Hands a team over to another manager in two steps: look a person up by what was typed, then
 * transfer to whoever was found. The text passes through `setInput` into `input`, `lookUp` turns
 * it into `recipient`, and `transfer` reads only `recipient`, never the text. Both requests go
 * through `_busy`, which hides the keyboard first and passes on the message for a failure.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import type { OrganiManagerModel } from '@/models/organization/organi_manager_model'
import type { TeamModel } from '@/models/team/team_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { nameOrPhone } from '@/utils/text/phone_number'

export interface TeamTranProps {
  team: TeamModel
}

export class TeamTranState extends ViewState<TeamTranProps> {
  input = ''
  /** Who was found last. Typing on doesn't change it: the team goes to whom the sheet shows. */
  recipient?: OrganiManagerModel

  setInput(input: string): void {
    this.setState(() => {
      this.input = nameOrPhone(input)
    })
  }

  async lookUp(): Promise<void> {
    const { input } = this
    const { user } = CacheUserTool
    if (!input) return G.toast('请输入用户名或手机号')
    if (input === user?.phoneNo || input === user?.userName) return G.toast('不能移交给自己')
    await this._busy('数据获取失败', async () => {
      const found = await new RequestTool().organization.verifyManagerByUsername(input)
      this.setState(() => {
        // An answer without a `userID` counts as nobody found. It also clears an earlier
        // recipient, so a failed search can't leave the previous person as the heir.
        this.recipient = found?.userID ? found : undefined
        if (!this.recipient) G.toast('用户不存在')
      })
    })
  }

  async transfer(): Promise<void> {
    const { team } = this.props
    const { recipient } = this
    if (!recipient) return
    await this._busy('移交失败', async () => {
      const reply = await new RequestTool().team.teamTransfer({
        sportType: team.sportType,
        teamID: team.teamID,
        heir: recipient.userID,
      })
      // Returning here skips `close()`, so after a refusal the recipient is still set for another
      // try.
      if (!reply.okOrToast('移交失败')) return
      G.toast(reply.msg ?? '移交成功')
      this.close()
    })
  }

  private _busy(failure: string, work: () => Promise<void>): Promise<void> {
    G.hideKeyboard()
    return this.run(work, { failure })
  }
}
