/*
 * Serves courts to clients and lets their owners add, change and remove them. Stored courts become
 * JSON through one function, which the directory uses too, so the lists and the detail page agree.
 * In the other direction the request is read into details and fields, which are saved separately.
 * Sizes of fields pass through a client code both ways. Changes and removals first go through a
 * check that the court is open and belongs to the caller.
 */
import { type Call, type Handlers, isJson, Params, Refusal } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Court, CourtDetails, Field } from '../../world/courts.ts'
import { FavoriteType } from '../../world/follows.ts'
import { districtNamed, placeOf } from '../../world/places.ts'
import { Sport } from '../../world/sports.ts'
import { follows } from '../follows/follows.ts'

/**
 * Five-a-side football is sent as 12, and a 12 that comes in is stored as 5 players. Other sizes
 * are sent as they are, so 5 itself is left for other sports.
 */
const FIVE_A_SIDE = 12

/** Clients' codes for a field's size. */
const scaleOf = ({ sportType, playersPerSide }: Field) =>
  sportType === Sport.football && playersPerSide === 5 ? FIVE_A_SIDE : playersPerSide

/**
 * A picture that already has a web address is passed on unchanged; anything else is taken as the
 * name of a cover picture on this service.
 */
const drawing = ({ origin }: Call, picture: string) =>
  /^https?:/.test(picture) ? picture : pictureUrl(origin, 'cover', picture)

export function courtJson(call: Call, court: Court) {
  const { provinceId, province, cityId, city, districtId, district } = placeOf(court.districtId)
  // Each size is listed once: two five-a-side fields and one for eleven give 12 and 11.
  const scales = (sport: number) => [
    ...new Set(court.fields.filter(({ sportType }) => sportType === sport).map(scaleOf)),
  ]
  return {
    stadiumID: court.id,
    name: court.name,
    provinceID: provinceId,
    provinceName: province,
    cityID: cityId,
    cityName: city,
    districtID: districtId,
    districtName: district,
    address: `${province}${city}${district}`,
    addressDetail: court.address,
    phones: court.phones,
    tags: court.services.join(','),
    thumbnail: court.cover && drawing(call, court.cover),
    gallerys: court.photos.map((photo) => drawing(call, photo)),
    isFollow: follows(call, FavoriteType.court, court.id),
    fansCount: call.world.follows.to(FavoriteType.court, court.id).length,
    fbFieldScales: scales(Sport.football),
    btbFieldScales: scales(Sport.basketball),
  }
}

function fieldGroups(court: Court, sport: number) {
  const fields = court.fields.filter(({ sportType }) => sportType === sport)
  // One group per size, in the order in which the sizes first appear: fields of 12, 11 and 12 give
  // a group of two and then a group of one.
  return [...new Set(fields.map(scaleOf))].map((fieldScale) => ({
    fieldScale,
    fields: fields
      .filter((field) => scaleOf(field) === fieldScale)
      .map(({ id, name, price }) => ({
        fieldID: id,
        name,
        price,
        fieldScale,
        stadium: court.id,
        sportType: sport,
      })),
  }))
}

function ownCourt(call: Call, id: number | undefined): Court {
  // Whether the court is open is checked before who is asking, so a closed court gives the same
  // refusal to its owner as to others.
  const court = call.world.courts.requireOpen(id)
  if (court.ownerId !== call.requireUser().id) throw new Refusal('您不是该场馆的管理员')
  return court
}

const texts = (values: unknown[]) => values.filter((value) => typeof value === 'string')

function readDetails(call: Call): CourtDetails {
  const districtId = districtNamed(call.text('city'), call.text('district'))
  if (districtId === undefined) throw new Refusal('请选择球场地址')
  // Tags of "a,,b" become a and b, since empty parts are dropped. An empty thumbnail address is
  // stored as no cover, and gallery entries that aren't text are left out.
  return {
    name: call.requireText('name'),
    districtId,
    address: call.requireText('address_detail'),
    phones: call.requireText('phones'),
    services: call.text('tags')?.split(',').filter(Boolean) ?? [],
    cover: call.text('thumbnail_url') || undefined,
    photos: texts(call.list('gallerys')),
  }
}

/** The fields as sent take the place of those that the court had. Matches keep the field that they name. */
function saveFields(call: Call, court: Court): void {
  const sent = call.list('fields').filter(isJson)
  if (sent.length === 0) throw new Refusal('请选择球场规模')
  const old = court.fields
  // Clients are shown only football and basketball fields, so they can't send the others back.
  // Those are kept here, or every save would delete them.
  court.fields = old.filter(({ sportType }) => sportType > Sport.basketball)
  for (const json of sent) {
    const field = new Params(json)
    const scale = field.requireInt('fieldScale')
    const price = Number(json.price ?? 0)
    // Written as a negation so that NaN, from a price such as "abc", is refused along with
    // negative and infinite ones. A price that is absent counts as 0.
    if (!(price >= 0 && price < Infinity)) throw new Refusal('场地价格有误')
    const details = {
      name: field.text('name') ?? '',
      sportType: field.requireInt('sportType'),
      playersPerSide: scale === FIVE_A_SIDE ? 5 : scale,
      price,
    }
    // Looked up among the court's own old fields, so the id of another court's field isn't
    // recognised and adds a new one. A known field is changed in place and so keeps its id; an old
    // one that nobody sent is dropped.
    const known = old.find(({ id }) => id === field.int('fieldID'))
    if (known) court.fields.push(Object.assign(known, details))
    else call.world.courts.addField(court, details)
  }
}

const page = (call: Call, courts: Court[]) => ({
  list: pageByNumber(courts, call.int('Page')).map((court) => courtJson(call, court)),
})

export const handlers: Handlers = {
  MyManageStadiumList(call) {
    const { id } = call.requireUser()
    // The filter has already made a new array, so reversing it in place doesn't disturb the
    // world's own order.
    return page(call, call.world.courts.all.filter(({ ownerId }) => ownerId === id).reverse())
  },

  MyFollowStadiumList(call) {
    const { courts, follows } = call.world
    // Keyed by text because a follow stores its target's id as text; a numeric key would never be
    // found.
    const open = new Map(courts.all.map((court) => [String(court.id), court]))
    const followed = follows.by(call.requireUser(), FavoriteType.court)
    // Follows whose court is no longer in the world's list are skipped before paging, so they
    // leave no gaps in a page.
    return page(
      call,
      followed.flatMap(({ targetId }) => open.get(targetId) ?? []),
    )
  },

  StadiumInfo(call) {
    const court = call.world.courts.requireOpen(call.int('stadium_id'))
    return {
      stadium: courtJson(call, court),
      btbFields: fieldGroups(court, Sport.basketball),
      fbFields: fieldGroups(court, Sport.football),
    }
  },

  SportStadiumAdd(call) {
    const ownerId = call.requireUser().id
    const details = readDetails(call)
    if (call.list('fields').length === 0) throw new Refusal('请选择球场规模')
    saveFields(call, call.world.courts.add({ ...details, ownerId }))
  },

  SportStadiumUpdate(call) {
    const court = ownCourt(call, call.int('stadium_id'))
    // Read before the fields are saved, so a missing name or an unknown district refuses the
    // request while the court is still unchanged.
    const details = readDetails(call)
    saveFields(call, court)
    Object.assign(court, details)
  },

  StadiumRemove(call) {
    call.world.courts.retire(ownCourt(call, call.int('stadiumId')))
  },
}

export const showcase: Handlers = {
  court({ world }) {
    const { id, name } = world.courts.seeded.park.court
    return { stadiumID: id, name }
  },
}
