import { loadingOverlay, type ToastGravity, toastOverlay } from '@/platform/overlay'

let _hasRemindedMobileNet = false

export function toast(message: string | undefined, { gravity }: { gravity?: ToastGravity } = {}): void {
  toastOverlay.show(message ?? '', gravity)
}

/** For code outside any view; a view uses `run`. Answers the function that ends it. */
export function loadingShow(): () => void {
  return loadingOverlay.show()
}

export function showMobileNetRemind(options?: { gravity?: ToastGravity }): void {
  if (!_hasRemindedMobileNet) toast('非Wi-Fi环境播放，请注意流量消耗', options)
  _hasRemindedMobileNet = true
}
