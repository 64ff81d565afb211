import { G } from '@/utils/g'

export const ImgFilterPageView = {
  /** Answers the paths to use in place of the given ones, in the same order; nothing when the user cancels. */
  launch: (paths: string[]) => G.pushNamedCallBack('/imageFilterPage', paths),
}
