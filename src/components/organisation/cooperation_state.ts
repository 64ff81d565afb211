/*
 * Decides what the cooperation button says and carries it out. `labelOf` copies the status from
 * the organisation's list into the partner's record, and `act` goes by the record, so it has to
 * follow a `labelOf`. Every request passes through `_change`, which writes the new status to the
 * record and to the list entry once it has succeeded.
 */
import { OrganiType } from '@/common/organization_enums'
import { OrganiCooperApplyModel } from '@/models/organization/cooperation'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { ViewState } from '@/platform/view_state'
import type { Reply } from '@/request/reply'
import { RequestTool } from '@/request/request_tool'
import type { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { settleCooperation } from './settle_cooperation'

enum Status {
  none = 0,
  cooperating = 1,
  /** One side has asked. */
  awaiting = 2,
  rejected = 3,
}

/**
 * A rejected cooperation has no verb here, so whoever didn't ask for it gets no button.
 */
const LABELS: Record<number, string | undefined> = {
  [Status.none]: '发起',
  [Status.cooperating]: '取消',
  [Status.awaiting]: '确认',
}

export interface CooperationProps {
  /** On whose behalf the button acts. */
  organization: OrganiPageRouter
  /** What the partner is: an `OrganiType`. */
  kind?: number
  id?: number
  sportType?: number
  /** The partner's record, which holds the status. That of an organisation also tells who has asked. */
  record: { cooperationStatus?: number } | OrganiDetailModel
}

export class CooperationState extends ViewState<CooperationProps> {
  /** The organisation's own list knows better than the record. Nothing when no action is on offer. */
  static labelOf(props: CooperationProps): string | undefined {
    const { record } = props
    const partner = _partnerOf(props)
    if (partner) {
      // A label that writes is intended: this is how the record comes to hold what the button
      // shows.
      record.cooperationStatus = partner.cooperationStatus
      if (record instanceof OrganiDetailModel) record.activeCooperative = partner.activeCooperative
    }
    const status = _statusOf(props)
    // With status 2 the side that asked reads '审核中', while the other side is offered '确认合作'.
    if (_hasAsked(props)) {
      if (status === Status.awaiting) return '审核中'
      if (status === Status.rejected) return '已被拒绝'
    }
    // Status 1 gives '取消认证' for a player and '取消合作' for other kinds.
    const verb = status === undefined ? undefined : LABELS[status]
    return verb && verb + (props.kind === OrganiType.Player ? '认证' : '合作')
  }

  /** Does what the button says, though the list may know better by now. */
  async act(): Promise<void> {
    if (!G.requireSignIn()) return
    const { organization, kind, id, sportType } = this.props
    const { organizationID } = organization
    const request = new RequestTool().organization
    // A rejected or unknown status matches no case, so the tap sends nothing.
    switch (_statusOf(this.props)) {
      case Status.none: {
        const application = OrganiCooperApplyModel.of({
          organizationID,
          targetOrganizationID: id,
          targetOrganizationType: kind,
          ownOrganizationType: organization.organizationKind,
          sportType,
        })
        const apply = () => request.organizationCooperationApply(application)
        // An organisation has to answer first, so the status becomes 2 with this side as the one
        // that asked. Partners with other records count as cooperating at once.
        if (this.props.record instanceof OrganiDetailModel)
          return this._change(apply, '发起合作', Status.awaiting, true)
        const verb = kind === OrganiType.Competition ? '发起' : '添加'
        return this._change(apply, verb, Status.cooperating)
      }
      case Status.cooperating:
        return this._change(
          () =>
            request.organizationCooperationCancel({
              organizationID,
              targetOrganizationID: id,
            }),
          '取消合作',
          Status.none,
        )
      case Status.awaiting: {
        // The side that asked can't confirm its own request; its button only tells that it is
        // waiting.
        if (_hasAsked(this.props)) return
        const verb = organization.partnerKind === OrganiType.Player ? '确认认证' : '确认合作'
        return this._change(
          () =>
            request.organizationCooperationAudit({
              organizationID,
              targetOrganizationID: id,
            }),
          verb,
          Status.cooperating,
        )
      }
    }
  }

  /**
   * `send` is a function so that the request doesn't start before `change` is called.
   */
  private async _change(
    send: () => Promise<Reply | undefined>,
    verb: string,
    cooperationStatus: Status,
    activeCooperative?: boolean,
  ): Promise<void> {
    // By the time of the reply, this view may show another record.
    const target = this.props
    const { organization, id: organizationID, kind: organizationType, sportType } = target
    // The status from before the request is what a lost reply is settled by: after a confirmation
    // from 2, a stored 1 proves success, while a stored 2 leaves it open.
    const partner = { organizationID, organizationType, sportType, cooperationStatus: _statusOf(target) }
    const change = () => settleCooperation(send(), organization, partner)
    const reply = await this.run(change, { overlay: false, failure: `${verb}失败` })
    // A refusal or a missing reply leaves the record and the list as they were.
    if (!reply?.okOrToast(`${verb}失败`)) return
    const news = { cooperationStatus, ...(activeCooperative && { activeCooperative }) }
    Object.assign(target.record, news)
    // Without this, the next `labelOf` would copy the old status back into the record. A partner
    // that isn't in the list has its news written to a throwaway object.
    Object.assign(_partnerOf(target) ?? {}, news)
    G.toast(`${verb}成功`)
    this.setState()
  }
}

/**
 * The id alone doesn't decide: an entry of the same id with `sportType` 1 is not the partner for
 * 0.
 */
function _partnerOf({ organization, id, sportType }: CooperationProps) {
  return organization.selection?.find((one) => one.organizationID === id && one.sportType === sportType)
}

const _hasAsked = ({ record }: CooperationProps) =>
  record instanceof OrganiDetailModel && record.activeCooperative === true

/** Nothing for an organisation whose record doesn't tell. */
const _statusOf = ({ record }: CooperationProps) =>
  record.cooperationStatus ?? (record instanceof OrganiDetailModel ? undefined : Status.none)
