/*
 * Shows the version and the notes of an update, with one button to start it and one to close.
 * Everything shown comes from the AppUpdate props, and a failed start ends in a toast while the
 * dialog stays open for another try.
 */
import type { CSSProperties } from 'react'
import { Icon } from '@/components/pictures/icons'
import { useClose } from '@/platform/route_context'
import type { AppUpdate } from '@/service/app_update'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './upgrade_app_body.module.css'

const CANVAS_WIDTH = 520

export default function UpgradeAppBody({ version, lines, androidModel }: AppUpdate) {
  const close = useClose()
  // With a screenWidth of 375 the unit is 375 * 260 / 375 / 520 = 0.5px; with 750 it is about
  // 2.44px, so it grows faster than the screen.
  const screenWidth = StyleUtil.w(750)
  // The dialog has a canvas of its own, which takes more of a wider screen.
  const unit = `${(screenWidth * (screenWidth - 115)) / 375 / CANVAS_WIDTH}px`
  // The presence of androidModel picks the platform's updater, and the single catch serves both.
  const updateApp = () =>
    (androidModel ? AndroidTool.installUpdate(androidModel.loadUrl) : IOSTool.updateApp()).catch(() =>
      G.toast('更新失败，请稍后重试'),
    )
  return (
    <section className={styles.dialog} style={{ '--u': unit, '--t': unit } as CSSProperties}>
      <img src={Res.png('update_app_bg')} alt="" />
      <h2>
        检测到更新<small>V{version}</small>
      </h2>
      <button type="button" className={styles.close} aria-label="关闭" onClick={() => close()}>
        <Icon name="close" />
      </button>
      <ul>
        {lines.map((line, at) => (
          <li key={at}>{line}</li>
        ))}
      </ul>
      <button type="button" className={styles.update} onClick={updateApp}>
        优先体验
      </button>
    </section>
  )
}
