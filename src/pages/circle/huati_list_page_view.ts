import { G } from '@/utils/g'

export const HuatiListPageView = {
  /** Answers the topic that the user picks. */
  launch: () => G.pushNamedCallBack('/huatiListPage', true),
}
