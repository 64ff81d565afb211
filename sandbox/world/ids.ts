/** Each kind counts from its own first id up to the next kind's, so an id alone tells what it names. */
const FIRST_ID = {
  user: 1001,
  advert: 8001,
  activity: 9001,
  organisation: 10_001,
  competition: 11_001,
  season: 12_001,
  stage: 13_001,
  group: 14_001,
  field: 15_001,
  court: 18_001,
  challenge: 19_001,
  team: 20_001,
  player: 30_001,
  coach: 46_001,
  referee: 48_001,
  match: 50_001,
  content: 200_001,
  comment: 300_001,
  notice: 400_001,
  round: 500_001,
  circle: 700_001,
  topic: 710_001,
  album: 800_001,
  albumPhoto: 810_001,
}

export type IdKind = keyof typeof FIRST_ID

/** The id of the kind's nth thing, from 0. */
export function nthId(kind: IdKind, n: number): number {
  const first = FIRST_ID[kind]
  if (Object.values(FIRST_ID).some((other) => other > first && other <= first + n)) {
    throw new Error(`No ids left for a ${kind}`)
  }
  return first + n
}

/** Hands out a kind's ids in turn. The store of that kind keeps the only counter. */
export function idCounter(kind: IdKind): () => number {
  let count = 0
  return () => nthId(kind, count++)
}
