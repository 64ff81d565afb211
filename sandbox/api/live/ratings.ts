/*
 * Collects viewers' grades for stream sources and sums them up for the source records. New grades
 * are appended to one list per world, which both the average and the caller's own list read.
 */
import { type Call, type Handlers, Refusal } from '../../core/call.ts'
import type { Match } from '../../world/matches.ts'
import { Random } from '../../world/random.ts'
import type { User } from '../../world/users.ts'
import { perWorld } from '../../world/world.ts'

const TOP_GRADE = 10

const ratingsOf = perWorld((): { user: User; match: Match; sourceId: string; grade: number }[] => [])

/** What a stream source's record says of its ratings. Every room starts with a few. */
export function ratingJson({ world }: Call, sourceId: string) {
  // The seed is the source's id alone, so repeated calls begin with the same grades.
  const random = new Random(`ratings ${sourceId}`)
  const grades = [
    ...Array.from({ length: random.int(3, 12) }, () => 2 * random.int(3, 5)),
    ...ratingsOf(world).flatMap((rating) => (rating.sourceId === sourceId ? rating.grade : [])),
  ]
  // Without a start value, reduce throws on an empty list; the seeded grades prevent that. Grades
  // 6, 8 and 10 give a count of 3 and an average of 8.
  return { rateCount: grades.length, gradeAvg: grades.reduce((sum, grade) => sum + grade) / grades.length }
}

export const handlers: Handlers = {
  AddLiveAuthorRate(call) {
    const user = call.requireUser()
    const match = call.world.matches.require(call.int('matchID'), call.int('sportType'))
    const grade = call.requireInt('grade')
    if (grade < 0 || grade > TOP_GRADE) throw new Refusal('评分无效')
    ratingsOf(call.world).push({ user, match, sourceId: call.requireText('liveRoomID'), grade })
  },

  /** The last grade for each room. */
  MyLiveAuthorRates(call) {
    const mine = ratingsOf(call.world).filter(
      ({ user, match }) => user === call.user && match.id === call.int('MatchID'),
    )
    // Later pairs replace earlier ones in a Map, so the newest grade of a source wins.
    return [...new Map(mine.map(({ sourceId, grade }) => [sourceId, { sourceId, grade }])).values()]
  },
}
