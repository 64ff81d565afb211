import { type Call, Code, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { cooperationStatus, otherParty, PartyKind } from '../../world/organisations.ts'
import { type Party, partyById } from '../../world/parties.ts'
import { placeOf } from '../../world/places.ts'

function partyJson(call: Call, { id, kind, name, sportType }: Party) {
  const picture = kind === PartyKind.team ? 'team' : kind === PartyKind.player ? 'avatar' : 'competition'
  const logo = pictureUrl(call.origin, picture, name)
  return { organizationID: id, organizationType: kind, name, sportType, logo }
}

/** The id of the organisation that the call names, if the caller manages it. */
function managedId(call: Call, key: string): number {
  const user = call.requireUser()
  const organisation = call.world.organisations.require(call.requireInt(key))
  if (!organisation.managerIds.includes(user.id)) throw new Refusal('你不是该机构的管理员')
  return organisation.id
}

function target(call: Call): Party {
  const party = partyById(call.world, call.requireInt('targetOrganizationId'))
  if (!party) throw new Refusal('合作对象不存在')
  return party
}

export const handlers: Handlers = {
  MyManagerOrganization(call) {
    const { id } = call.requireUser()
    return call.world.organisations.all
      .filter(({ managerIds }) => managerIds.includes(id))
      .map((one) => ({ ...partyJson(call, one), cityName: placeOf(one.districtId).city }))
  },

  MyCooperationList(call) {
    const id = managedId(call, 'organizationID')
    const kind = call.requireInt('organizationType')
    const keyword = call.text('keyword') ?? ''
    return call.world.organisations.linksOf(id).flatMap((link) => {
      const partner = partyById(call.world, otherParty(link, id))
      if (partner?.kind !== kind || !partner.name.includes(keyword)) return []
      return { ...partyJson(call, partner), cooperationStatus: cooperationStatus(link, id) }
    })
  },

  OrganizationCooperation(call) {
    const { organisations } = call.world
    const id = managedId(call, 'organizationID')
    const partner = target(call)
    if (call.requireInt('targetOrganizationType') !== partner.kind) throw new Refusal('合作对象不存在')
    if (partner.id === id) throw new Refusal('不能与自己合作')
    const link = organisations.linkBetween(id, partner.id)
    if (link && link.state !== 'rejected') throw new Refusal('已发起合作，请勿重复操作')
    const given = call.text('accessPassWord')
    if (partner.entryCode && !given) throw new Refusal('请输入入驻密码', Code.needsPassword)
    if (partner.entryCode && given !== partner.entryCode) throw new Refusal('密码错误', Code.wrongPassword)
    organisations.link(id, partner.id, 'agreed')
  },

  OrganizationCooperationAudit(call) {
    const id = managedId(call, 'organizationId')
    const link = call.world.organisations.linkBetween(id, target(call).id)
    if (link?.state !== 'waiting' || link.targetId !== id) throw new Refusal('没有待确认的合作申请')
    link.state = call.flag('isValidate') ? 'agreed' : 'rejected'
  },

  CooperationReject(call) {
    const id = managedId(call, 'organizationId')
    if (!call.world.organisations.unlink(id, target(call).id)) throw new Refusal('合作关系不存在')
  },
}

export const showcase: Handlers = {
  organisation: (call) => partyJson(call, call.world.organisations.seeded.association),
}
