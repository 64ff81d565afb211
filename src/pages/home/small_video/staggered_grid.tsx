import { type ReactNode, useEffect, useEffectEvent, useReducer, useRef, useState } from 'react'
import styles from './small_video.module.css'
import { type Cell, StaggeredLayout } from './staggered_layout'

/** Pixels of scrolling between two choices of the cells to draw. */
const STEP = 200
const OVERSCAN = 400

interface Props<T> {
  items: readonly T[]
  /** The height in pixels of a cell that has not been drawn yet. */
  estimate: (item: T) => number
  renderItem: (item: T) => ReactNode
}

/** Two staggered columns that draw only what is near the screen. Its parent is what scrolls. */
export function StaggeredGrid<T extends object>({ items, estimate, renderItem }: Props<T>) {
  const box = useRef<HTMLDivElement>(null)
  const [layout] = useState(() => new StaggeredLayout<T>())
  const [scrolled, setScrolled] = useState(0)
  const [, redraw] = useReducer((count: number) => count + 1, 0)

  useEffect(() => {
    const scroller = box.current?.parentElement
    if (!scroller) return
    const follow = () => setScrolled(Math.floor(scroller.scrollTop / STEP) * STEP)
    scroller.addEventListener('scroll', follow, { passive: true })
    return () => scroller.removeEventListener('scroll', follow)
  }, [])

  const { cells, height } = layout.place(items, estimate)
  const [from, to] = [scrolled - OVERSCAN, scrolled + STEP + innerHeight + OVERSCAN]
  return (
    <div ref={box} className={styles.grid} style={{ height }} data-staggered={items.length}>
      {cells
        .filter(({ top, bottom }) => bottom > from && top < to)
        .map((cell) => (
          <GridCell key={cell.index} cell={cell} onHeight={(now) => layout.measured(cell, now) && redraw()}>
            {renderItem(cell.item)}
          </GridCell>
        ))}
    </div>
  )
}

function GridCell<T>(props: { cell: Cell<T>; onHeight: (height: number) => void; children: ReactNode }) {
  const { item, column, top } = props.cell
  const box = useRef<HTMLDivElement>(null)
  const onHeight = useEffectEvent(props.onHeight)
  useEffect(() => {
    if (!box.current || !item) return
    // Once it has scrolled out and is gone, it reports 0.
    const observer = new ResizeObserver(
      ([{ contentRect }]) => contentRect.height > 0 && onHeight(contentRect.height),
    )
    observer.observe(box.current)
    return () => observer.disconnect()
  }, [item])
  return (
    <div ref={box} className={styles.cell} style={{ top, [column ? 'right' : 'left']: 0 }}>
      {props.children}
    </div>
  )
}
