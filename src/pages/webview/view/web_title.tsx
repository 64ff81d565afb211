import styles from './web_view.module.css'

/** A foreign page's host is always shown, so that the page can't pass for the app. */
export function WebTitle({ title, host }: { title?: string; host?: string }) {
  const text = title?.trim()
  return (
    <div className={styles.title}>
      <h1 className="ellipsis">{text || host}</h1>
      {text && host && <small className="ellipsis">{host}</small>}
    </div>
  )
}
