/*
 * Builds the JSON for organisations and their partners, and holds the check that the caller
 * manages an organisation. partnersOf turns agreed links into parties, and the counts,
 * competitions and partner lists rest on it. organisationJson is the common form; the page version
 * adds statistics and partners to it, and partyJson fits teams, competitions and players into the
 * same keys.
 */
import { type Call, type Json, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { FavoriteType } from '../../world/follows.ts'
import { type Organisation, otherParty, PartyKind } from '../../world/organisations.ts'
import { type Party, partyById } from '../../world/parties.ts'
import { placeOf } from '../../world/places.ts'
import { compDataJson } from '../competitions/details.ts'
import { follows } from '../follows/follows.ts'
import { competitionHeat } from '../home/rankings.ts'
import { statisticsJson } from './statistics.ts'

/**
 * Without a logo of its own, the organisation gets a picture made from its name.
 */
export const organisationLogo = ({ origin }: Call, { logo, name }: Organisation) =>
  logo ?? pictureUrl(origin, 'competition', name)

/**
 * Earlier fans are a bare number on top of the recorded follows: 1200 earlier ones and 3 follows
 * give 1203.
 */
export const fansOf = ({ world }: Call, { id, earlierFans = 0 }: Organisation) =>
  earlierFans + world.follows.to(FavoriteType.organisation, id).length

/** With whom the organisation cooperates, oldest first; of one kind only if that is given. */
export function partnersOf({ world }: Call, id: number, kind?: number): Party[] {
  return world.organisations.linksOf(id).flatMap((link) => {
    // Waiting and rejected links do not count as partners, nor does a link whose other party
    // cannot be found.
    const partner = link.state === 'agreed' ? partyById(world, otherParty(link, id)) : undefined
    // Without a kind the partner's kind is compared with itself, so every partner passes.
    return partner && partner.kind === (kind ?? partner.kind) ? [partner] : []
  })
}

/** The organisation in any list. */
export function organisationJson(call: Call, organisation: Organisation): Json {
  // Taking these out keeps them from being spread into the answer. The terms hold entry codes, and
  // like managerIds they must not appear in lists that anyone can read.
  const { id, districtId, managerIds, kind, terms, earlierFans, hasCover, ...record } = organisation
  const teams = partnersOf(call, id, PartyKind.team).flatMap((team) => call.world.teams.byId(team.id) ?? [])
  // The record comes first so that the keys after it win. Without a district the cityID is 0 and
  // there is no city name. Teams of 11 and 14 members give a playerCount of 25, and somebody in
  // both teams counts twice.
  return {
    ...record,
    id: undefined,
    organizationID: id,
    organizationType: kind,
    logo: organisationLogo(call, organisation),
    pic: record.pic ?? (hasCover && pictureUrl(call.origin, 'cover', record.name)),
    cityID: districtId === undefined ? 0 : placeOf(districtId).cityId,
    cityName: districtId === undefined ? undefined : placeOf(districtId).city,
    isFlow: follows(call, FavoriteType.organisation, id),
    fansCount: fansOf(call, organisation),
    teamCount: teams.length,
    playerCount: teams.reduce((sum, { members }) => sum + members.length, 0),
    competitions: competitionsOf(call, id).map((competition) => ({
      competitionID: competition.id,
      sportType: competition.sportType,
      name: competition.name,
      logo: pictureUrl(call.origin, 'competition', competition.name),
      hot: competitionHeat(call.world, competition),
    })),
  }
}

/** The competitions under the organisation. */
export const competitionsOf = (call: Call, id: number) =>
  partnersOf(call, id, PartyKind.competition).flatMap((party) => call.world.competitions.byId(party.id) ?? [])

/** The organisation as its own page shows it. */
export function organisationPageJson(call: Call, organisation: Organisation): Json {
  const { id, kind, name } = organisation
  const count = (kind: number) => String(partnersOf(call, id, kind).length)
  // The head of its topic.
  const banner = () => pictureUrl(call.origin, 'feedBanner', `${name}|赛事、榜单、动态都在这里`)
  const json = organisationJson(call, organisation)
  // For a parent competition the later pic replaces the one from organisationJson: its own picture
  // if it has one, otherwise the banner, even where a cover would have been used. For other kinds
  // the spread of false adds nothing.
  return {
    ...json,
    ...(kind === PartyKind.parentCompetition && { pic: organisation.pic ?? banner() }),
    stats: [
      { name: '总赛事', value: count(PartyKind.competition) },
      { name: '总球队', value: count(PartyKind.team) },
      { name: '总球员', value: String(json.playerCount) },
    ],
    cooperationOrgs: partnersOf(call, id, PartyKind.association).map((one) => partyJson(call, one)),
    statsData: statisticsJson(call, organisation),
  }
}

/** A partner of any kind, under the keys of an organisation. */
export function partyJson(call: Call, party: Party): Json {
  const { id, kind, name, sportType } = party
  const organisation = call.world.organisations.byId(id)
  // This uses the list form and not the page form, so two organisations that are partners of each
  // other do not expand one another without end.
  if (organisation) return { ...organisationJson(call, organisation), competitions: undefined }
  // Whatever is neither a team nor a player gets a competition picture.
  const picture = kind === PartyKind.team ? 'team' : kind === PartyKind.player ? 'avatar' : 'competition'
  const logo = pictureUrl(call.origin, picture, name)
  const competition = call.world.competitions.byId(id)
  // A competition takes its district from its court and a team has its own; a player has neither
  // and shows no city. Looking up by id alone needs ids that differ between the kinds.
  const districtId = competition?.field.court.districtId ?? call.world.teams.byId(id)?.districtId
  return {
    organizationID: id,
    organizationType: kind,
    name,
    sportType,
    logo,
    cityName: districtId && placeOf(districtId).city,
    ...(competition && { competitionInfo: competitionInfoJson(call, competition.id) }),
  }
}

function competitionInfoJson(call: Call, id: number): Json {
  const competition = call.world.competitions.byId(id)
  if (!competition) throw new Refusal('赛事不存在')
  const { season, cityName } = compDataJson(call, competition)
  return { ...season, logo: season.competitionLogo, address: cityName }
}

/** The organisation that the call names, if the caller manages it. */
export function managedOrganisation(call: Call, key: string): Organisation {
  // Checks the sign-in first, then that the organisation exists, then the role. Callers change the
  // returned object in place, so it has to be the one that the world holds. The key is a parameter
  // because the endpoints spell it differently.
  const user = call.requireUser()
  const organisation = call.world.organisations.require(call.requireInt(key))
  if (!organisation.managerIds.includes(user.id)) throw new Refusal('你不是该机构的管理员')
  return organisation
}
