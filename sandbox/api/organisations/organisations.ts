/*
 * Serves what anyone may see of organisations: their page, lists, partners, contents and fans. The
 * lists first filter the organisations in the world and then go through page, which cuts out the
 * wanted part and turns it into JSON. Only the list of followed organisations needs a signed-in
 * user here. The showcase handlers give the seeded organisations in the same form.
 */
import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Organisation } from '../../world/organisations.ts'
import { placeOf } from '../../world/places.ts'
import { userJson } from '../account/user_json.ts'
import { feedJson } from '../contents/contents.ts'
import { organisationJson, organisationPageJson, partnersOf, partyJson } from './organisation_json.ts'

/**
 * Asks nothing about the caller's role, unlike managedOrganisation.
 */
const named = (call: Call, key: string) => call.world.organisations.require(call.requireInt(key))

/**
 * Pages before building the JSON, so partners and competitions are gathered only for the rows that
 * are sent.
 */
const page = (call: Call, organisations: Organisation[]) =>
  pageByNumber(organisations, call.int('page')).map((one) => organisationJson(call, one))

/** Without a city, or with 0, everywhere. Nationwide organisations are at home in every city. */
function inCity(call: Call, { districtId }: Organisation): boolean {
  const city = call.int('cityId')
  return !city || districtId === undefined || placeOf(districtId).cityId === city
}

export const handlers: Handlers = {
  OrganizationIndex: (call) => organisationPageJson(call, named(call, 'organizationID')),

  OrganizationList(call) {
    const kind = call.int('organizationType')
    const name = call.text('name') ?? ''
    // A kind that is not given is replaced by the organisation's own and so matches. Without a
    // name the empty text matches all.
    const found = call.world.organisations.all.filter(
      (one) => (kind ?? one.kind) === one.kind && one.name.includes(name) && inCity(call, one),
    )
    // Who asks knows of its own partners better.
    return page(call, found).map((one) => ({ ...one, cooperationStatus: 0 }))
  },

  OrganizationHotList(call) {
    const { all } = call.world.organisations
    // One link in any state is enough, even an application that still waits. The order stays that
    // of `all`, not that of the number of links.
    const hot = all.filter(({ id }) => call.world.organisations.linksOf(id).length > 0)
    return page(
      call,
      hot.filter((one) => inCity(call, one)),
    )
  },

  FollowOrganizationList(call) {
    const followed = call.world.follows.by(call.requireUser(), FavoriteType.organisation)
    // A followed id without an organisation is dropped before paging, so it leaves no gap in a
    // page.
    return page(
      call,
      followed.flatMap(({ targetId }) => call.world.organisations.byId(Number(targetId)) ?? []),
    )
  },

  /** Clients always name one kind here, and show partners of every kind. */
  OrganizationCooperationList(call) {
    const { id } = named(call, 'organizationID')
    return partnersOf(call, id).map((partner) => partyJson(call, partner))
  },

  OrganizationContentList: (call) => feedJson(call, call.world.contents.about(named(call, 'organizationId'))),

  OrganizationFans(call) {
    // Only recorded follows have a user to show. The fansCount of the organisation also includes
    // earlier fans, so it can be higher than the length of this list.
    const fans = call.world.follows.to(FavoriteType.organisation, named(call, 'organizationId').id)
    return pageByNumber(fans, call.int('page')).map(({ user }) => userJson(call, user))
  },
}

export const showcase: Handlers = {
  organisation: (call) => organisationJson(call, call.world.organisations.seeded.association),

  /** By what there is to see. */
  organisations(call) {
    const { seeded } = call.world.organisations
    // Keeps the seeds' own names as keys, so `association` here is the one that the handler above
    // gives alone.
    return Object.fromEntries(
      Object.entries(seeded).map(([name, one]) => [name, organisationJson(call, one)]),
    )
  },
}
