/*
 * Handles cooperation between organisations and other parties, such as teams, competitions and
 * players: applying, answering, listing and ending it. An application makes a link between two
 * party ids that starts as agreed or waiting, depending on the target's terms. The audit moves a
 * waiting link to agreed or rejected, and CooperationReject removes it. Where either party may be
 * the caller's, sides sorts out who acts for whom before a link is read or changed.
 */
import { type Call, Code, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { roleIn } from '../../world/competitions.ts'
import { timeText } from '../../world/dates.ts'
import { linkJson, otherParty, termsFor } from '../../world/organisations.ts'
import { type Party, partyById } from '../../world/parties.ts'
import { competitionHeat } from '../home/rankings.ts'
import { managedOrganisation, organisationJson, partyJson } from './organisation_json.ts'

function party(call: Call, key: string): Party {
  const found = partyById(call.world, call.requireInt(key))
  if (!found) throw new Refusal('合作对象不存在')
  return found
}

/** The parties of a call, the one that the caller acts for first. */
function sides(call: Call, key: string): [own: Party, other: Party] {
  // If the caller manages both parties, the one under `key` counts as their own. If `key` names
  // organisation 5, run by someone else, and the target is the caller's team 9, the result is team
  // 9 first and organisation 5 second.
  const { id } = call.requireUser()
  const named = [party(call, key), party(call, 'targetOrganizationId')]
  const own = named.find(({ managerIds }) => managerIds.includes(id))
  if (!own) throw new Refusal('你不是该机构的管理员')
  return [own, named[own === named[0] ? 1 : 0]]
}

/** Lets the applicant in, and tells whether that is all it takes. */
function admit(call: Call, applicant: Party, target: Party): boolean {
  // Only organisations have terms for each kind of applicant; any other target has a single entry
  // code. An organisation without terms for this kind asks for no code and no audit, so the
  // applicant is in at once.
  const organisation = call.world.organisations.byId(target.id)
  const terms = organisation && termsFor(organisation, applicant.kind)
  if (terms && !terms.cooperationAllow) throw new Refusal('对方暂不接受该类型的合作申请')
  const code = organisation ? terms?.accessPassWord : target.entryCode
  const given = call.text('accessPassWord')
  // A missing code and a wrong one carry different result codes, so a client can tell when to ask
  // for it and when to ask again.
  if (code && !given) throw new Refusal('请输入入驻密码', Code.needsPassword)
  if (code && given !== code) throw new Refusal('密码错误', Code.wrongPassword)
  return !terms?.humanAudit
}

/** Of a thing that the caller manages, toward the organisation that the call names. */
const statusToward = (call: Call, id: number) => {
  const target = call.world.organisations.require(call.requireInt('targetOrganizationId'))
  return linkJson(call.world.organisations.linkBetween(id, target.id), id)
}

export const handlers: Handlers = {
  MyCooperationList(call) {
    const { id } = managedOrganisation(call, 'organizationID')
    const kind = call.requireInt('organizationType')
    const keyword = call.text('keyword') ?? ''
    // The links are not narrowed to agreed ones, so applications that still wait are listed too.
    return call.world.organisations.linksOf(id).flatMap((link) => {
      const partner = partyById(call.world, otherParty(link, id))
      // A link whose partner cannot be found fails the comparison of kinds and is left out. An
      // empty keyword is part of every name, so it filters nothing.
      if (partner?.kind !== kind || !partner.name.includes(keyword)) return []
      return { ...partyJson(call, partner), ...linkJson(link, id) }
    })
  },

  MyOrganizationCooperationList(call) {
    const { id } = call.requireUser()
    const kind = call.requireInt('organizationType')
    return call.world.organisations.all
      .filter((one) => one.kind === kind && one.managerIds.includes(id))
      .map((one) => ({ ...organisationJson(call, one), ...statusToward(call, one.id) }))
  },

  MyCompetitionCooperationList(call) {
    const { id: userId } = call.requireUser()
    // A caller without a role is counted as 3 and so left out; only roles below 3 list the
    // competition.
    return call.world.competitions.all
      .filter((one) => (roleIn(one, userId) ?? 3) < 3)
      .map((one) => ({
        competitionID: one.id,
        name: one.name,
        sportType: one.sportType,
        logo: pictureUrl(call.origin, 'competition', one.name),
        createDate: timeText(one.startsAt),
        hot: competitionHeat(call.world, one),
        ...statusToward(call, one.id),
      }))
  },

  MyTeamCooperationList(call) {
    const { id: userId } = call.requireUser()
    return call.world.teams.all
      .filter(({ managerId }) => managerId === userId)
      .map(({ id, name, sportType, members }) => ({
        teamID: id,
        name,
        sportType,
        logo: pictureUrl(call.origin, 'team', name),
        playerCount: members.length,
        ...statusToward(call, id),
      }))
  },

  /** Clients put the organisation first for teams and players too, so the caller's role tells who applies. */
  OrganizationCooperation(call) {
    const { organisations } = call.world
    const [own, other] = sides(call, 'organizationID')
    // The type in the call describes the party named as target, which is the caller's own when a
    // team applies. It is therefore compared with that party and not with `other`.
    const target = party(call, 'targetOrganizationId')
    if (call.requireInt('targetOrganizationType') !== target.kind) throw new Refusal('合作对象不存在')
    if (other.id === own.id) throw new Refusal('不能与自己合作')
    const link = organisations.linkBetween(own.id, other.id)
    // A rejected link does not stand in the way, so one may apply again after a refusal. A waiting
    // or agreed one does.
    if (link && link.state !== 'rejected') throw new Refusal('已发起合作，请勿重复操作')
    // admit throws before the link is written, so a wrong code leaves no application behind. If
    // the terms ask for a human audit, isAudit is false and the link waits.
    const isAudit = admit(call, own, other)
    organisations.link(own.id, other.id, isAudit ? 'agreed' : 'waiting')
    return { isAudit }
  },

  OrganizationCooperationAudit(call) {
    const { id } = managedOrganisation(call, 'organizationId')
    const link = call.world.organisations.linkBetween(id, party(call, 'targetOrganizationId').id)
    // Only the side that was applied to may answer, so applicants cannot agree to their own
    // request, and an answered link cannot be answered again.
    if (link?.state !== 'waiting' || link.targetId !== id) throw new Refusal('没有待确认的合作申请')
    // Without a true flag the application is rejected. The link stays, in a state that allows a
    // new application.
    link.state = call.flag('isValidate') ? 'agreed' : 'rejected'
  },

  /** Either side may end a cooperation or take an application back. */
  CooperationReject(call) {
    const [own, other] = sides(call, 'organizationId')
    if (!call.world.organisations.unlink(own.id, other.id)) throw new Refusal('合作关系不存在')
  },
}
