/*
 * Loads the parties that the user can offer to an organisation, and applies for or cancels their
 * cooperation. One list in the loader feeds both `free` and `linked`, which split it by status. A
 * change goes through `_change`, and only a confirmed one is followed by `_move`, which alters the
 * list locally; otherwise the list is loaded again.
 */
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
      isEdited: 'organization',
    }),
  )

  getName() {
    return this.texts.name
  }

  get free(): OwnParty[] {
    return (this.loader.value ?? []).filter(({ status }) => status === Status.none)
  }

  /**
   * Takes whatever is not free, so a status outside the enum, such as the 3 that the view shows as
   * 已拒绝, lands here too. Before loading it is empty.
   */
  get linked(): OwnParty[] {
    return (this.loader.value ?? []).filter(({ status }) => status !== Status.none)
  }

  async apply(party: OwnParty): Promise<void> {
    const application = applicationOf(this.props.args, party)
    const send = () => new RequestTool().organization.organizationCooperationApply(application)
    const reply = await this._change('发起合作', send)
    // Linked at once only if the reply says `isAudit` is exactly true; a missing value means
    // waiting.
    if (reply) this._move(party, reply.map?.isAudit === true ? Status.linked : Status.waiting)
  }

  async cancel(party: OwnParty): Promise<void> {
    const { organizationID } = this.props.args
    const send = () =>
      new RequestTool().organization.organizationCooperationCancel({
        organizationID,
        targetOrganizationID: party.id,
      })
    if (await this._change('取消合作', send)) this._move(party, Status.none)
  }

  /** Answers the server's reply when it has been done. Else the list, loaded again, shows how things stand. */
  private async _change(verb: string, send: () => Promise<Reply | undefined>): Promise<Reply | undefined> {
    const failure = `${verb}失败`
    const reply = await this.run(send, { failure })
    // A missing reply and a refused one both fall through to the reload and answer undefined, so
    // the caller moves nothing.
    if (reply?.okOrToast(failure)) {
      G.toast(`${verb}成功`)
      return reply
    }
    await this.loader.refreshQuietly()
  }

  /** To the end of the other card. */
  private _move(party: OwnParty, status: Status): void {
    const others = this.loader.value?.filter(({ id }) => id !== party.id) ?? []
    this.setState(() => {
      // The party itself is changed in place, but the array is new, which is how the view notices
      // the move.
      this.loader.value = [...others, Object.assign(party, { status })]
    })
  }
}
