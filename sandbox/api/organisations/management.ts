/*
 * Registers organisations and lets their managers read and change the record, the terms of
 * cooperation and the list of managers. Handlers for one existing organisation begin with
 * managedOrganisation, which turns away anyone who does not manage it. Changes go straight onto
 * the organisation in the world, so input is checked before the first write.
 */
import { type Call, type Handlers, isJson, Params, Refusal } from '../../core/call.ts'
import { ownPicture } from '../../storage/uploads.ts'
import { type Organisation, PartyKind, type Terms } from '../../world/organisations.ts'
import { userJson } from '../account/user_json.ts'
import { managedOrganisation, organisationJson } from './organisation_json.ts'

function termsJson(value: unknown): Terms {
  const entry = new Params(isJson(value) ? value : {})
  const code = entry.text('accessPassWord')
  // The code is kept as text and must have exactly four digits: 0042 passes with its zeros, 246 is
  // refused. An empty one is no error but means that no code is needed.
  if (code && !/^\d{4}$/.test(code)) throw new Refusal('验证码应为4位数字')
  return {
    organizationType: entry.requireInt('organizationType'),
    cooperationAllow: entry.flag('cooperationAllow') ?? false,
    humanAudit: entry.flag('humanAudit') ?? false,
    accessPassWord: code || undefined,
  }
}

function userNamed(call: Call, id: unknown): string {
  return call.world.users.require(String(id)).id
}

/**
 * Without a new picture in the call the present one stays, so saving other fields does not clear
 * it.
 */
const picture = (call: Call, key: 'logo' | 'pic', organisation: Organisation) =>
  call.text(key) ? ownPicture(call, call.text(key)) : organisation[key]

export const handlers: Handlers = {
  MyManagerOrganization(call) {
    const { id } = call.requireUser()
    return call.world.organisations.all
      .filter(({ managerIds }) => managerIds.includes(id))
      .map((one) => organisationJson(call, one))
  },

  /** Registered at once, so that its manager can go on. */
  OrganizationApply(call) {
    const user = call.requireUser()
    const kind = call.requireInt('organizationType')
    const name = call.requireText('name')
    const { all } = call.world.organisations
    const contactNumber = call.requireText('contactNumber')
    if (!Object.values<number>(PartyKind).includes(kind)) throw new Refusal('机构类型有误')
    if (all.some((one) => one.name === name)) throw new Refusal('该机构已入驻')
    if (!/^\d{7,11}$/.test(contactNumber)) throw new Refusal('联系电话有误')
    // The applicant becomes the only manager. Area 0 is stored as no district, which the lists
    // take as nationwide.
    call.world.organisations.add({
      name,
      kind,
      sportType: call.requireInt('sportType'),
      districtId: call.requireInt('areaId') || undefined,
      contacts: call.requireText('contacts'),
      contactNumber,
      managerIds: [user.id],
    })
  },

  OrganizationDetail(call) {
    const organisation = managedOrganisation(call, 'organizationID')
    // organisationJson leaves the terms out, since it also serves public lists. Here they are
    // added back as configs, for managers only.
    const { competitions, ...record } = organisationJson(call, organisation)
    return { ...record, configs: organisation.terms }
  },

  OrganizationSave(call) {
    const organisation = managedOrganisation(call, 'organizationID')
    // The new values are all worked out before Object.assign writes them, so a refused name,
    // picture or code leaves the organisation as it was. The terms are replaced as a whole: an
    // entry that the client does not send is gone.
    Object.assign(organisation, {
      name: call.requireText('name'),
      shortName: call.text('shortName'),
      introduction: call.text('introduction'),
      logo: picture(call, 'logo', organisation),
      pic: picture(call, 'pic', organisation),
      terms: call.list('configs').map(termsJson),
    })
  },

  GetOrganizationManagers(call) {
    const { managerIds } = managedOrganisation(call, 'organizationId')
    return managerIds.map((id) => {
      const user = call.world.users.require(id)
      const { nickName, photo } = userJson(call, user)
      return { userID: id, nickName, userName: user.phoneNo || user.userName, photo }
    })
  },

  SaveOrganizationManagers(call) {
    const organisation = managedOrganisation(call, 'OrganizationID')
    const removed = call.list('RemoveManagerUserIds').map(String)
    const added = call.list('AddManagerUserIds').map((id) => userNamed(call, id))
    // The set drops managers who are added twice, and removal comes last, so an id in both lists
    // ends up removed. With 1001 present, adding 1004 and removing 1001 leaves 1004.
    const managerIds = [...new Set([...organisation.managerIds, ...added])].filter(
      (id) => !removed.includes(id),
    )
    // Checked before the assignment, so that a refused change keeps the old list. Without a
    // manager nobody could pass managedOrganisation again.
    if (managerIds.length === 0) throw new Refusal('机构至少需要一位管理员')
    organisation.managerIds = managerIds
  },
}
