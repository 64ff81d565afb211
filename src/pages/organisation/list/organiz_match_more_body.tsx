/*
 * Gives the match list of an organisation a page and a bar of its own, narrowed to the
 * organisation's sport if it has one.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { OrganizMatchView } from '../home/organiz_match_view'
import styles from './organiz_list.module.css'

/**
 * Passes startsAtTop as false, where OrganizMatchView would otherwise default to true.
 */
export default function OrganizMatchViewMore({ organization }: { organization: OrganiDetailModel }) {
  const { organizationID, sportType } = organization
  return (
    <>
      <AppNavBar title="比赛列表" />
      <div className={styles.page}>
        <OrganizMatchView organizationID={organizationID} sportType={sportType} startsAtTop={false} />
      </div>
    </>
  )
}
