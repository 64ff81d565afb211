import { Children, isValidElement, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { cx } from '@/platform/class_names'
import { scrollByMouse } from '../scroll_by_mouse'
import styles from './tabs.module.css'

interface Props {
  index: number
  /** Told of the page that a swipe has reached. Without it the pages can't be swiped. */
  onChange?: (index: number) => void
  /** One for each tab. Give them keys when tabs can come and go. */
  children: ReactNode
  className?: string
}

/** The pages below a `TabBar`. Each is a flex column, built when it first shows and then kept. */
export function CusTabBarV({ index, onChange, children, className }: Props) {
  const area = useRef<HTMLDivElement>(null)
  const isSwiped = useRef(false)
  const pages = Children.toArray(children)
  const keys = pages.map((page, at) => (isValidElement(page) ? page.key : at))
  const [built, setBuilt] = useState(() => new Set([keys[index]]))
  const build = (at: number) => {
    if (at in keys && !built.has(keys[at])) setBuilt((old) => new Set(old).add(keys[at]))
  }
  build(index)

  useLayoutEffect(() => {
    const box = area.current
    if (!box || pages.length === 0) return
    // During a swipe the finger is already taking it there.
    const align = () => {
      if (Math.round(_position(box)) === index) return
      // An earlier swipe may still be gliding. It must not undo the tap.
      isSwiped.current = false
      box.style.overflowX = 'hidden'
      box.scrollLeft = index * box.clientWidth
      requestAnimationFrame(() => requestAnimationFrame(() => box.style.removeProperty('overflow-x')))
    }
    align()
    const observer = new ResizeObserver(align)
    observer.observe(box)
    return () => observer.disconnect()
  }, [index, pages.length])

  useEffect(() => scrollByMouse(area.current), [])

  const onScroll = () => {
    if (!area.current?.clientWidth) return
    if (!isSwiped.current) return area.current.scrollTo({ left: index * area.current.clientWidth })
    const position = _position(area.current)
    build(Math.floor(position + 0.02))
    build(Math.ceil(position - 0.02))
    if (Math.round(position) !== index) onChange?.(Math.round(position))
  }

  const onTouch = () => {
    isSwiped.current = true
  }

  return (
    <div
      ref={area}
      className={cx(styles.pages, onChange && styles.swiped, className)}
      onScroll={onScroll}
      onPointerDown={onTouch}
      onWheel={onTouch}
    >
      {pages.map((page, at) => (
        <div key={keys[at]} role="tabpanel" className={styles.page} aria-hidden={at !== index}>
          {built.has(keys[at]) && page}
        </div>
      ))}
    </div>
  )
}

function _position(area: HTMLElement): number {
  return area.scrollLeft / area.clientWidth
}
