import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

const _Matches = screen(() => import('./list/organiz_match_more_body'))
const _Videos = screen(() => import('./list/organiz_collect_replay_more_body'))

/** All matches of an organisation, from the current one on. */
export const OrganizMatchViewMore = {
  push: (organization: OrganiDetailModel) => void showPage(<_Matches organization={organization} />),
}

/** All its videos of one kind: 0 highlights, 1 replays. */
export const OrganizCollectReplayMore = {
  push: (organization: OrganiDetailModel, videoType: number) =>
    void showPage(<_Videos organization={organization} videoType={videoType} />),
}
