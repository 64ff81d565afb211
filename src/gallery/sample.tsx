import { type ReactNode, useState } from 'react'
import styles from './gallery.module.css'

/** One state of a view, under a caption. */
export function Sample({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={styles.sample} aria-label={title}>
      <h3>{title}</h3>
      {children}
    </section>
  )
}

/** A button that runs something and shows what it answered. */
export function Action({ title, run }: { title: string; run: () => unknown }) {
  const [answer, setAnswer] = useState<string>()
  return (
    <>
      <button
        type="button"
        className={styles.action}
        onClick={async () => setAnswer(JSON.stringify(await run()))}
      >
        {title}
      </button>
      {answer && (
        <output className={styles.answer} aria-label={title}>
          {answer}
        </output>
      )}
    </>
  )
}

/** A white ground with a margin. */
export function Block({ children }: { children: ReactNode }) {
  return <div className={styles.block}>{children}</div>
}

/** The same for small views side by side. */
export function Row({ children }: { children: ReactNode }) {
  return <div className={styles.row}>{children}</div>
}
