import type { ShareMenuOptions } from '@/components/share/share_options'
import { toast } from './toasts'

let _isLoading = false

/** `closeCallback` hears "autoClose" when an entry was tapped, "default" when the sheet was dismissed. */
export function showShareMenu({
  closeCallback,
  ...options
}: ShareMenuOptions & { closeCallback?: (result: string) => void } = {}): void {
  // The second of two quick taps, while the sheet's code is still on its way.
  if (_isLoading) return
  _isLoading = true
  if (options.imageUrl === 'null') options.imageUrl = undefined
  void import('@/components/share/share_menu_view')
    .finally(() => {
      _isLoading = false
    })
    .then(({ showShareSheet }) => showShareSheet(options))
    .catch(() => toast('分享失败'))
    .then((result) => closeCallback?.(result ?? 'default'))
}
