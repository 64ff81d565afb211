import { count, type Fields, int, local, looseInt, Model, text } from '@/platform/model'

/** The two negative kinds are marks that the client adds to the timeline. */
export enum FtbEventType {
  matchEnd = -2,
  matchStart = -1,
  goal = 0,
  penaltyGoal = 1,
  ownGoal = 2,
  yellowCard = 3,
  redCard = 4,
  secondYellowCard = 5,
  missedPenalty = 8,
  corner = 10,
  substitution = 13,
  assist = 103,
}

/** An event on the timeline of a football match. */
export class FtbDynamicEventModel extends Model {
  id?: string
  /** An `FtbEventType`. */
  type?: number
  typeName?: string
  playerNo?: string
  /** The minute. */
  time?: number
  /** 1 home, 2 away. */
  teamType?: number
  playerID?: number
  playerName?: string
  /** The second player: at a substitution the one going off. */
  subPlayerID?: number
  subPlayerName?: string
  subPlayerNo?: string
  score?: string
  /** The order within the minute. */
  sort?: number
  status?: number
  icon?: string

  static fields: Fields<FtbDynamicEventModel> = {
    id: text,
    type: looseInt,
    typeName: text,
    playerNo: text,
    time: count,
    teamType: looseInt,
    playerID: int,
    playerName: text,
    subPlayerID: int.key('subPlayerId'),
    subPlayerName: text,
    subPlayerNo: text.readOnly(),
    score: text,
    sort: count,
    status: count.readOnly(),
    icon: local,
  }
}
