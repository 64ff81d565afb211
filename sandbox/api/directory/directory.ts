// The lists of courts, referees and coaches.
import { BkbCoachLv, BkbJudgeLv, FtbCoachLv, FtbJudgeLv } from '../../../src/common/certificate_levels.ts'
import type { Call, Handlers, Json } from '../../core/call.ts'
import { pageByNumber } from '../../core/paging.ts'
import { placeOf } from '../../world/places.ts'
import { Sport } from '../../world/sports.ts'
import type { StaffMember, StaffOfRole } from '../../world/staff.ts'
import { courtJson } from '../courts/courts.ts'
import { staffPhoto } from '../players/staff.ts'

const PAGE_SIZE = 10

/**
 * The first table of each pair is for football, the second for basketball.
 */
const LEVELS = { coach: [FtbCoachLv, BkbCoachLv], referee: [FtbJudgeLv, BkbJudgeLv] }

/**
 * The lowest level number counts as the best. Sorting makes a copy, so the member's certificates
 * keep their order. With no certificates the result is undefined, so callers must rule that out
 * first.
 */
const best = ({ certificates }: StaffMember) => certificates.toSorted((a, b) => a.level - b.level)[0]

function staffList(call: Call, { all }: StaffOfRole): Json[] {
  const sport = call.int('sportType') ?? Sport.football
  const level = call.int('certificateType')
  const name = call.text('name') ?? ''
  // A city or level that wasn't sent is compared with the member's own value and so lets everyone
  // through, as the empty name does. The sport is different: without one, only football is listed.
  // Requiring a certificate is what makes the call to best work below.
  const certified = all.filter(
    (one) =>
      one.isApproved &&
      one.certificates.length > 0 &&
      one.sportType === sport &&
      one.name.includes(name) &&
      one.cityId === (call.int('cityID') ?? one.cityId) &&
      one.certificates.some((certificate) => certificate.level === (level ?? certificate.level)),
  )
  return certified.map((one) => {
    // The row shows the best certificate even if another matched: someone with levels 1 and 3 is
    // found by asking for 3 but listed with 1.
    const { level, date, trainingDate } = best(one)
    const title = LEVELS[one.role][sport === Sport.football ? 0 : 1].getLevel(level)?.title
    // The abbreviation is the first grade in the title that ends in 级: 国家一级 gives 一级, because 国家
    // isn't directly followed by 级. A title without such a grade, or a level without a title,
    // leaves it undefined.
    return {
      [one.role === 'coach' ? 'coachID' : 'refereeID']: one.id,
      userID: one.userId,
      realName: one.name,
      photo: staffPhoto(call, one),
      organizationName: one.association?.name,
      certificateLevel: title,
      certificateAbbreviation: title?.match(/(国际|国家|职业|[A-E]|L?[一二三1-3])级/)?.[0],
      certificateDate: date ?? trainingDate,
    }
  })
}

export const handlers: Handlers = {
  /** The newest first. */
  StadiumList(call) {
    const keyword = call.text('keywords') ?? ''
    const courts = call.world.courts.all.toReversed().filter((court) => {
      // The sizes are taken from the JSON because the request uses the clients' codes, where
      // five-a-side football is 12 and not 5.
      const { fbFieldScales, btbFieldScales } = courtJson(call, court)
      const scale = call.int('fieldScale')
      const { cityId } = placeOf(court.districtId)
      // A filter that wasn't sent lets every court through, and an empty tag counts as not sent. A
      // size matches if the court has it for either football or basketball.
      return (
        court.name.includes(keyword) &&
        cityId === (call.int('cityId') ?? cityId) &&
        (scale === undefined || [...fbFieldScales, ...btbFieldScales].includes(scale)) &&
        (!call.text('tag') || court.services.includes(call.text('tag') ?? ''))
      )
    })
    return { list: pageByNumber(courts, call.int('page'), PAGE_SIZE).map((court) => courtJson(call, court)) }
  },

  RefereeList: (call) => staffList(call, call.world.staff.referees),
  CoachList: (call) => staffList(call, call.world.staff.coaches),
}
