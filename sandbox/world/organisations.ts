import type { Competitions } from './competitions.ts'
import { District } from './places.ts'
import { IdStore } from './store.ts'
import type { Teams } from './teams.ts'

/** What may cooperate. The first five and the last are organisations. */
export const PartyKind = {
  agency: 1,
  schoolAssociation: 2,
  association: 3,
  schoolSociety: 4,
  club: 5,
  competition: 6,
  team: 7,
  player: 8,
  parentCompetition: 12,
} as const

export interface Organisation {
  id: number
  name: string
  /** A `PartyKind`. */
  kind: number
  districtId: number
  managerIds: string[]
  /** Asked of whoever wants to cooperate with it. */
  entryCode?: string
}

/** The one record of a cooperation. Ids are unique across kinds, so they alone name its two parties. */
export interface Link {
  applicantId: number
  targetId: number
  state: 'waiting' | 'agreed' | 'rejected'
}

export const otherParty = (link: Link, id: number) =>
  link.applicantId === id ? link.targetId : link.applicantId

/** A link as one party sees it: 0 none, 1 cooperating or applied for, 2 it is asked to confirm, 3 rejected. */
export function cooperationStatus(link: Link | undefined, viewerId: number): number {
  if (!link) return 0
  if (link.state === 'rejected') return 3
  return link.state === 'waiting' && link.targetId === viewerId ? 2 : 1
}

export class Organisations extends IdStore<Organisation> {
  private _links: Link[] = []
  /** The organisations that the world starts with. */
  readonly seeded: ReturnType<typeof seed>

  constructor(teams: Teams, competitions: Competitions) {
    super('organisation', '机构不存在')
    this.seeded = seed(this, teams, competitions)
  }

  add(organisation: Omit<Organisation, 'id'>): Organisation {
    return this._keep({ ...organisation, id: this._nextId() })
  }

  /** The links of an organisation, a competition, a team or a player, oldest first. */
  linksOf(id: number): Link[] {
    return this._links.filter((link) => link.applicantId === id || link.targetId === id)
  }

  linkBetween(id: number, otherId: number): Link | undefined {
    return this.linksOf(id).find((link) => otherParty(link, id) === otherId)
  }

  /** Takes the place of an earlier link between the two. */
  link(applicantId: number, targetId: number, state: Link['state']): void {
    this.unlink(applicantId, targetId)
    this._links.push({ applicantId, targetId, state })
  }

  /** Whether there was a link. */
  unlink(id: number, otherId: number): boolean {
    const ended = this.linkBetween(id, otherId)
    this._links = this._links.filter((link) => link !== ended)
    return ended !== undefined
  }
}

function seed(
  organisations: Organisations,
  { seeded: teams }: Teams,
  { seeded: competitions }: Competitions,
) {
  const add = (name: string, kind: number, districtId: number, managerId: string) =>
    organisations.add({ name, kind, districtId, managerIds: [managerId] })

  const association = add('杭州市业余体育联合会', PartyKind.association, District.shangcheng, '1001')
  const agency = add('钱塘赛事运营中心', PartyKind.agency, District.qiantang, '1003')
  const club = add('新芽青训俱乐部', PartyKind.club, District.xihu, '1003')
  add('宁波市足球协会', PartyKind.association, District.haishu, '1007')
  add('甬江少年篮球俱乐部', PartyKind.club, District.haishu, '1007')

  for (const { id } of [competitions.league, teams.league[0], agency]) {
    organisations.link(id, association.id, 'agreed')
  }
  for (const { id } of [competitions.cup, teams.cup[0], club])
    organisations.link(id, association.id, 'waiting')
  for (const { id } of [competitions.league, competitions.hoops]) organisations.link(agency.id, id, 'agreed')
  for (const { id } of [competitions.closedDoors, teams.closedDoors[0]])
    organisations.link(club.id, id, 'agreed')
  for (const [at, state] of (['agreed', 'waiting', 'rejected'] as const).entries())
    organisations.link(teams.league[1].members[at].player.id, association.id, state)
  return { association, agency, club }
}
