/*
 * Lets the user pick a TV to play on, and stands in front of the player while one is connected.
 * The sheet joins the device list with a help page and a way to customer service. Search and
 * connection status come from the `TvDevicesModelNoti` notifier, whereas the devices themselves
 * and every command belong to `casting`.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { cx } from '@/platform/class_names'
import { useProvider } from '@/platform/notifier'
import { TvDevicesModelNoti } from '@/provider/tv_devices_model_noti'
import { RequestURLCached } from '@/request/request_url_cached'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { openServiceChat } from '@/utils/host/service_chat'
import { Res } from '@/utils/look/res'
import type { Casting } from '../state/casting'
import styles from './casting.module.css'

type Props = { casting: Casting }

export function TvDevicesSheet({ casting }: Props) {
  const url = `${RequestURLCached.servers.webUrl}app-dlna-help-guide/index.html`
  return (
    <SheetFrame className={styles.sheet} aria-label="投屏设备">
      <Devices casting={casting} />
      <div className={styles.help}>
        <EmbeddedWebView args={WebviewPageRouter.of({ title: '', url })} />
      </div>
      <button type="button" className={styles.footer} onClick={() => openServiceChat()}>
        投屏帮助：<span>联系客服</span>
      </button>
    </SheetFrame>
  )
}

/**
 * The list is read from `casting` while rendering, so a newly found device appears only when
 * something redraws this component. The search button is disabled during a search, which stops a
 * second one from being started here. Rows are keyed by index, so two devices may share a name.
 */
function Devices({ casting }: Props) {
  const { searchStatus } = useProvider(TvDevicesModelNoti)
  return (
    <div className={styles.devices}>
      <header>
        <button
          type="button"
          className={cx(styles.round, searchStatus && styles.turning)}
          aria-label="搜索设备"
          disabled={searchStatus}
          onClick={() => casting.startSearchDevices()}
        >
          <Icon name="renew" />
        </button>
        {searchStatus && <p role="status">正在搜索投屏设备</p>}
        <button
          type="button"
          className={styles.round}
          aria-label="关闭"
          onClick={() => casting.closeTvDevices()}
        >
          <Icon name="close" />
        </button>
      </header>
      <div className={styles.list}>
        {casting.devices.map((device, index) => (
          <CusIconBtn
            key={index}
            className={styles.device}
            icon={Res.alivc_screen_cast}
            iconSize={36}
            text={device.name}
            onTap={() => casting.onConnectDevice(device)}
          />
        ))}
      </div>
    </div>
  )
}

/**
 * A code that is absent counts as -1 and reads as still connecting. Code 0 means playing and names
 * the device, with empty quotes if it has no name; anything else, such as 5, is shown as a failure
 * with that number.
 */
function _stateText({ connectCode = -1, deviceInfo }: TvDevicesModelNoti): string {
  if (connectCode === 0) return `正在“${deviceInfo?.name ?? ''}”上播放`
  return connectCode === -1 ? '正在连接投屏设备...' : `投屏设备连接失败，错误码：${connectCode}`
}

/** Covers the player while a TV is connected. */
export function CastingPanel({ casting }: Props) {
  // `connectStatus` decides whether the panel is there and the code only chooses its text, so the
  // panel can be up while it still says connecting. Ending the cast stays possible when `mayCast`
  // is false.
  const tv = useProvider(TvDevicesModelNoti)
  if (!tv.connectStatus) return null
  return (
    <div className={styles.panel}>
      <p role="status">{_stateText(tv)}</p>
      <div>
        {casting.mayCast && (
          <button type="button" onClick={() => casting.showTvDevices()}>
            换设备
          </button>
        )}
        <button type="button" onClick={() => casting.onDisconnectDevice()}>
          结束
        </button>
      </div>
    </div>
  )
}
