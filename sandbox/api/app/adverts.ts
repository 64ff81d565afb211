/*
 * Serves the adverts of the launch screen, the match banner and the home tab, and counts how often
 * each has been shown. LiveAdvertisingData maps the requested group to places, drops the home ones
 * if the control has switched them off, and appends the player's adverts when the match banner is
 * wanted. The report handlers check the id, count showings per world and keep each report in the
 * statistics, where advertReports finds it again.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { webAppUrl } from '../../web/origins.ts'
import { nthId } from '../../world/ids.ts'
import { perWorld } from '../../world/world.ts'
import { isPlayerAdvert, playerAdverts } from './player_adverts.ts'
import { keep, statRecords } from './statistics.ts'

const Place = { launch: 19, matchBanner: 13, popup: 20, homeBanner: 23 }
const HOME_PLACES = [Place.popup, Place.homeBanner]
/** The places that each group of adverts fills. */
const GROUPS: Record<number, number[]> = { 2: [Place.matchBanner], 4: [Place.launch, ...HOME_PLACES] }
/**
 * The report type that raises the count; reports of other types are kept without counting.
 */
const SHOWN = 1
/**
 * The body code by which advertReports picks advert activity out of the other kept records.
 */
const ADVERT_ACTIVITY = 65
/**
 * These must equal the names passed to keep below, or advertReports misses the records.
 */
const REPORTS = ['AdvEventCallback', 'LivePlayerAdvertisingHits']

/**
 * Routes are functions because the ids in them depend on the world, while ADVERTS is one list for
 * all worlds.
 */
type Route = (call: Call) => string
const liveMatch: Route = ({ world }) => {
  const { id, sportType } = world.showcase.football
  return `/pagesLive/MatchDetails/index?matchID=${id}&sportType=${sportType}`
}
const cupPage: Route = ({ world }) => {
  const { id, sportType } = world.competitions.seeded.cup
  return `/pagesComp/CompetitionDetails/index?competitionID=${id}&sportType=${sportType}`
}
const webPage: Route = () => '/pagesIndex/newIndex/newInfo'

/**
 * An advert's position feeds its id, so inserting or moving an entry changes the ids of others.
 * The list may hold at most 50 entries, because the player's adverts continue the same series from
 * number 50. The part of the text before the first blank or | becomes the advert's name, so the
 * last entry is called 办一场好比赛.
 */
const ADVERTS = [
  {
    place: Place.launch,
    weight: 3,
    text: '城市联赛激战中 每一个进球，都在Korvel',
    route: liveMatch,
  },
  {
    place: Place.launch,
    weight: 1,
    text: '办一场好比赛 赛程、比分、直播一站搞定',
    route: webPage,
  },
  {
    place: Place.matchBanner,
    weight: 2,
    text: '下一个冠军就是你 新赛季球队招募中',
    route: webPage,
  },
  {
    place: Place.matchBanner,
    weight: 1,
    text: '办赛就用Korvel 赛程、比分、直播一站搞定',
    route: webPage,
  },
  { place: Place.popup, weight: 1, text: '杯赛火热进行 一起见证冠军诞生', route: cupPage },
  { place: Place.homeBanner, weight: 1, text: '办一场好比赛|现在申请，免费使用记录台', route: webPage },
].map((advert, n) => ({ ...advert, id: String(nthId('advert', n)) }))

const home = perWorld(() => ({ hasAdverts: true }))
/**
 * Showings by advert id, including those of the player's adverts. An id without an entry counts as
 * 0.
 */
const showings = perWorld(() => new Map<string, number>())

function pictureKind(place: number) {
  return place === Place.matchBanner ? 'banner' : place === Place.homeBanner ? 'feedBanner' : 'poster'
}

/**
 * Accepts ids from this list and from the player's, since both kinds are reported through the same
 * handlers.
 */
function requireAdvert(call: Call, key: string): string {
  const id = call.requireText(key)
  if (!ADVERTS.some((advert) => advert.id === id) && !isPlayerAdvert(id)) throw new Refusal('广告不存在')
  return id
}

function countShowing({ world }: Call, id: string): void {
  showings(world).set(id, (showings(world).get(id) ?? 0) + 1)
}

export const handlers: Handlers = {
  LiveAdvertisingData(call) {
    // An unknown type gives an empty list, not a refusal. Type 4 gives places 19, 20 and 23, or
    // just 19 while the home adverts are off.
    const wanted = (GROUPS[call.requireInt('AdvertisingType')] ?? []).filter(
      (place) => home(call.world).hasAdverts || !HOME_PLACES.includes(place),
    )
    const adverts = ADVERTS.filter(({ place }) => wanted.includes(place)).map(
      ({ id, place, weight, text, route }) => ({
        id,
        advertisingName: text.split(/[ |]/)[0],
        advertisingType: place,
        urlResourceType: 1,
        imgURL: pictureUrl(call.origin, pictureKind(place), text),
        jumpLink: webAppUrl(call.origin, route(call)),
        showWeight: weight,
        isSys: true,
        // No longer than a start without an advert, and free to skip.
        advertisingContent: JSON.stringify(
          place === Place.launch ? { TotalTime: 3, MustSeeTime: 0, OpenShake: true } : {},
        ),
      }),
    )
    return [...adverts, ...(wanted.includes(Place.matchBanner) ? playerAdverts(call) : [])].map((advert) => ({
      ...advert,
      showNumber: showings(call.world).get(advert.id) ?? 0,
    }))
  },

  AdvEventCallback(call) {
    const id = requireAdvert(call, 'id')
    // Other types reach the next line too, so clicks and the like appear in the reports without
    // changing showNumber.
    if (call.requireInt('type') === SHOWN) countShowing(call, id)
    keep('AdvEventCallback', call)
  },

  LivePlayerAdvertisingHits(call) {
    countShowing(call, requireAdvert(call, 'ID'))
    keep('LivePlayerAdvertisingHits', call)
  },
}

export const controls: Handlers = {
  /** Whether the home tab's popup and banner are `offered`. */
  homeAdverts(call) {
    // A call without the flag brings the adverts back.
    home(call.world).hasAdverts = call.flag('offered') ?? true
  },

  /** The show, click, time, hit and activity reports so far, oldest first. */
  advertReports: ({ world }) =>
    statRecords(world).filter(
      ({ endpoint, body }) => REPORTS.includes(endpoint) || body.code === ADVERT_ACTIVITY,
    ),
}
