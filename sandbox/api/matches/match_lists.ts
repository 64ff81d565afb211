/*
 * Answers matches grouped by day, as pages of three days, a single day, a month's calendar or a
 * list of ids. byDay filters, sorts and groups; page picks from the names of the days, and
 * dayGroups joins the two. Only days with matches exist as keys, so paging steps over empty ones.
 * Days are compared as text, which works because dayText puts the year first, then the month.
 */
import { type Call, type Handlers, isJson, Params, Refusal } from '../../core/call.ts'
import { dayOf, dayText, weekdayText } from '../../world/dates.ts'
import { FavoriteType } from '../../world/follows.ts'
import type { Match } from '../../world/matches.ts'
import { follows } from '../follows/follows.ts'
import { matchJson } from './match_json.ts'

const DAYS_PER_PAGE = 3

/** Those of the sports asked for (all when none is named), by day and in order of kick-off. */
function byDay(call: Call, listed: Match[] = call.world.matches.all): Map<string, Match[]> {
  const sports = call.list('sportTypes')
  const sport = call.int('sportType')
  // Once sportTypes has an entry, sportType is ignored.
  const ofSport = ({ sportType }: Match) =>
    sports.length > 0 ? sports.includes(sportType) : sport === undefined || sport === sportType

  const days = new Map<string, Match[]>()
  // Sorting before grouping settles both orders: a Map keeps the order of insertion, so the days
  // rise as well, and page depends on that.
  for (const match of listed.filter(ofSport).sort((a, b) => a.kickOff - b.kickOff)) {
    const day = dayText(match.kickOff)
    if (!days.has(day)) days.set(day, [])
    days.get(day)?.push(match)
  }
  return days
}

function requireDay(call: Call, key: string): string {
  const day = dayOf(call.requireText(key))
  if (!day) throw new Refusal(`参数 ${key} 不是日期`)
  return day
}

/** The days next to "DisplayDate"; without one, the latest day before today and those from today on. */
function page(call: Call, days: string[]): string[] {
  if (!call.text('DisplayDate')) {
    const past = days.filter((day) => day < dayText(Date.now())).length
    // The index of the latest past day is past - 1, but the start moves back when fewer than three
    // days would follow. With 10 days, 9 of them past, the smaller of 8 and 7 gives the last three
    // days. The 0 covers lists that are short or have no past day.
    const first = Math.max(0, Math.min(past - 1, days.length - DAYS_PER_PAGE))
    return days.slice(first, first + DAYS_PER_PAGE)
  }
  const anchor = requireDay(call, 'DisplayDate')
  // The anchor is left out both ways, so no day is sent twice. Going back, the negative slice
  // takes the three days nearest to the anchor and keeps them in rising order.
  return call.flag('isFuture')
    ? days.filter((day) => day > anchor).slice(0, DAYS_PER_PAGE)
    : days.filter((day) => day < anchor).slice(-DAYS_PER_PAGE)
}

export const dayHeadJson = (time: number) => ({
  headDate: dayText(time),
  headWeek: weekdayText(time),
  displayDate: `${dayText(time)} 00:00:00`,
})

/**
 * Needs at least one match, since the head is read from the first; byDay makes a day only when it
 * has a match to put in.
 */
const dayJson = (call: Call, matches: Match[]) => ({
  ...dayHeadJson(matches[0].kickOff),
  matchInfos: matches.map((match) => matchJson(call, match)),
})

/** A page of days of these matches. */
export function dayGroups(call: Call, listed: Match[]) {
  const days = byDay(call, listed)
  const shown = page(call, [...days.keys()])
  return [...days].filter(([day]) => shown.includes(day)).map(([, matches]) => dayJson(call, matches))
}

export const handlers: Handlers = {
  MatchList: (call) =>
    dayGroups(
      call,
      call.world.matches.all.filter((match) => !(call.flag('IsHot') && match.competition.minor)),
    ),

  MyFavoriteMatch(call) {
    call.requireUser()
    return dayGroups(
      call,
      call.world.matches.all.filter((match) => follows(call, FavoriteType.match, match.id)),
    )
  },

  MatchListByDate(call) {
    const matches = byDay(call).get(requireDay(call, 'date')) ?? []
    return matches.map((match) => matchJson(call, match))
  },

  MatchCalendar(call) {
    // The first seven characters are the year and month, so any day of the month asks for the same
    // calendar.
    const month = requireDay(call, 'month').slice(0, 7)
    // Lists show a challenge series as one row, so it counts once.
    const rows = (matches: Match[]) => new Set(matches.map((match) => match.challengeId ?? match.id)).size
    return [...byDay(call)]
      .filter(([day]) => day.startsWith(month))
      .map(([day, matches]) => ({ date: `${day} 00:00:00`, matchCount: rows(matches) }))
  },

  // Ids that are not found drop out without an error, and the rest keep the order in which they
  // were asked for.
  MatchListByIds: (call) =>
    call
      .list('matchIds')
      .filter(isJson)
      .map((item) => new Params(item))
      .flatMap((item) => call.world.matches.find(item.int('matchId'), item.int('sportType')) ?? [])
      .map((match) => matchJson(call, match)),
}
