import { type Key, memo, type ReactNode, type Ref, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { type ListItem, type ScrollerProps, Virtuoso, type VirtuosoHandle } from 'react-virtuoso'
import { cx } from '@/platform/class_names'
import { ErrorBoundary } from '@/platform/error_boundary'
import { useListen, ValueNotifier } from '@/platform/notifier'
import { useSettled } from '@/platform/use_settled'
import { StyleUtil } from '@/utils/look/style_util'
import { LoadFooter, type PullProps, PullToRefresh, RefreshScroll } from './pull_to_refresh'
import styles from './refresher.module.css'

interface Props<T> extends PullProps {
  items: readonly T[]
  /** Rows are measured without their margins: space them with padding. */
  renderItem: (item: T, index: number) => ReactNode
  itemKey?: (item: T) => Key
  /** The height of an item's row, in design units. Needed to open anywhere but at the top. */
  itemHeight?: (item: T) => number
  /** Scrolls with the list, above its first item. */
  head?: ReactNode
  /** The head and the scroll position outlast a change between no items and some. `empty` needs a height then. */
  keepsHead?: boolean
  /** Shown while there are no items. It can be pulled too. */
  empty?: ReactNode
  /** Stays at the top, drawn for the item that is there: the header of its group. */
  renderPinned?: (item: T) => ReactNode
  /**
   * The rows in view stay where they are when items come or go above them. Without it that holds only once the list
   * has been scrolled, so that what is new shows at its top. Needs `itemKey`.
   */
  keepPlace?: boolean
}

interface Context {
  head?: ReactNode
  headBox: Ref<HTMLDivElement>
  count: number
  empty?: ReactNode
  pinned?: ReactNode
  room: number
}

const OVERSCAN = { top: 200, bottom: 200 }
/** The first screenful comes without what is below it. */
const FIRST_OVERSCAN = { top: 200, bottom: 0 }
const OVERSCAN_DELAY_MS = 300
/** Leaves room to number the items that are put in front. */
const FIRST_NUMBER = 1_000_000

const components = {
  // What is pinned lies inside, so that a swipe or a wheel over it scrolls the list too.
  Scroller: ({ context, children, ...props }: ScrollerProps & { context: Context }) => (
    <div {...props}>
      {context.pinned}
      {children}
      {context.room > 0 && <div className={styles.room} style={{ height: context.room }} />}
    </div>
  ),
  Header: ({ context }: { context: Context }) => <div ref={context.headBox}>{context.head}</div>,
  Footer: ({ context }: { context: Context }) => (
    <>
      {context.empty ?? <LoadFooter itemCount={context.count} />}
      <div className={styles.end} />
    </>
  ),
}

/** Where a list opens, in pixels. */
function _startOf<T>({ controller: { jump }, items, itemHeight }: Props<T>) {
  const heights = itemHeight && items.map((item) => StyleUtil.w(itemHeight(item)))
  // The first also stands for items that are put in front later.
  if (heights?.length) heights[0] = Math.max(...heights)
  if (!heights || !jump?.index) return { jump, heights, top: 0, room: 0 }
  const sum = (all: number[]) => all.reduce((total, height) => total + height, 0)
  return {
    jump,
    heights,
    top: sum(heights.slice(0, jump.index)) - StyleUtil.w(jump.offset),
    room: sum(heights),
  }
}

/** A list of any length, with pull to refresh and loading at its end. It fills a flex column. */
export function RefreshList<T>(props: Props<T>) {
  const { items, renderItem, itemKey, itemHeight, head, keepsHead, empty, renderPinned, keepPlace, ...pull } =
    props
  if (items.length === 0 && !keepsHead) {
    return (
      <RefreshScroll {...pull} itemCount={0}>
        {head}
        {empty}
      </RefreshScroll>
    )
  }
  return (
    <PullToRefresh {...pull}>
      <Rows {...props} />
    </PullToRefresh>
  )
}

function Rows<T>(props: Props<T>) {
  const { controller, items, itemKey, head, renderPinned, keepPlace } = props
  const list = useRef<VirtuosoHandle>(null)
  const headBox = useRef<HTMLDivElement>(null)
  const { jump } = useListen(controller)
  const [start] = useState(() => _startOf(props))
  // Lets the list scroll before it has rows.
  const [room, setRoom] = useState(start.room)
  const [topItem] = useState(() => new ValueNotifier<T | undefined>(undefined))
  const view = useRef({ first: FIRST_NUMBER, top: 0, count: 0, drawn: [] as ListItem<T>[] }).current
  view.count = items.length
  // The list has just lost a row, and the next one's buttons lie under the finger. Without rows it has only its head.
  const { length } = items
  const isSettling = length < useSettled(length, (before) => length === 0 || before < length)
  // Until the rows are measured the footer is in view too, and must not take that for the end.
  const [countAtEnd, setCountAtEnd] = useState(0)
  const [overscan, setOverscan] = useState(FIRST_OVERSCAN)
  useEffect(() => {
    const timer = setTimeout(() => setOverscan(OVERSCAN), OVERSCAN_DELAY_MS)
    return () => clearTimeout(timer)
  }, [])

  const inView = () => view.drawn.filter((row) => row.offset + row.size > view.top + 1)
  const pin = () => {
    if (renderPinned) topItem.value = inView()[0]?.data
  }

  // An item keeps its number, so the list knows how far its rows have moved.
  if (itemKey && (keepPlace || view.top > 0)) {
    for (const row of inView()) {
      const key = itemKey(row.data as T)
      const index = items.findIndex((item) => itemKey(item) === key)
      if (index < 0) continue
      view.first = row.index - index
      break
    }
  }

  // The list could open there by itself, but would wait for several frames first. Safari goes back to the top
  // when the rows take the place of the room, so it is told again before it paints them.
  useLayoutEffect(() => {
    const scroller = headBox.current?.closest('[data-virtuoso-scroller]')
    if (!start.top || !scroller) return
    view.top = start.top
    scroller.scrollTop = start.top + (headBox.current?.offsetHeight ?? 0)
  }, [start, view, room])

  useLayoutEffect(() => {
    if (!jump || jump === start.jump) return
    const location = { index: jump.index, offset: -StyleUtil.w(jump.offset) }
    const frame = requestAnimationFrame(() => list.current?.scrollToIndex(location))
    return () => cancelAnimationFrame(frame)
  }, [jump, start])

  const pinned = renderPinned && <Pinned item={topItem} render={renderPinned} />
  return (
    <Virtuoso
      ref={list}
      className={cx(styles.scroller, isSettling && styles.settling)}
      // States change their lists in place.
      data={[...items]}
      context={{
        head,
        headBox,
        count: countAtEnd,
        pinned,
        room,
        empty: items.length === 0 ? props.empty : undefined,
      }}
      components={components}
      firstItemIndex={view.first}
      heightEstimates={start.heights}
      increaseViewportBy={overscan}
      // The rows come in the frame that has measured the list, not in the next.
      skipAnimationFrameInResizeObserver
      computeItemKey={(number, item) => itemKey?.(item) ?? number}
      itemContent={(number, item) => <Row item={item} index={number - view.first} list={props} />}
      itemsRendered={(drawn) => {
        view.drawn = drawn
        if (drawn.length > 0) setRoom(0)
        setCountAtEnd(drawn.at(-1)?.index === view.first + view.count - 1 ? view.count : 0)
        pin()
      }}
      onScroll={({ currentTarget }) => {
        view.top = currentTarget.scrollTop - (headBox.current?.offsetHeight ?? 0)
        pin()
      }}
    />
  )
}

interface RowProps<T> {
  item: T
  index: number
  /** New whenever the owner redraws the list: that reaches the rows, whose items change in place. */
  list: Props<T>
}

/** Neither a row that scrolls in nor what the list changes itself redraws those that are there. */
const Row = memo((props: RowProps<unknown>) => (
  <ErrorBoundary fallback={_brokenRow} resetKey={props.item}>
    <RowContent {...props} />
  </ErrorBoundary>
)) as <T>(props: RowProps<T>) => ReactNode

/** Builds the row inside its boundary, so that one that throws spoils no other. */
function RowContent<T>({ item, index, list }: RowProps<T>) {
  return list.renderItem(item, index)
}

function _brokenRow(retry: () => void) {
  return (
    <button type="button" className={styles.brokenRow} onClick={retry}>
      内容无法显示，点击重试
    </button>
  )
}

/** Apart from the rows, which scrolling must not draw again. */
function Pinned<T>({ item, render }: { item: ValueNotifier<T | undefined>; render: (item: T) => ReactNode }) {
  const { value } = useListen(item)
  return value !== undefined && <div className={styles.pinned}>{render(value)}</div>
}
