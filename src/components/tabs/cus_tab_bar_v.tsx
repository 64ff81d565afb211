import { Children, isValidElement, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { scrollByMouse } from '@/components/gestures/scroll_by_mouse'
import { freePages, turnOnePage } from '@/components/gestures/turn_one_page'
import { cx } from '@/platform/class_names'
import { useWaitsEndWithTab } from '@/platform/overlay_view'
import { InTab } from './in_tab'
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
  // The glide of a swipe can't be stopped. A tap overrules it, and takes effect once it has come to rest.
  const swipe = useRef<'none' | 'leads' | 'overruled'>('none')
  const pages = Children.toArray(children)
  const keys = pages.map((page, at) => (isValidElement(page) ? page.key : at))
  const [built, setBuilt] = useState(() => new Set([keys[index]]))
  const build = (at: number) => {
    if (at in keys && !built.has(keys[at])) setBuilt((old) => new Set(old).add(keys[at]))
  }
  build(index)
  useWaitsEndWithTab(index)

  useLayoutEffect(() => {
    const box = area.current
    if (!box || pages.length === 0) return
    // During a swipe the finger is already taking it there.
    const align = () => {
      if (!box.clientWidth || Math.round(_position(box)) === index) return
      swipe.current = swipe.current === 'none' || _isOnPage(box) ? 'none' : 'overruled'
      freePages(box)
      if (swipe.current === 'none') box.scrollLeft = index * _pageWidth(box)
    }
    // A swipe must know at once that it is overruled. Otherwise the observer soon reports, without another layout.
    if (swipe.current !== 'none') align()
    const observer = new ResizeObserver(align)
    observer.observe(box)
    return () => observer.disconnect()
  }, [index, pages.length])

  useEffect(() => scrollByMouse(area.current), [])

  const onScroll = () => {
    const box = area.current
    if (!box?.clientWidth) return
    if (swipe.current === 'overruled' && _isOnPage(box)) swipe.current = 'none'
    if (swipe.current === 'none') box.scrollLeft = index * _pageWidth(box)
    if (swipe.current !== 'leads') return
    const position = _position(box)
    build(Math.floor(position + 0.02))
    build(Math.ceil(position - 0.02))
    if (Math.round(position) !== index) onChange?.(Math.round(position))
  }

  const lead = () => {
    if (swipe.current === 'none') swipe.current = 'leads'
  }

  return (
    <div
      ref={area}
      className={cx(styles.pages, onChange && styles.swiped, className)}
      onScroll={onScroll}
      onPointerDown={(event) => {
        lead()
        turnOnePage(event)
      }}
      onWheel={lead}
    >
      {pages.map((page, at) => (
        <div key={keys[at]} role="tabpanel" className={styles.page} aria-hidden={at !== index}>
          {built.has(keys[at]) && <InTab isCurrent={at === index}>{page}</InTab>}
        </div>
      ))}
    </div>
  )
}

/** Not `clientWidth`, whose rounding adds up from page to page. */
const _pageWidth = (area: HTMLElement) => area.scrollWidth / area.childElementCount
const _position = (area: HTMLElement) => area.scrollLeft / _pageWidth(area)

function _isOnPage(area: HTMLElement): boolean {
  const position = _position(area)
  return Math.abs(position - Math.round(position)) * _pageWidth(area) < 1
}
