/*
 * Opens the topic ranking, keeping its route name in one place.
 */
import { G } from '@/utils/g'

export const FindTopicRankV = {
  startMyself: () => G.pushNamed('/findTopicRankView'),
}
