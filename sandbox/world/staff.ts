import { dayAt, dayText } from './dates.ts'
import type { Match } from './matches.ts'
import type { Organisation } from './organisations.ts'
import { District, placeOf } from './places.ts'
import { Random } from './random.ts'
import { Sport } from './sports.ts'
import { SportStore } from './store.ts'
import type { Team } from './teams.ts'
import type { User } from './users.ts'
import type { World } from './world.ts'

export type Role = 'coach' | 'referee'

export interface Certificate {
  /** In the level table of the role and the sport. */
  level: number
  /** With papers: their number, date and picture. Without them: the training that was attended. */
  number?: string
  date?: string
  image?: string
  trainer?: string
  trainingDate?: string
  trainingLocation?: string
}

/** One person's career as a coach or as a referee of one sport. */
export interface StaffMember {
  id: number
  role: Role
  sportType: number
  userId: string
  name: string
  certificates: Certificate[]
  /** Nothing while it is under review. */
  isApproved?: boolean
  photo?: string
  signature?: string
  phone?: string
  idCard?: string
  height?: number
  weight?: number
  cityId?: number
  career?: string
  settledOn?: string
  /** The employer, as the person wrote it. */
  unit?: string
  organisation?: Organisation
  association?: Organisation
  /** The team that a coach trains. */
  team?: Team
}

export class StaffOfRole extends SportStore<StaffMember> {
  private readonly _role: Role

  constructor(role: Role) {
    super(role, role === 'coach' ? '教练不存在' : '裁判不存在')
    this._role = role
  }

  add(member: Omit<StaffMember, 'id' | 'role'>): StaffMember {
    return this._keep({ ...member, role: this._role, id: this._nextId() })
  }

  /** A user has at most one such career in a sport. */
  ofUser(userId: string, sportType: number | undefined): StaffMember | undefined {
    return this.all.find((member) => member.userId === userId && member.sportType === sportType)
  }
}

/** What somebody does at a match, as clients number it. Coaches have other numbers in other sports. */
const REFEREE_POSTS = ['主裁判', '助理裁判', '第四官员']
const COACH_POSTS = ['主教练', '助理教练', '教练员', '领队']

export const postsOf = ({ role, sportType }: Pick<StaffMember, 'role' | 'sportType'>) => {
  const first = role === 'referee' ? 0 : sportType === Sport.football ? 5 : 7
  return (role === 'referee' ? REFEREE_POSTS : COACH_POSTS).map((name, n) => ({ name, type: first + n }))
}

const REFEREES_PER_SPORT = 5

/** The matches that the person has worked at or is appointed to, the latest first, with the post. */
export function appointmentsOf({ matches }: World, member: StaffMember): { match: Match; type: number }[] {
  if (!member.isApproved || member.certificates.length === 0) return []
  const posts = postsOf(member)
  const isAppointed = (match: Match) =>
    member.role === 'coach'
      ? member.team !== undefined && match.teams.includes(member.team)
      : match.id % REFEREES_PER_SPORT === member.id % REFEREES_PER_SPORT
  return matches.all
    .filter(
      (match) => match.sportType === member.sportType && !match.competition.password && isAppointed(match),
    )
    .sort((a, b) => b.kickOff - a.kickOff)
    .map((match) => ({ match, type: posts[match.id % 7 === 0 ? 1 : match.id % 11 === 0 ? 2 : 0].type }))
}

export function seedStaff({ users, teams, organisations }: World) {
  const coaches = new StaffOfRole('coach')
  const referees = new StaffOfRole('referee')
  const { association, club, agency } = organisations.seeded
  const { league, hoops } = teams.seeded
  const [, vip, organiser, scorer] = users.named
  const crowd = users.crowd.slice(8)

  function add(store: StaffOfRole, user: User, sportType: number, more: Partial<StaffMember> = {}) {
    const random = new Random(`staff ${user.id} ${sportType}`)
    return store.add({
      sportType,
      userId: user.id,
      name: user.realName?.name ?? user.nickName,
      signature: user.signature || undefined,
      height: random.int(165, 186),
      weight: random.int(58, 84),
      cityId: placeOf(District.shangcheng).cityId,
      career: '从校队到社区联赛，带队和执法都讲究一个公平。',
      settledOn: dayText(dayAt(-random.int(400, 3000))),
      unit: club.name,
      organisation: store === coaches ? club : agency,
      association,
      isApproved: true,
      certificates: [
        {
          level: random.int(2, 4),
          number: `KV${user.id}${sportType}`,
          date: dayText(dayAt(-random.int(200, 2000))),
        },
      ],
      ...more,
    })
  }

  for (const [n, sportType] of [Sport.football, Sport.basketball].entries()) {
    const squads = sportType === Sport.football ? league : hoops
    for (let at = 0; at < REFEREES_PER_SPORT - 1; at++) {
      // One of each lives in 宁波.
      const { cityId } = placeOf(at === 0 ? District.haishu : District.shangcheng)
      add(coaches, crowd[4 * n + at], sportType, { team: squads[at + 2], cityId })
      add(referees, crowd[10 + 4 * n + at], sportType, { cityId })
    }
  }
  const both = add(coaches, organiser, Sport.football, { team: league[1] })
  add(referees, organiser, Sport.football)
  const rejected = add(coaches, scorer, Sport.basketball, { team: hoops[1], isApproved: false })
  const waiting = add(referees, vip, Sport.football, { isApproved: undefined })
  const bare = referees.add({
    sportType: Sport.basketball,
    userId: crowd[20].id,
    name: crowd[20].nickName,
    certificates: [],
    isApproved: true,
  })
  return { coaches, referees, seeded: { both, rejected, waiting, bare } }
}
