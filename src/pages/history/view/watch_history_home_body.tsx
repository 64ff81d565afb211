/*
 * Shows the watched news and matches in two tabs, each with its own selection, and an edit button
 * in the bar that acts on the tab on show. The selections are created here because the button and
 * the lists share them. Changing tabs ends editing in both.
 */
import { useState } from 'react'
import { BandPage } from '@/components/bars/band_page'
import { Button } from '@/components/buttons/button'
import { Selection } from '@/components/lists/selection'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useListen } from '@/platform/notifier'
import { editRows } from './edit_menu'
import styles from './watch_history.module.css'
import { type WatchedMatch, WatchHistoryMatchView } from './watch_history_match_view'
import { WatchHistoryNewsView } from './watch_history_news_view'

const TABS = ['资讯', '比赛']

export default function WatchHistoryHomeView() {
  const [index, setIndex] = useState(0)
  // Passed to the news list, where a new number marks a return to that tab.
  const [visits, setVisits] = useState(0)
  // The initializer runs once, so the same selection object lasts as long as the page.
  const [news] = useState(() => new Selection())
  const [matches] = useState(() => new Selection<WatchedMatch['id']>())
  // Hooks can't be chosen by tab, so both are listened to; either change redraws the label of the
  // button.
  useListen(news)
  useListen(matches)
  const shown = index === 0 ? news : matches
  const showTab = (next: number) => {
    // The tab bar and the pager both report here, and a report of the current tab must not end
    // editing.
    if (next === index) return
    for (const selection of [news, matches]) selection.stop()
    setIndex(next)
    // What was opened from the other tab may have joined the list.
    if (next === 0) setVisits(visits + 1)
  }
  return (
    <BandPage
      title="观看历史"
      actions={
        <Button look="text" className={styles.edit} onClick={() => editRows(shown)}>
          {shown.isEditing ? '取消' : '编辑'}
        </Button>
      }
    >
      <TabBar look="pill" className={styles.tabs} tabs={TABS} index={index} onChange={showTab} />
      <CusTabBarV index={index} onChange={showTab}>
        <WatchHistoryNewsView selection={news} visits={visits} />
        <WatchHistoryMatchView selection={matches} />
      </CusTabBarV>
    </BandPage>
  )
}
