import { useEffect } from 'react'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { ScorePushReqService } from '@/service/score_push_req_service'

const NONE: MatInfoDataModel[] = []

/** Has the scores of a list's matches pushed for as long as the view shows them. */
export function useLiveScores(matches: readonly MatInfoDataModel[] = NONE): void {
  useEffect(() => {
    const quit = new ScorePushReqService().holdScorePush([...matches])
    // The next hold comes first, so that a match in both is never without its group.
    return () => queueMicrotask(quit)
  }, [matches])
}
