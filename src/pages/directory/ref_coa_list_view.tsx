import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

/** The certified referees or coaches. The kind is the number of the home menu's entry. */
export const RefCoaListView = screen(() => import('./staff/ref_coa_list_body'), {
  startMyself: (kind: number) => void showPage(<RefCoaListView kind={kind} />),
})
