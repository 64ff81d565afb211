import { FavType } from './fav_type'

/** What a user can like, and the comments of a post, which only have a count. The server numbers what can be followed. */
type OtherType = 'post' | 'comment' | 'comments'

/** Something that the viewer follows, has collected (`FavType.news`) or likes. */
export interface Thing {
  type: FavType | OtherType
  id: string | number | undefined
  sportType?: number
}

/** What a record says of the viewer and a thing. Absent is unknown. */
export interface RelationNews extends Thing {
  is?: boolean | number
  /** All who like or follow it, or all comments. */
  count?: number
}

/** Each sport numbers its own. */
const OF_A_SPORT: Thing['type'][] = [
  FavType.player,
  FavType.team,
  FavType.competition,
  FavType.match,
  FavType.judge,
  FavType.coach,
]

/** The same for the same thing, whatever record or page names it. Nothing without an id. */
export function keyOfThing({ type, id, sportType }: Thing): string | undefined {
  if (id === undefined || id === '') return undefined
  // A streamer is a user.
  const kind = type === FavType.anchor ? FavType.user : type
  return OF_A_SPORT.includes(kind) ? `${kind}_${id}_${sportType ?? ''}` : `${kind}_${id}`
}
