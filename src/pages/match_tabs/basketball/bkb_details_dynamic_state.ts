/*
 * Turns the raw sections of a basketball reply into the scores and statistics that the tab draws.
 * The base class supplies the loader and the match; read converts a reply's modeData, and sections
 * gives the views the loaded value. Scores, best players, players and totals are parsed
 * separately, so one that throws leaves the others intact.
 */
import type { ScoreCount } from '@/cache/match_web_socket_cache'
import { BkbDetailsDynamicModel } from '@/models/match/bkb_details_dynamic_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import * as basketball from '@/service/match_details/basketball_sections'
import { DynamicTabState } from '../common/dynamic_tab_state'

/** A part that is missing here could not be read; one that the reply lacks is there, and empty. */
export interface BkbSections {
  scores?: ScoreCount
  stat: BkbDetailsDynamicModel
}

/**
 * Takes a function because a value parsed in the argument would throw before the try begins.
 */
function _attempt<T>(read: () => T): T | undefined {
  try {
    return read()
  } catch (error) {
    console.warn('Could not read a section', error)
    return undefined
  }
}

export function readSections(modeData: unknown, match: MatDetailModel): BkbSections {
  const sections = basketball.getBasketballDetailsDynamic(modeData, match)
  return {
    scores: _attempt(() => basketball.getBasketBallDetailsScore(sections.scoreCount, match.status)),
    stat: BkbDetailsDynamicModel.of({
      optimal: _attempt(() => basketball.listBasketBallOptimal(sections.optimal)),
      playerCount: _attempt(() => basketball.getBasketballPlayerCount(sections.playerCount)),
      teamCount: _attempt(() => basketball.getBasketballTeamCount(sections.teamCount)),
      fullCount: sections.fullCount,
    }),
  }
}

export class BkbDetailsDynamicViewState extends DynamicTabState<BkbSections> {
  getName() {
    return 'BkbDetailsDynamicView'
  }

  /** Empty ones during the first load. */
  get sections(): BkbSections {
    return this.loader.value ?? readSections([], this.match)
  }

  protected read(modeData: unknown): BkbSections | undefined {
    // Without modeData there is no result at all, which differs from an empty list, which gives
    // empty sections.
    return modeData ? readSections(modeData, this.match) : undefined
  }
}
