import { StyleUtil } from '@/utils/look/style_util'
import styles from './live_flag.module.css'

/** The "LIVE" corner badge. Sizes are design units. */
export function CusLiveWidget({ width = 74, height = 36 }: { width?: number; height?: number }) {
  return (
    <span className={styles.live} style={{ width: StyleUtil.w(width), height: StyleUtil.w(height) }}>
      LIVE
    </span>
  )
}
