/*
 * Gathers what a player's page shows: personal details, career totals, former teams, schedules and
 * competitions. Reading the record also builds its nested lists, each entry through the class
 * named in `fields`. Several figures are only read, and a few further keys are checked without
 * being kept. `relations` then turns the loaded values into the form that the follow feature
 * takes.
 */
import { FavType } from '@/common/fav_type'
import type { RelationNews } from '@/common/thing'
import { PlayerComp } from '@/models/competition/comp_item'
import { Schedule } from '@/models/competition/competition_schedule_data'
import { bool, type Checks, type Fields, int, Model, real, records, text } from '@/platform/model'
import { HistoryTeamsModel } from './history_teams_model'

/** A player's profile and totals; also a row of a team's statistics. */
export class PlayerDetailsDataModel extends Model {
  areaName?: string
  compCount?: number
  matchCount?: number
  teamCount?: number
  followSum?: number
  fansSum?: number
  signature?: string
  age?: number
  areaID?: number
  /**
   * `assisted`, `assists` and `assist` are three separate keys, and none of them stands in for
   * another. A reader has to pick the one that its source fills.
   */
  assisted?: number
  assists?: number
  assist?: number
  /** Years of playing. */
  ballAge?: number
  flat?: number
  /**
   * The rates are texts here, unlike the numeric `winRate` of `PlayerFtbDataItemModel`, so they
   * need parsing before any arithmetic.
   */
  flatRate?: string
  goalNum?: number
  height?: string
  isFavorite?: boolean
  lose?: number
  loseRate?: string
  phone?: string
  photo?: string
  playerID?: number
  playerName?: string
  /** 0 when ready to play. */
  playerState?: number
  position?: string
  profession?: string
  score?: number
  sex?: number
  sportType?: number
  teamID?: number
  total?: number
  totalBoards?: number
  /** 1 left, 2 right. */
  useFoot?: number
  weight?: string
  win?: number
  winRate?: string
  worth?: number
  userID?: string
  profile?: string
  honours?: string
  shirtNo?: string
  matches?: number
  goalsScored?: number
  redCard?: number
  yellowCard?: number
  blocks?: number
  threeShootNum?: number
  shots?: number
  foul?: number
  steals?: number
  historyTeams?: HistoryTeamsModel[]
  schedules?: Schedule[]
  competitions?: PlayerComp[]

  /**
   * The fields marked `readOnly`, from `redCard` to `steals` and `competitions`, are taken from
   * JSON but not written back, so a change to them is lost when the record is sent.
   */
  static fields: Fields<PlayerDetailsDataModel> = {
    areaName: text,
    compCount: int,
    matchCount: int,
    teamCount: int,
    followSum: int,
    fansSum: int,
    signature: text,
    age: int,
    areaID: int.key('areaId'),
    assisted: int,
    assists: real,
    assist: real,
    ballAge: int,
    flat: int,
    flatRate: text,
    goalNum: int,
    height: text,
    isFavorite: bool,
    lose: int,
    loseRate: text,
    phone: text,
    photo: text,
    playerID: int,
    playerName: text,
    playerState: int,
    position: text,
    profession: text,
    score: real,
    sex: int,
    sportType: int,
    teamID: int,
    total: int,
    totalBoards: real,
    useFoot: int,
    weight: text,
    win: real,
    winRate: text,
    worth: real,
    userID: text,
    profile: text,
    honours: text,
    shirtNo: text,
    matches: real,
    goalsScored: real,
    redCard: real.readOnly(),
    yellowCard: real.readOnly(),
    blocks: real.readOnly(),
    threeShootNum: real.readOnly(),
    shots: real.readOnly(),
    foul: real.readOnly(),
    steals: real.readOnly(),
    historyTeams: records(() => HistoryTeamsModel).omitEmpty(),
    schedules: records(() => Schedule).omitEmpty(),
    competitions: records(() => PlayerComp).readOnly(),
  }

  /**
   * These keys have no property on the record. A malformed value still makes the read fail, while
   * a good one is dropped.
   */
  static checks: Checks = { threeNum: real, threeShots: real, fastBreak: real, slamDunk: real }

  /**
   * Builds a new one-entry list on each access, so changing the result leaves the player as it
   * was. A player with `playerID` 7, `isFavorite` true and `fansSum` 30 gives an entry with `id`
   * 7, `is` true and `count` 30; unset values pass through as undefined.
   */
  get relations(): RelationNews[] {
    const { playerID: id, sportType, isFavorite, fansSum } = this
    return [{ type: FavType.player, id, sportType, is: isFavorite, count: fansSum }]
  }
}
