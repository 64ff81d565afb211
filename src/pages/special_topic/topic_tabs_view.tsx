/*
 * Draws the two halves of an organisation's topic, the head with its tab bar and the pages, both
 * from the tabs in SpecialTopicTabModel.dataSources. Neither keeps the chosen index: the parent
 * has to give both the same one, or the bar and the page disagree. The page of a tab is found by
 * the tab's type and not by its place, so the tabs can be reordered without touching the pages.
 */
import type { ReactNode } from 'react'
import { HomeRecLoopView } from '@/components/display/loop_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { DisDataModel } from '@/models/content/dis_data_model'
import type { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { SpecialTopicTabModel } from '@/models/organization/special_topic_tab_model'
import { screen } from '@/platform/screen'
import { SpecialTopicCompView } from './special_topic_comp_view'
import styles from './topic_tabs.module.css'

const SpecialTopicSummaryView = screen(() => import('./summary/special_topic_summary_body'))
const SpecialTopicDataView = screen(() => import('./data/special_topic_data_body'))
const SpecialTopicDynamicView = screen(() => import('./posts/special_topic_dynamic_body'))

/** A tab of another type has no page. */
const PAGES: Partial<Record<number, (organization: OrganiDetailModel) => ReactNode>> = {
  1: (organization) => <SpecialTopicSummaryView organization={organization} />,
  2: (organization) => <SpecialTopicCompView organization={organization} />,
  // This page and the next need only the id, while the two before take the whole organisation.
  3: ({ organizationID }) => <SpecialTopicDataView organizationID={organizationID} />,
  4: ({ organizationID }) => <SpecialTopicDynamicView organizationID={organizationID} />,
}

interface Props {
  organization: OrganiDetailModel
  index: number
  onChange: (index: number) => void
}

/** An organisation's picture over the tab bar of its topic. */
export function HSpecialTopicHeadView({ organization, ...tabs }: Props) {
  // `tabs` is the rest of the props, the index and its callback, and goes to the tab bar as it is.
  return (
    <header className={styles.head}>
      <HomeRecLoopView items={[DisDataModel.of({ iconUrl: organization.pic })]} />
      <TabBar
        {...tabs}
        look="stroke"
        className={styles.tabs}
        tabs={SpecialTopicTabModel.dataSources.map(({ tabName }) => tabName)}
      />
    </header>
  )
}

/** The pages of the tabs. They fill a flex column, and each scrolls by itself. */
export function SpecialTopicPages({ organization, index, onChange }: Props) {
  // A tab without a type counts as 0, which PAGES lacks. It still gets its empty page, so that the
  // places here match those in the tab bar.
  return (
    <CusTabBarV index={index} onChange={onChange}>
      {SpecialTopicTabModel.dataSources.map(({ tabName, tabType = 0 }) => (
        <div key={tabName} className={styles.page}>
          {PAGES[tabType]?.(organization)}
        </div>
      ))}
    </CusTabBarV>
  )
}
