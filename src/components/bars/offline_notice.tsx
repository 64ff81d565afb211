import { Icon } from '@/components/pictures/icons'
import { useListen } from '@/platform/notifier'
import { NetStateTool } from '@/utils/host/net_state_tool'
import styles from './offline_notice.module.css'

/** A strip over live data, for as long as the device is offline. */
export function OfflineNotice() {
  if (useListen(NetStateTool.state).value !== 'none') return null
  return (
    <p className={styles.offline} role="alert">
      <Icon name="error" />
      网络已断开，比赛和比分可能不是最新的
    </p>
  )
}
