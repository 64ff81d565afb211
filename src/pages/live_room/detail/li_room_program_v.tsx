import { CusNoDataView } from '@/components/lists/empty_views'
import styles from './detail.module.css'

const HEAD = `<!DOCTYPE html><html lang='zh-CN'><head><meta name='viewport' content='width=device-width, user-scalable=no, initial-scale=1.0, maximum-scale=1.0, minimum-scale=1.0'><style>body{margin:0}*{margin:0;font-size:16px;}</style></head><body><div style='border-top: 10px #ECEEF0 solid;'></div>`
const END = '</body></html>'

/** The empty sandbox runs no script, and keeps the page out of the app's origin. */
export function LiRoomProgramV({ content }: { content?: string }) {
  if (!content) return <CusNoDataView />
  return <iframe className={styles.programme} title="节目" sandbox="" srcDoc={HEAD + content + END} />
}
