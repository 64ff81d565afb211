import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

export interface MatchPosterProps {
  /** The code's content: the match's page. */
  shareUrl?: string
  detailModel: MatDetailModel
  /** Of a match that hasn't begun. */
  isMatchDetailNewStyle?: boolean
}

export const MatShareQr = screen(() => import('./poster/mat_share_qr_body'), {
  push: (props: MatchPosterProps): Promise<void> => showPage(<MatShareQr {...props} />),
})
