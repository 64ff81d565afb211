import { showPage } from '@/platform/navigator'
import { form } from '@/platform/screen'
import type { CutCoverProps } from './cover/cut_cover_state'

const CutCoverPage = form(() => import('./cover/cut_cover_page_body'))

export const CutCoverPageView = {
  /** Answers the path of the frame that the user has chosen; nothing when they cancel. */
  launch: (props: CutCoverProps): Promise<string | undefined> => showPage(<CutCoverPage {...props} />),
}
