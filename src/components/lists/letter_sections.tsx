import { type ReactNode, useRef, useState } from 'react'
import { cx } from '@/platform/class_names'
import styles from './letter_sections.module.css'

interface Section {
  title: string
  /** Made once: it isn't drawn again when another section comes to the top. */
  content: ReactNode
}

interface Props {
  sections: readonly Section[]
  /** How a letter moves the list. */
  behavior?: ScrollBehavior
  /** Sizes the titles (`h2`) and the column of letters (`nav`). */
  className?: string
}

/** Sections under titles that stay at the top, and a column of letters that leads to them. */
export function LetterSections({ sections, behavior, className }: Props) {
  const scroller = useRef<HTMLDivElement>(null)
  const [current, setCurrent] = useState(0)

  /** How far below the top of the view each section begins. */
  const distances = () => {
    const { children = [] } = scroller.current ?? {}
    const top = scroller.current?.getBoundingClientRect().top ?? 0
    return Array.from(children, (section) => section.getBoundingClientRect().top - top)
  }
  const follow = () =>
    setCurrent(
      Math.max(
        0,
        distances().findLastIndex((distance) => distance < 1),
      ),
    )
  const goTo = (at: number) => scroller.current?.scrollBy({ top: distances()[at], behavior })

  return (
    <div className={cx(styles.frame, className)}>
      <div ref={scroller} className={styles.scroller} onScroll={follow}>
        {sections.map(({ title, content }, at) => (
          <section key={at} aria-label={title} data-current={at === current || undefined}>
            <h2>{title}</h2>
            {content}
          </section>
        ))}
      </div>
      <nav className={styles.letters} aria-label="字母索引">
        {sections.map(({ title }, at) => (
          <button key={at} type="button" aria-current={at === current} onClick={() => goTo(at)}>
            {title}
          </button>
        ))}
      </nav>
    </div>
  )
}
