/*
 * Lists the videos of one kind that belong to an organisation, under a bar that names the kind.
 * The id is passed on with isOrganization set, which marks the owner as an organisation.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { VideosOfKind } from '@/components/video/video_tabs'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import styles from './organiz_list.module.css'

interface Props {
  organization: OrganiDetailModel
  videoType: number
}

/**
 * Only videoType 0 is titled as highlights; any other number gets the title for replays.
 */
export default function OrganizCollectReplayMore({ organization, videoType }: Props) {
  const { organizationID: id, sportType } = organization
  return (
    <>
      <AppNavBar title={videoType === 0 ? '集锦列表' : '回放列表'} />
      <div className={styles.page}>
        <VideosOfKind owner={{ isOrganization: true, id, sportType }} videoType={videoType} />
      </div>
    </>
  )
}
