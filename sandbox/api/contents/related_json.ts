/*
 * Translates between the subject of a post, such as a match, team or circle, and the numeric type
 * codes that clients use for it. One table serves both directions: going out, the kind and the
 * target's sport pick a code, and coming in, the code picks the kind whose store is searched for
 * the id. Going out, names and scores are added so that clients can show the subject directly. A
 * change to the table therefore affects both what is shown and what is accepted.
 */
import { type Call, type Json, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import type { Subject } from '../../world/contents.ts'

/** By sport, where a kind has several. */
const RELATED_TYPES = {
  match: [0, 1, 31, 33, 35],
  team: [3, 6, 30, 32, 34],
  competition: [2, 5],
  player: [4, 7],
  organisation: [10, 10, 10, 10, 10],
  circle: [20],
}
/**
 * Also stands in for a type that wasn't sent: no list in the table holds it, so such a request
 * ends in the refusal.
 */
const RELATED_TO_TOPICS = -1

function details({ origin }: Call, { kind, target }: Subject): Json {
  if (kind === 'match') {
    const { id, teams, game, competition } = target
    return {
      relatedData: {
        matchID: id,
        competitionID: competition.id,
        homeTeamName: teams[0].name,
        awayTeamName: teams[1].name,
        homeScore: String(game.score[0]),
        awayScore: String(game.score[1]),
      },
    }
  }
  const { id, name } = target
  if (kind === 'circle') {
    const circle = {
      circleId: String(id),
      circleName: name,
      circlePic: pictureUrl(origin, 'competition', name),
    }
    return { circle, srcName: name }
  }
  // The entries for all four kinds are built before one is picked, so organizationType has to
  // check the kind first; it is false in an entry that is then thrown away.
  const own = {
    competition: { competitionID: id, competitionName: name },
    team: { teamName: name },
    player: {},
    organisation: { organizationName: name, organizationType: kind === 'organisation' && target.kind },
  }
  return { relatedData: { ...own[kind], relatedName: name } }
}

/** The fields that say what a post is about. */
export function relatedJson(call: Call, about: Subject | undefined): Json {
  if (!about) return { relatedType: RELATED_TO_TOPICS }
  const { kind, target } = about
  // The sport is the index into the kind's codes: a team of sport 1 gives 6. A target without a
  // sport, such as a circle, uses the first code, and a sport beyond the end of the list falls
  // back to -1.
  return {
    relatedType: RELATED_TYPES[kind]['sportType' in target ? target.sportType : 0] ?? RELATED_TO_TOPICS,
    relatedID: target.id,
    relatedTypeID: String(target.id),
    ...details(call, about),
  }
}

/** What a new post says that it is about. */
export function requireSubject({ world }: Call, type: number | undefined, id: unknown): Subject {
  const stores = {
    match: world.matches,
    team: world.teams,
    competition: world.competitions,
    player: world.players,
    organisation: world.organisations,
    circle: world.circles,
  }
  for (const [kind, types] of Object.entries(RELATED_TYPES) as [Subject['kind'], number[]][]) {
    // Code 6 is found under team, so only teams are searched for the id. The sport that the code
    // implies isn't compared with the target's.
    const target = types.includes(type ?? RELATED_TO_TOPICS) && stores[kind].byId(Number(id))
    if (target) return { kind, target } as Subject
  }
  throw new Refusal('关联的内容不存在')
}
