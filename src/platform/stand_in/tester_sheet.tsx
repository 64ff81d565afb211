/*
 * Lets the person at the browser give the answer that a native screen would. `askTester` shows the
 * sheet through the navigator, and what a button hands to `close` comes back through that promise.
 */
import { showSheet } from '../navigator'
import { useClose } from '../route_context'
import styles from './tester_sheet.module.css'

/**
 * `value` is both the answer and the React key, so it must be unique within a list.
 */
interface Choice {
  value: string
  label: string
  detail?: string
}

/**
 * Without choices this is a mere notice with one button.
 */
function TesterSheet({ title, note, choices }: { title: string; note: string; choices: Choice[] }) {
  const close = useClose()
  return (
    <div className={styles.sheet}>
      <h2>{title}</h2>
      <p>{note}</p>
      {choices.map(({ value, label, detail }) => (
        <button key={value} type="button" className={styles.choice} onClick={() => close(value)}>
          {label}
          {detail && <small className="ellipsis">{detail}</small>}
        </button>
      ))}
      <button type="button" className={styles.cancel} onClick={() => close()}>
        {choices.length > 0 ? '取消' : '知道了'}
      </button>
    </div>
  )
}

/** Takes the place of a native screen. Answers the chosen value, or nothing when it is dismissed. */
export function askTester(title: string, note: string, choices: Choice[] = []): Promise<string | undefined> {
  return showSheet<string>(<TesterSheet title={title} note={note} choices={choices} />)
}
