import { Fragment, type ReactNode } from 'react'
import { useListen } from '@/platform/notifier'
import { StyleUtil } from '@/utils/look/style_util'
import { PhaseView, type PhaseViews } from './loader_view'
import type { PagedList } from './paged_list'
import { RefreshList } from './refresh_list'
import styles from './refresher.module.css'
import type { FooterStyle } from './refresher_style'

interface Props<T> extends PhaseViews {
  list: PagedList<T>
  /** Rows are measured without their margins: space them with padding. */
  renderItem: (item: T, index: number) => ReactNode
  /** Rows that are left out for now and keep their place in the list. */
  omit?: (item: T) => boolean
  /** More than one make a grid. */
  columns?: number
  /** Between a grid's cells and around them, in design units. */
  gap?: number
  /** Scrolls with the list. It is built anew when the first rows come, so keep a search field outside. */
  head?: ReactNode
  /** Unless this is set; the views of the phases need a height then. */
  keepsHead?: boolean
  /** Stays at the top, drawn for the item that is there: the header of its group. */
  renderPinned?: (item: T) => ReactNode
  footer?: FooterStyle
  pullDown?: boolean
  /** Told how many pixels it is pulled down; 0 when it is let go. */
  onPull?: (distance: number) => void
  className?: string
}

/** Fills a flex column: a page, a tab or a sheet. */
export function PagedListView<T>(props: Props<T>) {
  const { list, renderItem, renderPinned, columns = 1, gap = 0, pullDown = true } = props
  const { controller, phase } = useListen(list)
  const items = props.omit ? list.items.filter((item) => !props.omit?.(item)) : list.items
  const keyAt = (index: number) => list.props.keyOf?.(items[index]) ?? `#${index}`
  const lines = items.flatMap((item, first) => (first % columns ? [] : { item, first, key: keyAt(first) }))
  const space = StyleUtil.css(gap)
  const renderCells = (first: number) => (
    <div
      className={styles.cells}
      style={{
        gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
        gap: space,
        padding: space,
        paddingTop: first === 0 ? space : 0,
      }}
    >
      {items.slice(first, first + columns).map((item, at) => (
        <Fragment key={keyAt(first + at)}>{renderItem(item, first + at)}</Fragment>
      ))}
    </div>
  )
  return (
    <RefreshList
      className={props.className}
      controller={controller}
      onRefresh={pullDown ? () => void list.refresh() : undefined}
      onLoading={!list.props.isWhole && phase === 'ready' ? () => void list.loadMore() : undefined}
      onPull={props.onPull}
      footer={props.footer}
      head={props.head}
      keepsHead={props.keepsHead}
      empty={<PhaseView of={list} views={props} />}
      items={lines}
      itemKey={(line) => line.key}
      renderItem={({ first, item }) => (columns > 1 ? renderCells(first) : renderItem(item, first))}
      renderPinned={renderPinned && (({ item }) => renderPinned(item))}
    />
  )
}
