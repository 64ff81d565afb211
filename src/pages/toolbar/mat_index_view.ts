import { screen } from '@/platform/screen'

export const RECOMMENDED_TAB = 1

export const MatIndexView = screen(() => import('./match/mat_index_body'), {
  /** The tab to start on. It outlives the page, so the shell can set it before the page is built. */
  index: RECOMMENDED_TAB,
})
