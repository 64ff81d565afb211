import { useListen } from './notifier'
import { loadingOverlay, toastOverlay } from './overlay'
import styles from './overlay_view.module.css'

export function Spinner() {
  return <span className={styles.spinner} role="progressbar" aria-label="加载中" />
}

export function OverlayView() {
  const toast = useListen(toastOverlay).value
  const loading = useListen(loadingOverlay)
  return (
    <div className={styles.overlay}>
      {loading.value && (
        <div className={styles.loading}>
          {loading.indicator ? <img src={loading.indicator} alt="加载中" /> : <Spinner />}
        </div>
      )}
      <div className={styles.toasts} data-gravity={toast?.gravity} role="status">
        {toast && <p>{toast.message}</p>}
      </div>
    </div>
  )
}
