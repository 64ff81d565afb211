/*
 * Pages through the user's matches of one sport in two tabs, unfinished and finished, each with
 * its own list and request.
 */
import { useState } from 'react'
import type { PageStart } from '@/components/lists/paged_list'
import { MatchCardList } from '@/components/match_days/match_card_list'
import { BandTabsView } from '@/components/tabs/band_tabs_view'
import { RequestTool } from '@/request/request_tool'

/** What the server calls the two kinds of matches. */
const STATUS = { 未结束: 5, 已结束: 2 }

/**
 * Tabs come from the keys of STATUS and lists from its values. Both keep the order of writing, so
 * tab 0 pairs with status 5 and tab 1 with status 2.
 */
export default function CareerMyMatView({ args: sportType }: { args: number }) {
  const [index, setIndex] = useState(0)
  // Fixing the status first gives each list a request that needs just the cursor.
  const requestOf =
    (status: number) =>
    async ({ cursor }: PageStart<unknown>) => {
      const page = await new RequestTool().user.getMyAllMatch({
        matchStatus: status,
        minTime: cursor,
        sportType,
      })
      // The page's minTime goes back as the cursor, and a cursor coming in is sent as minTime,
      // which continues the list from there. A reply without a list counts as an empty page.
      return { items: page.list ?? [], cursor: page.minTime as string }
    }
  return (
    <BandTabsView title="我的比赛" tabs={Object.keys(STATUS)} index={index} onChange={setIndex}>
      {Object.values(STATUS).map((status) => (
        <MatchCardList key={status} request={requestOf(status)} isOwn shows="match" />
      ))}
    </BandTabsView>
  )
}
