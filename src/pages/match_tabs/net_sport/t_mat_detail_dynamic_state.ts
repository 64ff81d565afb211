/*
 * Holds the sections of a set-based match's live tab and merges them with the pushed state. `read`
 * takes the sections from the reply and `isEmpty` judges them, while `scoreRows` puts pushed
 * scores before loaded ones each time it is read.
 */
import { MatchWebSocketCache, type ScoreCount } from '@/cache/match_web_socket_cache'
import { MatStateType } from '@/common/match_status'
import type { MatInfoModel } from '@/models/match/mat_info_model'
import { getBasicInfo, getSetScores } from '@/service/match_details/set_sections'
import { DynamicTabState } from '../common/dynamic_tab_state'
import type { ScoreRow } from '../common/score_table'

interface Sections {
  basicInfo?: MatInfoModel
  scores?: ScoreCount
}

export class TMatDetailDynamicViewState extends DynamicTabState<Sections> {
  getName() {
    return 'TMatDetailDynamicView'
  }

  /** The home and the away row; none before the start. */
  get scoreRows(): ScoreRow[] {
    const { match, _entry: entry } = this
    // A pushed count replaces the loaded one as a whole; the two are not mixed by side.
    const { homeList, awayList } = entry?.scoreCount ?? this.loader.value?.scores ?? {}
    // The pushed status goes before the loaded one, so the rows can appear at the start of play
    // without another load. Both sides' lists are needed.
    if (!homeList || !awayList || (entry?.matchInfo ?? match).matchStatus === MatStateType.noStart) return []
    return [
      [match.homeTeamPhoto ?? '-', ...homeList],
      [match.awayTeamPhoto ?? '-', ...awayList],
    ]
  }

  protected read(modeData: unknown): Sections | undefined {
    if (!modeData) return undefined
    // The quarter comes from the cache entry and is undefined where the match has none.
    return {
      basicInfo: getBasicInfo(modeData),
      scores: getSetScores(modeData, this._entry?.matchInfo.quarter),
    }
  }

  protected isEmpty({ basicInfo, scores }: Sections): boolean {
    // Basic facts alone are enough to show the tab. Scores count only if they give rows, so a
    // match not yet started with scores and no facts is empty.
    return !basicInfo && (!scores || this.scoreRows.length === 0)
  }

  /**
   * Looked up at each use instead of being kept, so that readers get the current entry.
   */
  private get _entry() {
    return MatchWebSocketCache.find(this.match)
  }
}
