import { type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react'
import { cx } from '@/platform/class_names'
import styles from './tabs.module.css'

interface Props {
  tabs: readonly ReactNode[]
  index: number
  /** Told of every tap, also on the selected tab. */
  onChange: (index: number) => void
  /**
   * What marks the selected tab: a line under it, a fading stroke at the foot of its label, a pill around it,
   * or the slanted plate of the rankings. `header` is the bold row under a page's collapsing header, `home`
   * the white one in the home page's.
   */
  look?: 'line' | 'stroke' | 'header' | 'pill' | 'rank' | 'home'
  /** The tabs keep their own widths. Otherwise they share the bar's. */
  scrollable?: boolean
  /** Sets height, font and background, and `--tab-color`, `--tab-active`, `--tab-mark`, `--tab-padding`. */
  className?: string
}

const _tabAt = (bar: HTMLElement | null, index: number) =>
  bar?.querySelectorAll<HTMLElement>('[role=tab]')[index]

export function TabBar({ tabs, index, onChange, look = 'line', scrollable, className }: Props) {
  const bar = useRef<HTMLDivElement>(null)
  const mark = useRef<HTMLSpanElement>(null)

  useLayoutEffect(() => {
    const box = bar.current
    const tab = _tabAt(box, Math.min(index, tabs.length - 1))
    if (!box || !tab) return
    const follow = () => {
      const { offsetLeft: left, offsetWidth: width } = tab
      if (!mark.current || !width) return
      const behavior = mark.current.style.width ? 'smooth' : 'instant'
      Object.assign(mark.current.style, { display: 'block', translate: `${left}px`, width: `${width}px` })
      box.scrollTo({ left: left - (box.clientWidth - width) / 2, behavior })
    }
    const observer = new ResizeObserver(follow)
    observer.observe(box)
    observer.observe(tab)
    return () => observer.disconnect()
  }, [index, tabs.length])

  const onKeyDown = ({ key }: KeyboardEvent) => {
    const next = key === 'ArrowLeft' ? index - 1 : key === 'ArrowRight' ? index + 1 : -1
    if (next < 0 || next >= tabs.length) return
    onChange(next)
    _tabAt(bar.current, next)?.focus({ preventScroll: true })
  }

  return (
    <div
      ref={bar}
      role="tablist"
      className={cx(
        styles.bar,
        styles[look],
        (scrollable || look === 'rank') && styles.scrollable,
        className,
      )}
      onKeyDown={onKeyDown}
    >
      <span ref={mark} className={styles.mark} />
      {tabs.map((tab, at) => (
        <button
          key={at}
          type="button"
          role="tab"
          className={styles.tab}
          aria-selected={at === index}
          onClick={() => onChange(at)}
        >
          {typeof tab === 'string' ? <span className="ellipsis">{tab}</span> : tab}
        </button>
      ))}
    </div>
  )
}
