/*
 * Pushes the route `/delayPlayerWidget` with the match as its argument.
 */
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { G } from '@/utils/g'

export const DelayPlayerView = {
  launch: (match: MatDetailModel) => G.pushNamedCallBack('/delayPlayerWidget', match),
}
