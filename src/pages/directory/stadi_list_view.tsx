import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

/** The courts of a city. */
export const StadiListView = screen(() => import('./courts/stadi_list_body'), {
  startMyself: () => void showPage(<StadiListView />),
})
