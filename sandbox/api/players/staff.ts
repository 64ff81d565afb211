import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { dayAt, dayText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Organisation } from '../../world/organisations.ts'
import { areaName } from '../../world/places.ts'
import { appointmentsOf, postsOf, type Role, type StaffMember } from '../../world/staff.ts'
import { compDataJson } from '../competitions/details.ts'
import { follows } from '../follows/follows.ts'
import { matchJson } from '../matches/match_json.ts'
import { organisationLogo } from '../organisations/organisation_json.ts'

const FOUNDED_DAYS_AGO = 4000
/** The numbers of referees' posts; those above are coaches'. */
const LAST_REFEREE_POST = 2

export const staffPhoto = ({ origin }: Pick<Call, 'origin'>, { name, photo }: StaffMember) =>
  photo || pictureUrl(origin, 'avatar', name)

const organisationJson = (call: Call, organisation: Organisation | undefined, of?: Organisation) =>
  organisation && {
    name: organisation.name,
    logo: organisationLogo(call, organisation),
    areaName: organisation.districtId && areaName(organisation.districtId),
    regDate: dayText(dayAt(-FOUNDED_DAYS_AGO - (organisation.id % 1000))),
    regAssociation: of?.name,
  }

/** The figures of the experience card, each with the posts whose matches it counts. All 0 without a career. */
export function experienceJson(call: Call, role: Role, sportType: number, member?: StaffMember) {
  const appointments = member ? appointmentsOf(call.world, member) : []
  const posts = postsOf({ role, sportType })
  const figure = (name: string, staffTypes: number[]) => ({
    name,
    staffTypes,
    value: appointments.filter(({ type }) => staffTypes.includes(type)).length,
  })
  const all = figure(
    role === 'coach' ? '执教场次' : '执裁场次',
    posts.map(({ type }) => type),
  )
  return [all, ...posts.slice(0, 3).map(({ name, type }) => figure(name, [type]))]
}

function staffJson(call: Call, member: StaffMember) {
  const { world } = call
  const type = member.role === 'coach' ? FavoriteType.coach : FavoriteType.referee
  const user = world.users.require(member.userId)
  const [best] = [...member.certificates].sort((a, b) => a.level - b.level)
  const hasWorked = member.certificates.length > 0
  return {
    realName: member.name,
    photo: staffPhoto(call, member),
    signature: member.signature,
    fansSum: world.follows.to(type, member.id).length,
    followSum: world.follows.by(user, FavoriteType.user).length,
    isFlow: follows(call, type, member.id),
    maxCertificateLevel: best?.level,
    maxCertificateDate: best?.date ?? best?.trainingDate,
    organization: organisationJson(call, member.organisation, member.association),
    association: organisationJson(call, member.association),
    experience: hasWorked ? experienceJson(call, member.role, member.sportType, member) : undefined,
  }
}

/** The matches at which the named person has held one of the named posts. */
function namedAppointments(call: Call) {
  const { coaches, referees } = call.world.staff
  const types = call.list('staffTypes').map(Number)
  const store = types.some((type) => type > LAST_REFEREE_POST) ? coaches : referees
  const member = store.require(call.int('staffId'), call.int('sportType'))
  return appointmentsOf(call.world, member).filter(({ type }) => types.includes(type))
}

export const handlers: Handlers = {
  CoachInfo: (call) =>
    staffJson(call, call.world.staff.coaches.require(call.int('coachId'), call.int('sportType'))),
  RefereeInfo: (call) =>
    staffJson(call, call.world.staff.referees.require(call.int('refereeId'), call.int('sportType'))),

  UserCoachAndRefereeID(call) {
    const { coaches, referees } = call.world.staff
    const [userId, sportType] = [call.requireText('userId'), call.int('sportType')]
    const [coach, referee] = [coaches, referees].map((store) => store.ofUser(userId, sportType))
    if (!coach && !referee) throw new Refusal('该用户不是教练或裁判')
    return { coachID: coach?.id, refereeID: referee?.id }
  },

  StaffCareerMatchList: (call) => namedAppointments(call).map(({ match }) => matchJson(call, match)),

  StaffCareerCompetitionList(call) {
    const official = namedAppointments(call).flatMap(({ match }) => (match.friendly ? [] : match.competition))
    return { list: [...new Set(official)].map((competition) => compDataJson(call, competition)) }
  },
}

function named(member: StaffMember | undefined) {
  const { id = undefined, userId = undefined, sportType = undefined, role = undefined } = member ?? {}
  return { userID: userId, sportType, [role === 'coach' ? 'coachID' : 'refereeID']: id && String(id) }
}

export const showcase: Handlers = {
  coach: ({ world }) => named(world.staff.coaches.all.find(({ sportType }) => sportType === 1)),
  referee: ({ world }) => named(world.staff.referees.all[0]),
  coachAndReferee: ({ world }) => named(world.staff.seeded.both),
  bareReferee: ({ world }) => named(world.staff.seeded.bare),
}
