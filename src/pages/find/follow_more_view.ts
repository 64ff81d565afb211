import { G } from '@/utils/g'

export const FollowMoreView = {
  /** Ends when the page has been closed. */
  startMyselfCallback: () => G.pushNamedCallBack('/followMore'),
}
