/*
 * Shows the search results page: a bar with the search field above a row of tabs and their result
 * lists. A SearchState made from the route arguments holds the keyword, the tabs and the selected
 * index. Submitting the field goes through its input part and comes back as a new keyword, which
 * is handed to the view of every tab. The tab bar and the pages below it report to one handler and
 * read one index, so they move together.
 */
import { useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { SearchField } from '@/components/forms/search_field'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useViewState } from '@/platform/view_state'
import type { SearchPageRouter } from '@/routes/entity/page_routers'
import { SearHotWordsView } from '../input/sear_hot_words_view'
import { RESULT_VIEWS } from './result_tabs'
import styles from './sear_main_page.module.css'
import { SearchState, TAB_LABELS } from './search_state'

const LONGEST_KEYWORD = 38

export default function SearMainPageView({ args }: { args: SearchPageRouter }) {
  const field = useRef<HTMLInputElement>(null)
  // The state calls this after a delay, when the field may already be unmounted and the ref null.
  const focusField = (): void => field.current?.focus()
  const state = useViewState(SearchState, { args, focusField })
  const { input, tabs, index, partnerTab } = state
  const onTabChange = (to: number) => state.onTabChange(to)
  return (
    <>
      <AppNavBar
        bgColor="var(--theme)"
        titleColor="#fff"
        brightness="dark"
        titleView={
          <SearchField
            ref={field}
            onTheme
            hint={state.hint}
            maxLength={LONGEST_KEYWORD}
            value={input.text}
            onChange={(text) => input.onChange(text)}
            onSubmit={() => input.submit()}
          />
        }
        actions={
          <Button look="text" className={styles.cancel} onClick={() => state.close()}>
            取消
          </Button>
        }
      />
      <SearHotWordsView input={input}>
        {!partnerTab && (
          <TabBar
            look="stroke"
            scrollable
            className={styles.tabs}
            tabs={tabs.map((tab) => TAB_LABELS[tab])}
            index={index}
            onChange={onTabChange}
          />
        )}
        <CusTabBarV className={styles.pages} index={index} onChange={onTabChange}>
          {tabs.map((tab) => {
            const View = RESULT_VIEWS[tab]
            // The route arguments go along only for a partner search; otherwise partnerTab is
            // undefined, and so is this prop.
            return <View key={tab} keyword={state.keyword} search={partnerTab && args} />
          })}
        </CusTabBarV>
      </SearHotWordsView>
    </>
  )
}
