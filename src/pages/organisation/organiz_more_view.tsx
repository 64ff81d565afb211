import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'

const Matches = screen(() => import('./list/organiz_match_more_body'))
const Videos = screen(() => import('./list/organiz_collect_replay_more_body'))

/** All matches of an organisation, from the current one on. */
export const OrganizMatchViewMore = {
  push: (organization: OrganiDetailModel) => void showPage(<Matches organization={organization} />),
}

/** All its videos of one kind: 0 highlights, 1 replays. */
export const OrganizCollectReplayMore = {
  push: (organization: OrganiDetailModel, videoType: number) =>
    void showPage(<Videos organization={organization} videoType={videoType} />),
}
