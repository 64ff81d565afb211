/*
 * Shows the app's name and version, and copies diagnostic data to the clipboard after repeated
 * taps on the logo.
 */
import { useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { copyText } from '@/platform/clipboard'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from './settings.module.css'

const TAPS = 6
const PAUSE_MS = 2000

/** What customer service asks a user for. */
async function _diagnostics(): Promise<string> {
  // A failing log becomes an empty last line, so the other values can still be copied.
  const log = await G.getRequestLog().catch(() => '')
  return [G.deviceID, G.getVersionInt(), G.getBundleIDOrPackageName(), log].join('\n')
}

async function _copyDiagnostics(): Promise<void> {
  // Deliberately not awaited: copyText is called while the tap is still being handled, since
  // browsers may tie clipboard access to a user gesture.
  const text = _diagnostics()
  G.toast((await copyText(text)) ? `已复制到剪贴板\n${await text}` : '复制失败')
}

export default function AboutUsView() {
  const taps = useRef({ count: 0, last: 0 }).current
  const onTapLogo = () => {
    // A gap of two seconds or more starts again at 1.
    taps.count = performance.now() - taps.last < PAUSE_MS ? taps.count + 1 : 1
    taps.last = performance.now()
    // Fires on the sixth tap, then again on the twelfth if the taps go on.
    if (taps.count % TAPS === 0) void _copyDiagnostics()
  }
  return (
    <>
      <AppNavBar title="关于我们" />
      <div className={styles.about}>
        <button type="button" onClick={onTapLogo}>
          <img src={Res.icKvlLogo} alt="Korvel" />
        </button>
        <p>{G.getVersion()}</p>
        <h2>Korvel</h2>
        <p>注：本APP提供所有信息服务及运营、活动、营销等相关均与第三方应用市场公司无关</p>
      </div>
      <footer className={styles.rights}>
        <p>Korvel 版权所有</p>
        <p>Copyright © Korvel. All Rights Reserved.</p>
      </footer>
    </>
  )
}
