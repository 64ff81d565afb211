/*
 * Works out the figures that managers see about their organisation: fans, competitions by state,
 * visits, and partners by kind. Totals come from follows and agreed links in the world, while
 * daily numbers and changes are drawn at random. An organisation without fans gets zeros for its
 * days, and a kind without partners gets zero change.
 */
import type { Call, Json } from '../../core/call.ts'
import { CompetitionState } from '../../world/competitions.ts'
import { dayAt } from '../../world/dates.ts'
import { type Organisation, otherParty, PartyKind } from '../../world/organisations.ts'
import { partyById } from '../../world/parties.ts'
import { Random } from '../../world/random.ts'
import { fansOf } from './organisation_json.ts'

/**
 * The index 0 to 6 becomes an offset of -6 to 0, so the row starts six days back and ends today.
 */
const DAYS = 7
const STATE_NAMES = {
  [CompetitionState.applying]: '报名中',
  [CompetitionState.playing]: '进行中',
  [CompetitionState.finished]: '已结束',
}

/** The figures on the home page of an organisation's managers. What came by day is made up. */
export function statisticsJson(call: Call, organisation: Organisation): Json {
  const { world } = call
  const { id } = organisation
  // All draws share this generator, which is made from the id alone. Their order matters: a new
  // draw in between would shift the numbers after it.
  const random = new Random(`organisation ${id}`)
  const fansCount = fansOf(call, organisation)
  const partners = world.organisations
    .linksOf(id)
    .flatMap((link) => (link.state === 'agreed' ? (partyById(world, otherParty(link, id)) ?? []) : []))
  const competitions = partners.flatMap((partner) => world.competitions.byId(partner.id) ?? [])
  // Up to today. Nobody follows or visits an organisation that nobody knows.
  const daily = (most: number) =>
    Array.from({ length: DAYS }, (_, at) => ({
      day: new Date(dayAt(at + 1 - DAYS)).getDate(),
      count: fansCount > 0 ? random.int(0, most) : 0,
    }))
  // No day brings more fans than there are in all: with 12 fans a day has at most 12, and with 500
  // at most 60.
  const fans = daily(Math.min(fansCount, 60))
  const visits = daily(400)
  // Fans of days 1 to 7 go out as 7, 1, 2, 3, 4, 5, 6. Visits keep their order, so today's is the
  // last.
  return {
    // The app reads today's fans from the first, and draws the others from left to right.
    fansData: { fansCount, dayFans: [...fans.slice(-1), ...fans.slice(0, -1)] },
    competitionData: {
      addedToday: 0,
      competitionCount: competitions.length,
      competitionStatesData: Object.entries(STATE_NAMES).map(([state, stateName]) => ({
        competitionState: Number(state),
        stateName,
        count: competitions.filter((one) => one.state === Number(state)).length,
      })),
    },
    competitionVisitData: {
      today: visits[DAYS - 1].count,
      lastWeek: visits.reduce((sum, { count }) => sum + count, 0),
      competitionDayVisit: visits,
    },
    data: Object.values(PartyKind).map((kind) => {
      const count = partners.filter((partner) => partner.kind === kind).length
      // Eighths give values between -7.5 and 25 that are exact in binary.
      const change = () => (count === 0 ? 0 : random.int(-60, 200) / 8)
      return {
        organizationType: kind,
        count,
        data: [0, 1, 2].map((type) => ({ type, value: change() })),
      }
    }),
  }
}
