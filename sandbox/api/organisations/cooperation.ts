import { type Call, Code, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { perWorld } from '../../world/world.ts'

const Kind = { association: 3, competition: 6, team: 7 }
const Status = { none: 0, cooperating: 1, asking: 2 }

/** The one organisation of this world, managed by the first user. */
const ASSOCIATION = { organizationID: 501, name: '杭州市业余体育联合会', organizationType: Kind.association }

interface Partner {
  kind: number
  name: string
  sportType: number
  status: number
  password?: string
}

/** Every competition and team by its id, and how it stands with the association. */
const partners = perWorld(({ competitions }) => {
  const { league, cup } = competitions
  const seeded = new Map([
    [league.id, Status.cooperating],
    [cup.id, Status.asking],
    [league.teams[0].id, Status.cooperating],
    [cup.teams[0].id, Status.asking],
  ])
  const all = new Map<number, Partner>()
  for (const competition of Object.values(competitions)) {
    const { sportType, password } = competition
    const add = (kind: number, { id, name }: { id: number; name: string }) =>
      all.set(id, { kind, name, sportType, password, status: seeded.get(id) ?? Status.none })
    add(Kind.competition, competition)
    for (const team of competition.teams) add(Kind.team, team)
  }
  return all
})

const isManager = (call: Call) => call.requireUser() === call.world.users.all[0]

function requireManager(call: Call, idKey: string): void {
  if (!isManager(call) || call.requireInt(idKey) !== ASSOCIATION.organizationID) {
    throw new Refusal('你不是该机构的管理员')
  }
}

function target(call: Call, idKey: string): Partner {
  requireManager(call, idKey)
  const partner = partners(call.world).get(call.requireInt('targetOrganizationId'))
  if (!partner) throw new Refusal('合作对象不存在')
  return partner
}

export const handlers: Handlers = {
  MyManagerOrganization: (call) =>
    isManager(call)
      ? [{ ...ASSOCIATION, logo: pictureUrl(call.origin, 'competition', ASSOCIATION.name) }]
      : [],

  MyCooperationList(call) {
    requireManager(call, 'organizationID')
    const wanted = call.requireInt('organizationType')
    const keyword = call.text('keyword') ?? ''
    return [...partners(call.world)]
      .filter(
        ([, { kind, name, status }]) => kind === wanted && status !== Status.none && name.includes(keyword),
      )
      .map(([id, { kind, name, sportType, status }]) => ({
        organizationID: id,
        organizationType: kind,
        name,
        sportType,
        logo: pictureUrl(call.origin, kind === Kind.team ? 'team' : 'competition', name),
        cooperationStatus: status,
      }))
  },

  OrganizationCooperation(call) {
    const partner = target(call, 'organizationID')
    if (call.requireInt('targetOrganizationType') !== partner.kind) throw new Refusal('合作对象不存在')
    if (partner.status !== Status.none) throw new Refusal('已发起合作，请勿重复操作')
    const given = call.text('accessPassWord')
    if (partner.password && !given) throw new Refusal('请输入入驻密码', Code.needsPassword)
    if (partner.password && given !== partner.password) throw new Refusal('密码错误', Code.wrongPassword)
    partner.status = Status.cooperating
  },

  OrganizationCooperationAudit(call) {
    const partner = target(call, 'organizationId')
    if (partner.status !== Status.asking) throw new Refusal('没有待确认的合作申请')
    partner.status = call.flag('isValidate') ? Status.cooperating : Status.none
  },

  CooperationReject(call) {
    const partner = target(call, 'organizationId')
    if (partner.status === Status.none) throw new Refusal('合作关系不存在')
    partner.status = Status.none
  },
}
