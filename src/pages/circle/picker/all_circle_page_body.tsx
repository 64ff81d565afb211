/*
 * Lets the user choose what a post is tied to, with a rail of tabs beside the paged choices of the
 * selected one. The tabs load first, and Picker is drawn once LoaderView hands them over. Tapping
 * a row closes the page with that choice as its answer, which is what the caller of
 * AllCirclePageView.launch receives.
 */
import { useState } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { TabBarDataModel } from '@/models/config/tab_models'
import type { AllCircleListBeanModel } from '@/models/content/all_circle_list_bean_model'
import { useClose } from '@/platform/route_context'
import { RequestTool } from '@/request/request_tool'
import styles from './all_circle_page.module.css'
import { ChoiceRow } from './choice_row'
import { isWhole, loadChoices } from './circle_choices'

export default function AllCirclePageBody() {
  const tabs = useLoader({ request: () => new RequestTool().circle.getAllCircleTabs() })
  return (
    <>
      <AppNavBar title="全部圈子" bgColor="var(--theme)" titleColor="#fff" brightness="dark" />
      <LoaderView loader={tabs}>{(all) => <Picker tabs={all} />}</LoaderView>
    </>
  )
}

function Picker({ tabs }: { tabs: TabBarDataModel[] }) {
  const close = useClose()
  // Tapping another tab just sets this index, and the list follows from the tab it points to.
  // Tapping the current tab reloads its list instead.
  const [index, setIndex] = useState(0)
  const tab = tabs[index]
  const choices = usePagedList<AllCircleListBeanModel>({
    // start carries the page number and the cursor of the page before, which loadChoices needs to
    // go on.
    request: (start) => loadChoices(tab, start),
    isWhole: isWhole(tab),
    // The type is part of the key because an id may occur under two types: "20 7" and "3 7" are
    // different rows. A row without an id gets no key.
    keyOf: ({ relatedType, relatedTypeID }) => relatedTypeID && `${relatedType} ${relatedTypeID}`,
    query: [tab],
  })
  return (
    <div className={styles.picker}>
      <div role="tablist" aria-orientation="vertical" className={styles.rail}>
        {tabs.map(({ tabName }, at) => (
          <button
            key={at}
            type="button"
            role="tab"
            aria-selected={at === index}
            onClick={() => (at === index ? void choices.reload() : setIndex(at))}
          >
            {tabName}
          </button>
        ))}
      </div>
      <div role="tabpanel" className={styles.choices}>
        <PagedListView
          list={choices}
          renderItem={(choice) => <ChoiceRow choice={choice} onTap={() => close(choice)} />}
        />
      </div>
    </div>
  )
}
