/*
 * Draws the camera page in one of three forms: the photo that waits for a decision, the live
 * camera, or a waiting text. The footer follows the same path value, offering retake and accept
 * for a photo and the shutter otherwise. The buttons call ImgPickTakePhotoState, which changes
 * path or controller and asks for a redraw.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { CameraPreview } from '@/platform/camera_preview'
import { useViewState } from '@/platform/view_state'
import styles from './camera.module.css'
import { ImgPickTakePhotoState } from './img_pick_take_photo_state'

export default function ImgPickTakePhotoBody() {
  const state = useViewState(ImgPickTakePhotoState, {})
  const { controller, path } = state
  // Falsy without a controller and while one is still opening, and also after a failed opening,
  // which clears the controller. The waiting text then shows and the shutter is disabled.
  const isLive = controller?.isInitialized
  // The photo is tested first because the controller stays open behind it, so a retake returns
  // straight to the live picture.
  return (
    <div className={styles.page}>
      {path ? (
        <CusImgCacheView
          className={styles.picture}
          url={path}
          alt="照片"
          fit="contain"
          isLocalFile
          isPlaceholder={false}
        />
      ) : isLive ? (
        <CameraPreview className={styles.picture} controller={controller} />
      ) : (
        <p className={styles.waiting}>相机加载中...</p>
      )}
      <AppNavBar
        bgColor="transparent"
        titleColor="#fff"
        brightness="dark"
        actions={
          <button
            type="button"
            className={styles.switch}
            aria-label="切换摄像头"
            onClick={() => state.switchCamera()}
          >
            <Icon name="cameraSwitch" />
          </button>
        }
      />
      <footer className={styles.bottom}>
        {path ? (
          <>
            <button type="button" className={styles.choice} onClick={() => state.retake()}>
              重新拍摄
            </button>
            <button type="button" className={styles.choice} onClick={() => state.accept()}>
              完成
            </button>
          </>
        ) : (
          <button
            type="button"
            className={styles.shutter}
            aria-label="拍摄"
            disabled={!isLive}
            onClick={() => state.takePicture()}
          >
            <Icon name="photoCamera" />
          </button>
        )}
      </footer>
    </div>
  )
}
