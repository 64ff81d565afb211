/*
 * Opens the page of gifts by its route name.
 */
import { G } from '@/utils/g'

export const MyGiftPageView = {
  startMyselfCallback: () => G.pushNamedCallBack('/myGiftPage'),
}
