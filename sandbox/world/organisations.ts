import { areaList } from '@vant/area-data'
import type { Competitions } from './competitions.ts'
import { District } from './places.ts'
import { Sport } from './sports.ts'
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
  court: 9,
  referee: 10,
  coach: 11,
  parentCompetition: 12,
} as const

/** How an organisation treats applicants of one kind, under the keys that clients use. */
export interface Terms {
  /** A `PartyKind`. */
  organizationType: number
  cooperationAllow: boolean
  /** A manager has to confirm each application. */
  humanAudit: boolean
  accessPassWord?: string
}

export interface Organisation {
  id: number
  name: string
  /** A `PartyKind`. */
  kind: number
  sportType: number
  /** One without is nationwide. */
  districtId?: number
  managerIds: string[]
  /** One entry for each kind of applicant. A kind without one may cooperate at once. */
  terms: Terms[]
  isAuth?: boolean
  shortName?: string
  introduction?: string
  contacts?: string
  contactNumber?: string
  /** Drawn from the name until a manager chooses one. */
  logo?: string
  pic?: string
  /** Until a manager chooses a cover, one is drawn from the name. */
  hasCover?: boolean
  /** Those who followed it before the service kept records. */
  earlierFans?: number
}

/** The one record of a cooperation. Ids are unique across kinds, so they alone name its two parties. */
export interface Link {
  applicantId: number
  targetId: number
  state: 'waiting' | 'agreed' | 'rejected'
}

export const otherParty = (link: Link, id: number) =>
  link.applicantId === id ? link.targetId : link.applicantId

/** A link as one party sees it: 0 none, 1 cooperating, 2 waiting for the side that was asked, 3 rejected. */
export function linkJson(link: Link | undefined, viewerId: number) {
  const cooperationStatus = link ? { agreed: 1, waiting: 2, rejected: 3 }[link.state] : 0
  return { cooperationStatus, activeCooperative: link?.applicantId === viewerId }
}

export const termsFor = ({ terms }: Organisation, kind: number): Terms | undefined =>
  terms.find(({ organizationType }) => organizationType === kind)

export class Organisations extends IdStore<Organisation> {
  private _links: Link[] = []
  /** The organisations that the world starts with. */
  readonly seeded: ReturnType<typeof seed>

  constructor(teams: Teams, competitions: Competitions) {
    super('organisation', '机构不存在')
    this.seeded = seed(this, teams, competitions)
  }

  add(organisation: Omit<Organisation, 'id' | 'terms'>): Organisation {
    const terms = Object.values(PartyKind).map((organizationType) => ({
      organizationType,
      cooperationAllow: true,
      humanAudit: false,
    }))
    return this._keep({ ...organisation, terms, id: this._nextId() })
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

/** Each has an association, which fills more than a page of them. */
const CITIES =
  '温州 嘉兴 湖州 绍兴 金华 衢州 舟山 台州 丽水 南京 无锡 徐州 常州 苏州 南通 连云港 淮安 盐城 扬州 镇江 泰州 宿迁'

function seed(
  organisations: Organisations,
  { seeded: teams }: Teams,
  { seeded: competitions }: Competitions,
) {
  type Details = Partial<Organisation>
  const add = (name: string, kind: number, managerId: string, details: Details) =>
    organisations.add({
      sportType: Sport.football,
      isAuth: true,
      hasCover: true,
      introduction: `${name}面向业余爱好者，组织联赛、培训和公益活动，欢迎球队、球员和赛事加入。`,
      contacts: '周老师',
      contactNumber: '13800000003',
      ...details,
      name,
      kind,
      managerIds: [managerId],
    })
  const {
    agency: agencyKind,
    schoolAssociation,
    schoolSociety,
    club: clubKind,
    parentCompetition,
  } = PartyKind
  const { shangcheng, gongshu, xihu, binjiang, qiantang, haishu } = District
  const inHaishu = { districtId: haishu, isAuth: false }

  const association = add('杭州市业余体育联合会', PartyKind.association, '1001', {
    districtId: shangcheng,
    shortName: '杭州业体联',
    earlierFans: 12_300,
  })
  const agency = add('钱塘赛事运营中心', agencyKind, '1003', { districtId: qiantang })
  const club = add('新芽青训俱乐部', clubKind, '1003', { districtId: xihu })
  add('宁波市足球协会', PartyKind.association, '1007', inHaishu)
  add('甬江少年篮球俱乐部', clubKind, '1007', { ...inHaishu, sportType: Sport.basketball })
  const series = add('浙江城市足球系列赛', parentCompetition, '1001', { shortName: '浙城赛' })
  const schools = add('杭州市大学生体育协会', schoolAssociation, '1003', { districtId: xihu })
  const society = add('之江理工大学足球社', schoolSociety, '1004', { districtId: xihu })
  const night = add('运河夜跑与夜球俱乐部', clubKind, '1002', { districtId: gongshu })
  add('滨江羽毛球推广中心', agencyKind, '1005', { districtId: binjiang, sportType: Sport.badminton })
  const bare = organisations.add({
    name: '新成立的体育协会',
    kind: PartyKind.association,
    sportType: Sport.football,
    managerIds: [],
  })
  const neighbours = CITIES.split(' ').map((city) => {
    const [code] = Object.entries(areaList.city_list).find(([, name]) => name === `${city}市`) ?? []
    const district = Object.keys(areaList.county_list).find((one) => one.startsWith(`${code?.slice(0, 4)}`))
    return add(`${city}市足球协会`, PartyKind.association, '1007', { districtId: Number(district) })
  })

  const demand = (organisation: Organisation, kinds: number[], terms: Partial<Terms>) => {
    for (const kind of kinds) Object.assign(termsFor(organisation, kind) ?? {}, terms)
  }
  // As the page of an association offers them: a code, a confirmation, a refusal, and at once.
  demand(association, [PartyKind.team], { accessPassWord: '2468' })
  demand(association, [clubKind, PartyKind.player, PartyKind.competition], { humanAudit: true })
  demand(association, [schoolSociety], { cooperationAllow: false })
  demand(series, [PartyKind.competition, PartyKind.team], { humanAudit: true })

  const { league, cup, hoops, closedDoors, finishedCup, masters, friendlies, shootOuts, applying } =
    competitions
  const link = (state: Link['state'], target: Organisation, applicants: { id: number }[]) => {
    for (const { id } of applicants) organisations.link(id, target.id, state)
  }
  link('agreed', association, [league, teams.league[0], agency, schools, night, ...teams.league.slice(3, 6)])
  link('agreed', association, neighbours.slice(0, 3))
  link('waiting', association, [cup, teams.cup[0], club])
  link('agreed', agency, [league, hoops])
  link('agreed', club, [closedDoors, teams.closedDoors[0]])
  link('agreed', series, [
    league,
    cup,
    finishedCup,
    masters,
    closedDoors,
    applying,
    association,
    ...teams.cup.slice(1, 4),
  ])
  link('waiting', series, [friendlies, shootOuts])
  link('agreed', schools, [society])
  for (const [at, state] of (['agreed', 'waiting', 'rejected'] as const).entries())
    link(state, association, [teams.league[1].members[at].player])
  return { association, agency, club, series, bare }
}
