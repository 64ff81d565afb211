/*
 * Fetches one organisation and shows it as a collapsing page of special-topic tabs. The header and
 * the pages below it share a single tab index held here, so a change made through either shows in
 * both. Until an organisation has arrived, the same bar stands above a loading view or a
 * no-network view, and a tap on the latter asks the loader again.
 */
import { useState } from 'react'
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { CusLoadingView, CusNoNetView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { HSpecialTopicHeadView, SpecialTopicPages } from '@/pages/special_topic/topic_tabs_view'
import { RequestTool } from '@/request/request_tool'
import styles from './organiz_index.module.css'
import { shareIndexPage } from './share_index_page'

const INDEX_PAGE = { indexType: 1 }

interface Props {
  /** The title is shown until the organisation is there. */
  args: { organizationID?: number; title?: string }
}

/** The page of a parent competition, which groups others. */
export default function OrganizIndexView({ args }: Props) {
  const { organizationID, title = '' } = args
  const [index, setIndex] = useState(0)
  const loader = useLoader<OrganiDetailModel>({
    request: () => new RequestTool().organization.getOrganizationIndex(organizationID, INDEX_PAGE),
  })
  const { phase, value: organization } = loader
  // Built before the early return because both branches show it. The loaded name replaces the
  // title from the arguments, and the share button waits for the organisation whose data it sends.
  const bar = (
    <AppNavBar
      title={organization?.name ?? title}
      actions={organization && <NavMoreButton onTap={() => shareIndexPage(organization, organizationID)} />}
    />
  )
  // The value is looked at before the phase, so without an organisation every phase other than
  // 'loading' ends in the no-network view.
  if (!organization) {
    return (
      <>
        {bar}
        {phase === 'loading' ? <CusLoadingView /> : <CusNoNetView onTap={() => void loader.reload()} />}
      </>
    )
  }
  const tabs = { organization, index, onChange: setIndex }
  return (
    <div className={styles.page}>
      <CollapsingView
        header={
          <div className={styles.head}>
            <HSpecialTopicHeadView {...tabs} />
          </div>
        }
        appBar={bar}
        floorOpacity={false}
      >
        <SpecialTopicPages {...tabs} />
      </CollapsingView>
    </div>
  )
}
