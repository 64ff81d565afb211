/*
 * Folds the rounds of each challenge in a day's match list into one row and sorts the day by date
 * again. mergeChallengeList hands the matches of a group to _mergeDay, which counts round after
 * round in through seriesTotals. The match objects are changed in place, so run it once per loaded
 * list: a second pass would set a merged row's count back to 1.
 */
import type { MatDataModel } from '@/models/match/mat_data_model'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ScorePushReqService } from '@/service/score_push_req_service'
import { compareTexts } from '@/utils/text/string_tool'

function _mergeDay(matches: MatInfoDataModel[]): MatInfoDataModel[] {
  const challenges = new Map<number | undefined, MatInfoDataModel>()
  for (const round of matches.filter((match) => match.isChallengeMatch)) {
    const known = challenges.get(round.challengeMatchID)
    if (!known) {
      round.challengeMatchNum = 1
      new ScorePushReqService().joinMatchChange(round)
      challenges.set(round.challengeMatchID, round)
      continue
    }
    // A missing matchID counts as 0, and on a tie the known row stays.
    const newest = (known.matchID ?? 0) < (round.matchID ?? 0) ? round : known
    // The totals are worked out from the known row before Object.assign writes them, so hot counts
    // of 3, 4 and 5 grow to 7 and then 12, whichever round is newest.
    challenges.set(round.challengeMatchID, Object.assign(newest, DataTool.seriesTotals(known, round)))
  }
  const others = matches.filter((match) => !match.isChallengeMatch)
  return [...others, ...challenges.values()].sort((a, b) => compareTexts(a.date, b.date))
}

export class DataTool {
  /** Shows each challenge once a day, as its newest round, and subscribes to its next rounds. */
  static mergeChallengeList(groups: MatDataModel[] | undefined): MatDataModel[] | undefined {
    if (!groups?.length) return undefined
    for (const group of groups) group.matchInfos &&= _mergeDay(group.matchInfos)
    return groups
  }

  /** What the row of a challenge shows once `round` is counted in. */
  static seriesTotals(series: MatInfoDataModel, round: MatInfoDataModel): Partial<MatInfoDataModel> {
    // The date stays that of the round met first, even when a later one becomes the row.
    return {
      date: series.date,
      hotCount: (series.hotCount ?? 0) + (round.hotCount ?? 0),
      isHaveCollectVideo: Boolean(series.isHaveCollectVideo || round.isHaveCollectVideo),
      isHaveRecord: Boolean(series.isHaveRecord || round.isHaveRecord),
      challengeMatchNum: (series.challengeMatchNum ?? 0) + 1,
    }
  }
}
