/*
 * Shows the list and record frames in the two places where they have to scroll: as tabs under a
 * collapsing header, and inside a sheet. Both read the same table of views, so an entry added
 * there appears as a tab and as a sheet action. The data is made up on the spot, with no server
 * involved.
 */
import { type ReactNode, useState } from 'react'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { SheetFrame, SheetHeader } from '@/components/dialog/sheet_frame'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { Action } from '@/gallery/sample'
import { showPage, showSheet } from '@/platform/navigator'
import { useLoader } from './loader'
import { LoaderView } from './loader_view'
import { usePagedList } from './paged_list'
import { PagedListView } from './paged_list_view'

const numbers = (from: number, length: number) => Array.from({ length }, (_, index) => from + index)
const row = (number: number) => (
  <p key={number} style={{ padding: 20, background: '#eef3ff' }}>
    第 {number} 行
  </p>
)

function Numbers({ columns }: { columns?: number }) {
  const list = usePagedList<number>({
    // Page 1 gives 1 * 20 - 19 = 1 up to 20, and page 2 gives 21 to 40. From page 3 on the length
    // is 0, so the answer is an empty list.
    request: async ({ page }) => numbers(page * 20 - 19, page > 2 ? 0 : 20),
  })
  return <PagedListView list={list} columns={columns} gap={20} renderItem={row} />
}

function OneRecord({ length, pullDown }: { length?: number; pullDown?: boolean }) {
  // Without a length the request answers undefined, which a Loader counts as a failure. A length
  // of 0 gives an empty array and so the empty phase.
  const loader = useLoader({ request: async () => (length === undefined ? undefined : numbers(1, length)) })
  return (
    <LoaderView loader={loader} scrolls pullDown={pullDown}>
      {(lines) => lines.map(row)}
    </LoaderView>
  )
}

/**
 * Tabs reads the names and the views separately under one index, so the order of the entries pairs
 * them.
 */
const VIEWS: Record<string, ReactNode> = {
  list: <Numbers key="list" />,
  grid: <Numbers key="grid" columns={2} />,
  record: <OneRecord key="record" length={40} pullDown />,
  empty: <OneRecord key="empty" length={0} />,
  failed: <OneRecord key="failed" />,
}

function Tabs() {
  const [index, setIndex] = useState(0)
  return (
    <CollapsingView appBar={null} header={<h1 style={{ height: 240, background: '#5072f6' }}>header</h1>}>
      <TabBar tabs={Object.keys(VIEWS)} index={index} onChange={setIndex} />
      <CusTabBarV index={index} onChange={setIndex}>
        {Object.values(VIEWS)}
      </CusTabBarV>
    </CollapsingView>
  )
}

export default function ListFramesGallery() {
  const inSheet = (name: string) =>
    showSheet(
      <SheetFrame>
        <SheetHeader>{name}</SheetHeader>
        {VIEWS[name]}
      </SheetFrame>,
    )
  return (
    <>
      <Action title="tabs" run={() => showPage(<Tabs />)} />
      {Object.keys(VIEWS).map((name) => (
        <Action key={name} title={`${name} sheet`} run={() => inSheet(name)} />
      ))}
    </>
  )
}
