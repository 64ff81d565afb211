/*
 * Reads one flat record of a team's figures. No figure is worked out from another: totals,
 * averages and rates are each taken from their own key. The fields table decides how a value is
 * treated, and many of the figures go through _realOrZero, which tolerates wrong types.
 */
import { custom, type Fields, int, looseText, Model } from '@/platform/model'

/**
 * Keeps three cases apart: a missing value stays undefined, a number passes unchanged, and
 * everything else becomes 0. So 0.5 stays 0.5, while the text '80' becomes 0 and is not parsed.
 */
const _realOrZero = custom((value) => {
  // Loose equality catches null and undefined alike. This has to come before the type test, or a
  // missing figure would turn into 0.
  if (value == null) return undefined
  return typeof value === 'number' ? value : 0
})

/** A team's totals. Rates and efficiencies are fractions. */
export class TeamStatModel extends Model {
  season?: string
  gamePlayed?: number
  totalWin?: number
  totalDefeat?: number
  totalFlat?: number
  competitionName?: string
  teamID?: number
  teamName?: string
  flats?: number
  goalNum?: number
  aveGoalNum?: number
  shoot?: number
  aveShoot?: number
  shootOnTarget?: number
  aveShootOnTarget?: number
  penaltyNum?: number
  avePass?: number
  ratePass?: number
  assisted?: number
  aveAssisted?: number
  importantPass?: number
  aveImportantPass?: number
  fumble?: number
  aveFumble?: number
  steal?: number
  aveSteal?: number
  tackle?: number
  aveTackle?: number
  clearanceKick?: number
  aveClearanceKick?: number
  /**
   * Not the same as foul further down: each has its own key, and filling one leaves the other
   * unset. The same goes for steal and steals.
   */
  fouls?: number
  aveFouls?: number
  wasFouled?: number
  aveWasFouled?: number
  yellowCard?: number
  redCard?: number
  turnover?: number
  /**
   * A winRate of 0.5 means that half the matches were won.
   */
  winRate?: number
  /** Made; `shots` are the attempts, and so on for the next pairs. */
  shootNum?: number
  shots?: number
  threeShootNum?: number
  threeShots?: number
  freeThrowsNum?: number
  freeThrows?: number
  attackBoards?: number
  defensiveBoards?: number
  /**
   * Taken from its own key, not added up from the attack and defensive boards.
   */
  totalBoards?: number
  assists?: number
  foul?: number
  steals?: number
  error?: number
  blocks?: number
  score?: number
  lostScore?: number
  threeShotsRate?: number
  freeThrowsRate?: number
  shootRate?: number
  attackEfficiency?: number
  defensiveRate?: number
  /** Possessions. */
  roundNum?: number
  paintScore?: number
  quickScore?: number
  secondScore?: number
  technicalFoul?: number
  flagrantFoul?: number
  seizePowerFoul?: number
  oneScore?: number
  oneShotNum?: number
  oneShots?: number
  oneShotsRate?: number
  efficiencyPlusMinus?: number

  /**
   * From winRate to oneShotsRate each entry uses _realOrZero, so a wrongly typed figure there is
   * read as 0 instead of stopping the whole record. Giving such an entry another reader changes
   * what happens to text.
   */
  static fields: Fields<TeamStatModel> = {
    season: looseText,
    gamePlayed: int,
    totalWin: int,
    totalDefeat: int,
    totalFlat: int,
    competitionName: looseText,
    teamID: int,
    teamName: looseText,
    flats: int,
    goalNum: int,
    aveGoalNum: _realOrZero,
    shoot: int,
    aveShoot: _realOrZero,
    shootOnTarget: int,
    aveShootOnTarget: _realOrZero,
    penaltyNum: int,
    avePass: int,
    ratePass: int,
    assisted: int,
    aveAssisted: _realOrZero,
    importantPass: int,
    aveImportantPass: _realOrZero,
    fumble: int,
    aveFumble: _realOrZero,
    steal: int,
    aveSteal: _realOrZero,
    tackle: int,
    aveTackle: _realOrZero,
    clearanceKick: int,
    aveClearanceKick: _realOrZero,
    fouls: int,
    aveFouls: _realOrZero,
    wasFouled: int,
    aveWasFouled: _realOrZero,
    yellowCard: int,
    redCard: int,
    turnover: int,
    winRate: _realOrZero,
    shootNum: _realOrZero,
    shots: _realOrZero,
    threeShootNum: _realOrZero,
    threeShots: _realOrZero,
    freeThrowsNum: _realOrZero,
    freeThrows: _realOrZero,
    attackBoards: _realOrZero,
    defensiveBoards: _realOrZero,
    totalBoards: _realOrZero,
    assists: _realOrZero,
    foul: _realOrZero,
    steals: _realOrZero,
    error: _realOrZero,
    blocks: _realOrZero,
    score: _realOrZero,
    lostScore: _realOrZero,
    threeShotsRate: _realOrZero,
    freeThrowsRate: _realOrZero,
    shootRate: _realOrZero,
    attackEfficiency: _realOrZero,
    defensiveRate: _realOrZero,
    roundNum: _realOrZero,
    paintScore: _realOrZero,
    quickScore: _realOrZero,
    secondScore: _realOrZero,
    technicalFoul: _realOrZero,
    flagrantFoul: _realOrZero,
    seizePowerFoul: _realOrZero,
    oneScore: _realOrZero,
    oneShotNum: _realOrZero,
    oneShots: _realOrZero,
    oneShotsRate: _realOrZero,
    efficiencyPlusMinus: int,
  }
}
