import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

const OpenCompetitions = screen(() => import('./competitions/open_competitions_body'))

/** An organisation's competitions, as a tab. */
export const SpecialTopicCompView = screen(() => import('./competitions/special_topic_comp_body'), {
  /** Opens the page of those that teams can enter now. */
  push: (organization: OrganiDetailModel, title?: string) =>
    void showPage(<OpenCompetitions organization={organization} title={title} />),
})
