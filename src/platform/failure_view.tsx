/*
 * Shows an error message with a retry button, and a button that closes the route only when the
 * root navigator can pop.
 */
import styles from './failure_view.module.css'
import { rootNavigator } from './navigator'
import { useClose } from './route_context'

/** The last resort: it needs no picture and no other script. */
export function FailureView({
  message = '页面加载错误',
  onRetry,
}: {
  message?: string
  onRetry: () => void
}) {
  // Hooks must run on every render, so this stays outside the condition.
  const close = useClose()
  return (
    <div className={styles.failure} role="alert">
      <p>{message}</p>
      <button type="button" onClick={onRetry}>
        点击刷新
      </button>
      {rootNavigator.canPop() && (
        <button type="button" className={styles.back} onClick={() => close()}>
          返回
        </button>
      )}
    </div>
  )
}
