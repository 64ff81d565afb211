import { useEffect, useState } from 'react'
import { Icon } from '@/components/pictures/icons'
import { useListen } from '@/platform/notifier'
import { NativeSocketTool } from '@/service/native_socket_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import styles from './offline_notice.module.css'

/** Long enough for a socket to connect, and for a failure's toast to go. */
const GRACE_MS = 4000

function useOutlastsGrace(condition: boolean): boolean {
  const [isOver, setIsOver] = useState(false)
  useEffect(() => {
    if (!condition) return setIsOver(false)
    const timer = setTimeout(() => setIsOver(true), GRACE_MS)
    return () => clearTimeout(timer)
  }, [condition])
  return condition && isOver
}

/**
 * A strip over live data: at once when the device is offline, and after a grace when no pushes can arrive
 * or the data `isStale`, because the server didn't answer for it.
 */
export function OfflineNotice({ isStale = false }: { isStale?: boolean }) {
  const isOffline = useListen(NetStateTool.state).value === 'none'
  const hasPushes = useListen(NativeSocketTool.registration).value
  const isCutOff = useOutlastsGrace(isStale || !hasPushes)
  if (!isOffline && !isCutOff) return null
  return (
    <p className={styles.offline} role="alert">
      <Icon name="error" />
      网络已断开，比赛和比分可能不是最新的
    </p>
  )
}
