import {
  blankText,
  count,
  custom,
  type Fields,
  int,
  type Json,
  list,
  looseInt,
  Model,
  real,
} from '@/platform/model'
import { BkbRowCounters } from './bkb_counters'

/** The names of the rows that aren't a player's: what the players don't account for, and the totals. */
export const OTHERS = '其他'
export const TOTAL = '总计'

/** A row of a basketball box score: a player, or a team's totals. */
export class BkbPlayerModel extends BkbRowCounters {
  playerID?: number
  playerName?: string
  playerNo?: string
  photo?: string
  /** 1 for a starter. */
  isStart?: number
  posX?: number
  posY?: number
  posName?: string
  /** Whole minutes. The server sends seconds, so `toJson` must not be read back as a player. */
  playingTime?: number
  twoShots?: number
  twoShotNum?: number
  teamID?: number

  static fields: Fields<BkbPlayerModel> = {
    ...BkbRowCounters.fields,
    playerID: int,
    playerName: blankText,
    playerNo: blankText,
    photo: blankText,
    isStart: looseInt,
    posX: int,
    posY: int,
    posName: blankText,
    playingTime: custom((value, json) => Math.trunc((int.read(value, json) ?? 0) / 60)),
    twoShots: count,
    twoShotNum: count,
    teamID: count,
  }

  /** What the player added, less the misses and turnovers. */
  get efficiency(): number {
    const sum = (...counts: (number | undefined)[]) =>
      counts.reduce<number>((all, one) => all + (one ?? 0), 0)
    const missed = sum(this.shots, this.freeThrows) - sum(this.shootNum, this.freeThrowNum)
    return sum(this.score, this.totalBoards, this.assists, this.steals, this.blocks) - sum(missed, this.error)
  }

  /** The player's line on the share poster. */
  get shareDataList(): string[] {
    const shown = (value?: string | number) => String(value ?? '-')
    const pair = (made?: number, attempts?: number) => `${shown(made)}/${shown(attempts)}`
    return [
      ...[this.playerName, this.score, this.totalBoards, this.assists, this.steals, this.blocks].map(shown),
      pair(this.twoShotNum, this.twoShots),
      pair(this.threeShotNum, this.threeShots),
      pair(this.freeThrowNum, this.freeThrows),
      shown(this.fouls),
      shown(this.error),
    ]
  }

  /** A totals row in the form in which a statistics push carries a side. `paused` are its time-outs. */
  toTeamStatMap(home: boolean, paused: unknown[] | undefined, teamName?: string): Json {
    const timeOut = paused?.reduce<number>((sum, taken) => sum + (real.read(taken, {}) ?? 0), 0) ?? 0
    return {
      teamId: this.teamID,
      teamName,
      score: this.score,
      totalBoards: this.totalBoards,
      assists: this.assists,
      shotsAll: this.shots,
      shots: this.shootNum,
      threeShotsAll: this.threeShots,
      threeShots: this.threeShotNum,
      freeThrowsAll: this.freeThrows,
      freeThrows: this.freeThrowNum,
      steals: this.steals,
      blocks: this.blocks,
      error: this.error,
      quarterFoul: this.foul,
      foul: 0,
      attackBoard: this.attackBoard,
      defensiveBoard: this.defensiveBoard,
      towShotAll: this.twoShots,
      towShot: this.twoShotNum,
      home,
      timeOut,
      fouls: this.fouls,
      flagrantFoul: 0,
      technicalFoul: 0,
      oneShot: 0,
      oneShotAll: 0,
      seizePowerFoul: 0,
      quarterPaused: 0,
      paused,
      threeDunk: this.threeDunk,
      threeDunkNum: this.threeDunkNum,
      fourShots: this.fourShots,
      fourShotNum: this.fourShotNum,
    }
  }
}

/** A player's playing time, as pushed. */
export class BkbPlayingTimeModel extends Model {
  playerID?: number
  /** Seconds. */
  playingTime?: number
  sectionPlayingTime?: number[]

  static fields: Fields<BkbPlayingTimeModel> = {
    playerID: real,
    playingTime: real,
    sectionPlayingTime: list(real).or(() => []),
  }
}
