// The tabs of an organisation's page and topic that list its competitions and what happens in them.
import type { Call, Handlers } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import type { Competition } from '../../world/competitions.ts'
import type { Match } from '../../world/matches.ts'
import { playPastSeasons } from '../../world/past_seasons.ts'
import { placeOf } from '../../world/places.ts'
import { competitionJson } from '../competitions/competitions.ts'
import { compDataJson } from '../competitions/details.ts'
import { prizeJson } from '../competitions/tables.ts'
import { dayGroups } from '../matches/match_lists.ts'
import { seasonOf } from '../teams/team_page.ts'
import { videoItemJson, videosOfMatches } from '../videos/videos.ts'
import { competitionsOf } from './organisation_json.ts'

const PAGE_SIZE = 10
/**
 * The most prizes shown for each competition; a shorter list is sent whole.
 */
const PRIZES = 3

const ownCompetitions = (call: Call, key: string) =>
  competitionsOf(call, call.world.organisations.require(call.requireInt(key)).id)

/** With the earlier ones, in the organisation's sport, of those who run them. */
function everyCompetition(call: Call, key: string): Competition[] {
  const { competitions, organisations } = call.world
  const { id, sportType } = organisations.require(call.requireInt(key))
  const own = competitionsOf(call, id)
  // Has to run before withPast is read below, so that the past seasons are there. Without own
  // competitions there are no runners, so no past one could match and the work is skipped.
  if (own.length > 0) playPastSeasons(call.world)
  // Sorting out the present ones keeps own competitions from appearing twice, and keeps out
  // current ones by the same runner that do not belong to the organisation.
  const present = new Set(competitions.all)
  // Only the first manager counts as the one who runs a competition. If 1001 comes first in an own
  // one, past competitions in the organisation's sport with 1001 in first place are added.
  const runners = new Set(own.map(({ managerIds }) => managerIds[0]))
  const past = competitions.withPast.filter(
    (one) => !present.has(one) && one.sportType === sportType && runners.has(one.managerIds[0]),
  )
  return [...own, ...past]
}

function isOwn(call: Call, key: string) {
  // Looked up once when the filter is made, not again for each match. The comparison is by
  // identity, so a match must refer to the same competition object that the world's list gives.
  const competitions = ownCompetitions(call, key)
  return ({ competition }: Match) => competitions.includes(competition)
}

export const handlers: Handlers = {
  OrganizationCompetitionList(call) {
    const [sport, city, state] = [call.int('SportType'), call.int('CityID'), call.int('State')]
    // A sport or state that is not given is replaced by the competition's own and so matches. A 0
    // still filters by these two, whereas city 0 means everywhere.
    const listed = ownCompetitions(call, 'organizationID').filter(
      (one) =>
        one.sportType === (sport ?? one.sportType) &&
        one.state === (state ?? one.state) &&
        (!city || placeOf(one.field.court.districtId).cityId === city) &&
        one.name.includes(call.text('KeyWord') ?? ''),
    )
    return { list: pageByNumber(listed, call.int('page'), PAGE_SIZE).map((one) => compDataJson(call, one)) }
  },

  // Own competitions come first and past ones after them, each with its season, which tells apart
  // entries of the same name.
  OrganizationCompetitions: (call) =>
    everyCompetition(call, 'OrganizationID').map((one) => ({
      ...competitionJson(call, one),
      seasonID: seasonOf(one),
    })),

  OrganizationMatchList: (call) =>
    dayGroups(call, call.world.matches.all.filter(isOwn(call, 'organizationID'))),

  OrganizationPrizeRank: (call) =>
    everyCompetition(call, 'OrganizationID').flatMap((competition) => {
      // Without a prize table this is undefined, and the competition is left out of the ranking
      // below. An empty table still gives a group, with no rows.
      const prizes = prizeJson(call, competition)?.prizeRankDatas.slice(0, PRIZES)
      const { name: groupName, sportType } = competition
      return prizes ? { groupName, groupRank: prizes.map((prize) => ({ ...prize, sportType })) } : []
    }),

  OrganizationVideos(call) {
    // The videos are narrowed to the organisation's matches before paging, so that pages come out
    // full.
    const videos = videosOfMatches(call, call.requireInt('videoType'), isOwn(call, 'OrganizationID'))
    return pageByNumber(videos, call.int('page'), PAGE_SIZE).map((video) => videoItemJson(call, video))
  },
}
