import { G } from '@/utils/g'

export const AllCirclePageView = {
  /** Answers what the user ties a post to. */
  launch: () => G.pushNamedCallBack('/allCirclePage'),
}
