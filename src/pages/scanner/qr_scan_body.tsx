/*
 * Lays out the scanner page: the camera picture at the back, the frame with its message, a
 * transparent title bar and two buttons. All behaviour is in QRScanViewState; the page reads its
 * fields and passes taps on.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { Icon } from '@/components/pictures/icons'
import { CameraPreview } from '@/platform/camera_preview'
import { cx } from '@/platform/class_names'
import { useViewState } from '@/platform/view_state'
import styles from './qr_scan_body.module.css'
import { QRScanViewState } from './qr_scan_state'

export default function QRScanView(props: object) {
  const state = useViewState(QRScanViewState, props)
  const torchLook = state.isTorchOn ? styles.torchOn : styles.torchOff
  // The preview is there just while the state holds a controller, which it gives up when another
  // page opens on top. The album button does not depend on the camera, so the message shown
  // without one can point to it.
  return (
    <div className={styles.page}>
      {state.camera && <CameraPreview controller={state.camera} fit="cover" className={styles.camera} />}
      <div className={styles.cutOut}>{state.hasNoCamera && '无法使用相机，请从相册选择二维码'}</div>
      <AppNavBar title="扫一扫" bgColor="transparent" titleColor="#fff" brightness="dark" />
      <footer>
        <CusIconBtn
          arrange="vertical"
          text="相册"
          icon={<Icon name="pictures" className={styles.icon} />}
          onTap={() => state.scanAlbum()}
        />
        <CusIconBtn
          arrange="vertical"
          text="灯光"
          icon={<Icon name="flash" className={cx(styles.icon, torchLook)} />}
          onTap={() => state.toggleTorch()}
        />
      </footer>
    </div>
  )
}
