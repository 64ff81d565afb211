import { type ReactNode, type UIEvent, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { scrollByMouse } from '@/components/gestures/scroll_by_mouse'
import styles from './collapsing_view.module.css'
import { type CollapseOptions, SliverCusHeaderViewDelegate } from './sliver_cus_header_view_delegate'

interface Props extends CollapseOptions {
  /** Begins at the top of the screen, and has its own height. */
  header: ReactNode
  /** Lies over the header, `--top-bar` high. */
  appBar: ReactNode
  /** Keeps the header in place, as it is: a video is playing in it. */
  isPlay?: boolean
  /** Told how far the header has gone; from 1 on the app bar should be opaque. */
  callback?: (progress: number) => void
  /** A flex column that ends up right below the app bar: a tab bar and its pages. */
  children: ReactNode
}

/** A page whose header slides away under its app bar. */
export function CollapsingView({ header, appBar, isPlay, callback, children, ...options }: Props) {
  const scroller = useRef<HTMLDivElement>(null)
  const head = useRef<HTMLDivElement>(null)
  const bar = useRef<HTMLDivElement>(null)
  const [innerOffsets] = useState(() => new WeakMap<Element, number>())

  useLayoutEffect(() => {
    if (isPlay) scroller.current?.scrollTo(0, 0)
  }, [isPlay])

  useEffect(() => scrollByMouse(scroller.current), [])

  const onOwnScroll = ({ scrollTop, scrollHeight, clientHeight }: HTMLElement) => {
    if (!head.current || !bar.current) return
    const [height, barHeight] = [head.current.offsetHeight, bar.current.offsetHeight]
    const delegate = new SliverCusHeaderViewDelegate(height, barHeight, options)
    // Heights are rounded, so the end of the way may lie a fraction short of their difference.
    const isAtEnd = scrollTop > 0 && scrollHeight - clientHeight - scrollTop < 1
    head.current.style.opacity = String(delegate.opacity(scrollTop))
    callback?.(isAtEnd ? 1 : delegate.progress(scrollTop))
  }

  // A browser gives a swipe to the innermost list first. That suits the way back, when the header returns
  // once the list is at its top; on the way out the header has to be taken along.
  const onInnerScroll = (list: HTMLElement) => {
    const moved = list.scrollTop - (innerOffsets.get(list) ?? 0)
    innerOffsets.set(list, list.scrollTop)
    if (moved > 0 && list.scrollTop > 0 && !isPlay) scroller.current?.scrollBy(0, moved)
  }

  const onScroll = ({ target, currentTarget }: UIEvent<HTMLElement>) =>
    target === currentTarget ? onOwnScroll(currentTarget) : onInnerScroll(target as HTMLElement)

  return (
    <div className={styles.view}>
      <div
        ref={scroller}
        className={styles.scroller}
        data-collapsing
        data-pinned={isPlay || undefined}
        onScrollCapture={onScroll}
      >
        <div ref={head} className={styles.header}>
          {header}
        </div>
        <div className={styles.body}>{children}</div>
      </div>
      <div ref={bar} className={styles.appBar}>
        {appBar}
      </div>
    </div>
  )
}
