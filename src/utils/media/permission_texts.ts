/**
 * Wording shown around the camera and album permissions: two explanations and two messages for a
 * refusal.
 */
export const LIBRARY_EXPLANATION = {
  title: '相机、相册权限使用说明',
  text: '开启相机、相册权限后，Korvel才可以录制、读取你的的照片或视频',
}

export const CAMERA_EXPLANATION = {
  title: LIBRARY_EXPLANATION.title,
  text: `${LIBRARY_EXPLANATION.text}，并可能请求麦克风权限用于视频录制时的音频采集`,
}

export const LIBRARY_REFUSED =
  '相机和相册权限被禁用，这项功能需要这些权限，才能使用，如需使用该功能，请前往设置->隐私->相机和相册中授予Korvel该权限'

export const CAMERA_REFUSED = '未开启摄像头权限，请去应用管理进行权限设置'
