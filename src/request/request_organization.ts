/*
 * Reads organisations and what belongs to them, and sends the changes that their managers make.
 * Most reads go through `_list` or `_one`, which post, check the reply and build the models; those
 * that need a page, a filter or another treatment of a failure post for themselves. Changes go
 * through `change` with the kind 'organization' and, for an existing organisation, its id.
 * Endpoints differ in how they spell the same field (`OrganizationID`, `organizationID`,
 * `organizationId`), so the body is written out or passed through `spelled` with the names wanted.
 */
import { OrganiType } from '@/common/organization_enums'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { FindPlazaModel, GroupDataModel } from '@/models/content/feed_models'
import { MatComp } from '@/models/match/mat_comp'
import { MatDataModel } from '@/models/match/mat_data_model'
import {
  CooperCompModel,
  CooperTeamModel,
  type OrganiCooperApplyModel,
} from '@/models/organization/cooperation'
import { OrganiCompModel } from '@/models/organization/organi_comp_model'
import { OrganiDetailModel, OrganiInfoEditModel } from '@/models/organization/organi_detail_model'
import type { OrganiEnterModel } from '@/models/organization/organi_enter_model'
import { OrganiManagerModel } from '@/models/organization/organi_manager_model'
import { OrganizPrizeRankModel } from '@/models/organization/organiz_prize_rank_model'
import type { Json, Model, ModelClass } from '@/platform/model'
import { G } from '@/utils/g'
import { learnFollowed } from './follows'
import { type Id, type Ids, RequestGroup, spelled, type Text } from './request_group'
import { dropShielded } from './shield_filter'
import { type CompetitionFilter, competitionFilter } from './sport_filter'

export class RequestOrganization extends RequestGroup {
  getOrganizationList({
    cityID,
    name,
    organizationType,
    page,
  }: Ids<'organizationType'> & { cityID?: number | string; name: Text; page: number }) {
    return this._list(OrganiDetailModel, 'OrganizationList', { organizationType, name, cityId: cityID, page })
  }

  /** Without a city, that of the user's home. */
  getHotOrganizationList({ cityID = G.homeCityID, page }: { cityID?: number | string; page: number }) {
    // The default is read at each call, so a changed home city counts from the next one. It
    // replaces undefined only: a city of 0 is sent as 0.
    return this._list(OrganiDetailModel, 'OrganizationHotList', { page, cityId: cityID })
  }

  myManagerOrganization() {
    return this._list(OrganiDetailModel, 'MyManagerOrganization')
  }

  async myFollowOrganization(page: number) {
    const reply = await this.post('FollowOrganizationList', { page })
    const organizations = reply.rows(OrganiDetailModel)
    // Being in this list is what marks an organisation as followed; the rows need no flag of their
    // own. It happens before the rows are returned, so `Relations` already knows them when the
    // caller shows them.
    learnFollowed(organizations, reply)
    return organizations
  }

  // An organisation's pages

  /** `indexType`: 0 for the organisation's page, 1 for the index page of a parent competition. */
  getOrganizationIndex(organizationID: Id, { indexType }: { indexType?: number } = {}) {
    return this._one(OrganiDetailModel, 'OrganizationIndex', { organizationID, indexType })
  }

  /** The display groups of an organisation's topic page. */
  async getOrganization(OrganizationID: Id) {
    const reply = await this.post('Organization', { OrganizationID })
    // The groups sit under the key `groupData` in the reply, so the plain `rows` that `_list` uses
    // would not do here.
    return reply.coded.orTell('数据获取失败').list(GroupDataModel, 'groupData')
  }

  getOrganizationCompetitions(OrganizationID: Id) {
    return this._list(OrganiCompModel, 'OrganizationCompetitions', { OrganizationID })
  }

  getOrganizationPrizeRank(OrganizationID: Id) {
    return this._list(OrganizPrizeRankModel, 'OrganizationPrizeRank', { OrganizationID })
  }

  getOrganizationVideos(body: Ids<'organizationID' | 'videoType'> & { page: number }) {
    return this._list(DisDataModel, 'OrganizationVideos', spelled(body, 'OrganizationID'))
  }

  async organizationCompetitionList({
    organizationID,
    page,
    state,
    ...filter
  }: Ids<'organizationID'> & CompetitionFilter & { page: number; state?: number }) {
    // `competitionFilter` turns the choice of everything into null: `sportType` -1 and `cityID` 0
    // go out as null. Sport 0 is football and stays 0, so these values must not be tested for
    // being falsy. `State` and `Nature` are extras for this endpoint, the latter fixed at null.
    const reply = await this.post('OrganizationCompetitionList', {
      organizationID,
      ...competitionFilter(filter, { State: state, Nature: null }),
      page,
    })
    return reply.page(MatComp)
  }

  async organizationContentList(minTime: Text, organizationID: Id) {
    const reply = await this.post('OrganizationContentList', { organizationId: organizationID, minTime })
    // Shielded content is dropped after the page has been read, so a page can be shorter than the
    // one the server sent. A short page therefore does not mean the last one.
    return dropShielded(reply.page(FindPlazaModel))
  }

  organizationMatchList(
    body: Ids<'organizationID' | 'sportType'> & { displayDate: Text; isFuture: boolean | undefined },
  ) {
    return this._list(MatDataModel, 'OrganizationMatchList', spelled(body, 'DisplayDate'))
  }

  // Management

