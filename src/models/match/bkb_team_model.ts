/*
 * Holds a team's totals in two conventions. In the box-score form `shots` counts attempts and
 * `shootNum` those made; in the comparison and push forms `shots` counts those made and `shotsAll`
 * the attempts. `copyTo` carries a pushed total over to the box-score form.
 */
import { bool, type Checks, count, type Fields, int, rawList, text } from '@/platform/model'
import { BkbRowCounters, BkbSideCounters } from './bkb_counters'

/** A team's totals as the box score shows them. */
export class BkbTeamModel extends BkbRowCounters {
  playingTime?: number

  /**
   * A static map hides the parent's, so the shared counters have to be spread in again.
   */
  static fields: Fields<BkbTeamModel> = {
    ...BkbRowCounters.fields,
    playingTime: int.or(0),
  }

  static checks: Checks = { teamID: int, twoShots: count, twoShotNum: count }
}

/** A side in the full-match comparison. */
export class BkbTeamStatsModel extends BkbSideCounters {
  home?: boolean
  timeOut?: number
  paused?: unknown[]

  static fields: Fields<BkbTeamStatsModel> = {
    ...BkbSideCounters.fields,
    home: bool,
    timeOut: count,
    paused: rawList,
  }

  static checks: Checks = {
    teamId: int,
    teamName: text,
    towShot: count,
    towShotAll: count,
    foul: count,
    quarterFoul: count,
    quarterPaused: count,
  }
}

/** A team's totals in a statistics push. */
export class PushBkbTeamModel extends BkbSideCounters {
  teamID?: number
  towShotAll?: number
  towShot?: number
  foul?: number
  threeDunk?: number
  threeDunkNum?: number
  fourShots?: number
  fourShotNum?: number

  static fields: Fields<PushBkbTeamModel> = {
    ...BkbSideCounters.fields,
    teamID: int.key('teamId'),
    towShotAll: count,
    towShot: count,
    foul: count,
    threeDunk: count,
    threeDunkNum: count,
    fourShots: count,
    fourShotNum: count,
  }

  /**
   * With 35 made of 80, `shots` 35 and `shotsAll` 80 become `shootNum` 35 and `shots` 80.
   */
  copyTo(): BkbTeamModel {
    const { teamID, towShotAll, towShot, shotsAll, threeShotsAll, freeThrowsAll, ...alike } =
      this as PushBkbTeamModel
    // `alike` still holds `shots`, `threeShots` and `freeThrows` as made counts, so the attempts
    // must come after the spread to replace them.
    return BkbTeamModel.of({
      ...alike,
      shots: shotsAll,
      shootNum: this.shots,
      threeShots: threeShotsAll,
      threeShotNum: this.threeShots,
      freeThrows: freeThrowsAll,
      freeThrowNum: this.freeThrows,
    })
  }
}
