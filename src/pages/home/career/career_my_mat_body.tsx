import { useState } from 'react'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { MatchRowView } from '@/components/match_days/match_row_view'
import { BandTabsView } from '@/components/tabs/band_tabs_view'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { RequestTool } from '@/request/request_tool'
import styles from './my_matches.module.css'

/** What the server calls the two kinds of matches. */
const STATUS = { 未结束: 5, 已结束: 2 }

export default function CareerMyMatView({ args: sportType }: { args: number }) {
  const [index, setIndex] = useState(0)
  return (
    <BandTabsView title="我的比赛" tabs={Object.keys(STATUS)} index={index} onChange={setIndex}>
      {Object.values(STATUS).map((status) => (
        <CareerMyMatContentView key={status} status={status} sportType={sportType} />
      ))}
    </BandTabsView>
  )
}

function CareerMyMatContentView({ status, sportType }: { status: number; sportType: number }) {
  const list = usePagedList<MatInfoDataModel>({
    async request({ cursor }) {
      const page = await new RequestTool().user.getMyAllMatch(status, cursor, sportType)
      return page && { items: page.list ?? [], cursor: page.minTime?.toString() }
    },
    keyOf: ({ matchID }) => matchID,
    failure: '',
  })
  return (
    <PagedListView
      className={styles.matches}
      list={list}
      renderItem={(match, at) => (
        <MatchRowView match={match} showDate isFirst={at === 0} isLast={at === list.items.length - 1} />
      )}
    />
  )
}