  /** Succeeded when the reply's `status` is 1. */
  organizationApply(application: OrganiEnterModel) {
    // The request is already under way when `settle` receives it. The callback gives `settle` a
    // second way to learn the outcome: no id is known for a new organisation, so it looks for the
    // exact name among those that the user manages.
    const sending = this.change('organization', undefined, 'OrganizationApply', application)
    return this.settle(sending, async () =>
      (await this.myManagerOrganization()).some(({ name }) => name === application.name),
    )
  }

  getOrganizationDetail(organizationID: Id) {
    return this._one(OrganiInfoEditModel, 'OrganizationDetail', { organizationID })
  }

  /** Succeeded when the reply's `status` is 1. */
  organizationUpdate(organization: OrganiInfoEditModel) {
    return this.change('organization', organization.organizationID, 'OrganizationSave', organization)
  }

  organizationFansList(body: Ids<'organizationID'> & { page: number }) {
    return this._list(UserDataModel, 'OrganizationFans', spelled(body, 'organizationId'))
  }

  getOrganizationManagers(organizationID: Id) {
    return this._list(OrganiManagerModel, 'GetOrganizationManagers', { organizationId: organizationID })
  }

  /** Finds a user by user name or phone number. */
  async verifyManagerByUsername(userName: string) {
    // The endpoint takes a list of names, so the single name is wrapped and the first row taken. A
    // refused reply, a missing list and an empty one all give undefined.
    const reply = await this.post('VerifyUserNames', { UserNames: [userName] })
    return reply.ok ? reply.list(OrganiManagerModel)?.at(0) : undefined
  }

  saveOrganizationManagers(
    body: Ids<'organizationID'> & { addManagerUserIDs: string[]; removeManagerUserIDs: string[] },
  ) {
    // Additions and removals travel in one request. The id is needed twice: `change` takes it as
    // the thing being changed, and the body carries it in the endpoint's spelling.
    return this.change(
      'organization',
      body.organizationID,
      'SaveOrganizationManagers',
      spelled(body, 'OrganizationID', 'AddManagerUserIds', 'RemoveManagerUserIds'),
    )
  }

  // Cooperation

  /** The agencies that cooperate with the organisation. */
  organizationCooperationList(organizationID: Id) {
    // The type is fixed and the keyword empty here, where `myCooperationList` leaves both to the
    // caller.
    const body = { organizationID, organizationType: OrganiType.Organization, keyword: null }
    return this._list(OrganiDetailModel, 'OrganizationCooperationList', body)
  }

  /** The partners of one kind of an organisation that the user manages. */
  myCooperationList(body: Ids<'organizationID' | 'organizationType'> & { keyword: Text }) {
    return this._list(OrganiDetailModel, 'MyCooperationList', body)
  }

  myOrganizationCooperationList(body: Ids<'targetOrganizationID' | 'organizationType'>) {
    return this._list(
      OrganiDetailModel,
      'MyOrganizationCooperationList',
      spelled(body, 'targetOrganizationId'),
    )
  }

  myCompetitionCooperationList(targetOrganizationID: Id) {
    return this._list(CooperCompModel, 'MyCompetitionCooperationList', {
      targetOrganizationId: targetOrganizationID,
    })
  }

  myTeamCooperationList(targetOrganizationID: Id) {
    return this._list(CooperTeamModel, 'MyTeamCooperationList', {
      targetOrganizationId: targetOrganizationID,
    })
  }

  /** Answers nothing when the user leaves the dialog that asks for the organisation's password. */
  async organizationCooperationApply(application: OrganiCooperApplyModel) {
    // The first attempt sends null under `key`, even if the application still holds an earlier
    // password; the dialog opens when the server asks for one. For example, a 403 opens it, '1111'
    // is sent and refused, and it opens again; leaving it then ends the call with undefined after
    // two requests, carrying null and '1111'.
    const { reply, password, cancelled } = await this.postProtected(
      'OrganizationCooperation',
      application.toJson(),
      {
        key: 'accessPassWord',
        ask: G.showPwdOrganizationDialog,
        // Each attempt goes through `change` rather than a plain post, because applying alters the
        // organisation; `call` holds the remaining arguments, endpoint first.
        send: (...call) => this.change('organization', application.organizationID, ...call),
      },
    )
    // This runs before `cancelled` is looked at, so the application's earlier password is replaced
    // in either case.
    application.accessPassWord = password
    return cancelled ? undefined : reply
  }

  organizationCooperationAudit(body: Ids<'organizationID' | 'targetOrganizationID'>) {
    // Approval is the pair of ids plus this flag, which comes last so that nothing in `body` can
    // override it. Turning a request down takes another endpoint, in
    // `organizationCooperationCancel`.
    const audit = { ...spelled(body, 'organizationId', 'targetOrganizationId'), isValidate: true }
    return this.change('organization', body.organizationID, 'OrganizationCooperationAudit', audit)
  }

  organizationCooperationCancel(body: Ids<'organizationID' | 'targetOrganizationID'>) {
    return this.change(
      'organization',
      body.organizationID,
      'CooperationReject',
      spelled(body, 'organizationId', 'targetOrganizationId'),
    )
  }

  /**
   * The reply is checked by `accepted` before any row is built. `myFollowOrganization` cannot use
   * this helper, because it needs the reply itself for `learnFollowed`. The body is optional, as
   * `myManagerOrganization` asks without one.
   */
  private async _list<M extends Model>(type: ModelClass<M>, endpoint: string, body?: Json) {
    return (await this.post(endpoint, body)).accepted().rows(type)
  }

  private async _one<M extends Model>(type: ModelClass<M>, endpoint: string, body: Json) {
    // Unlike `_list`, this passes a message for the user in case the reply is a failure. The
    // result may still be undefined when no model can be read.
    return (await this.post(endpoint, body)).orTell('数据获取失败').one(type)
  }
}
