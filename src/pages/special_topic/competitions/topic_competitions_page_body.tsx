/*
 * Puts a titled bar above the organization's competition list, handing the page's args on as the
 * organization.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { SpecialTopicCompView } from '../special_topic_comp_view'

export default function TopicCompetitionsPage({ args }: { args: OrganiDetailModel }) {
  return (
    <>
      <AppNavBar title="赛事" />
      <SpecialTopicCompView organization={args} />
    </>
  )
}
