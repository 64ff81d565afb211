import { Loader } from '@/components/lists/loader'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { applicationOf, type OwnParty, screenFor } from './parties'

enum Status {
  none = 0,
  linked = 1,
  waiting = 2,
}

/** What the user manages and can offer to an organisation for cooperation. */
export class CooperListState extends BasicUmengState<{ args: OrganiPageRouter }> {
  readonly texts = screenFor(this.props.args.partnerKind)
  readonly loader = this.part(
    new Loader<OwnParty[]>({
      request: () => this.texts.load(this.props.args),
      isOwn: true,
      isEdited: true,
    }),
  )

  getName() {
    return this.texts.name
  }

  get free(): OwnParty[] {
    return (this.loader.value ?? []).filter(({ status }) => status === Status.none)
  }

  get linked(): OwnParty[] {
    return (this.loader.value ?? []).filter(({ status }) => status !== Status.none)
  }

  async apply(party: OwnParty): Promise<void> {
    const application = applicationOf(this.props.args, party)
    const send = () => new RequestTool().organization.organizationCooperationApply(application)
    const reply = await this._change('发起合作', party, send)
    if (reply) this._move(party, reply.map?.isAudit === true ? Status.linked : Status.waiting)
  }

  async cancel(party: OwnParty): Promise<void> {
    const { organizationID } = this.props.args
    const send = () =>
      new RequestTool().organization.organizationCooperationCancel({
        organizationId: organizationID,
        targetOrganizationId: party.id,
      })
    if (await this._change('取消合作', party, send)) this._move(party, Status.none)
  }

  /** The server's reply when it has been done. After a lost one the list, loaded again, tells. */
  private async _change(
    verb: string,
    party: OwnParty,
    send: () => Promise<Reply | undefined>,
  ): Promise<Reply | undefined> {
    const reply = await this.run(send, { failure: `${verb}失败` })
    if (!reply) await this.loader.refreshQuietly()
    const row = this.loader.value?.find(({ id }) => id === party.id)
    const isDone = reply ? reply.okOrToast(`${verb}失败`) : row !== undefined && row.status !== party.status
    if (isDone) G.toast(`${verb}成功`)
    return isDone ? reply : undefined
  }

  /** To the end of the other card. */
  private _move(party: OwnParty, status: Status): void {
    const others = this.loader.value?.filter((one) => one !== party) ?? []
    this.setState(() => {
      this.loader.value = [...others, Object.assign(party, { status })]
    })
  }
}
