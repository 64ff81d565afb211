import type { ShareMenuOptions } from '@/components/share/share_options'
import { toast } from './toasts'

/** `closeCallback` hears "autoClose" when an entry was tapped, "default" when the sheet was dismissed. */
export function showShareMenu({
  closeCallback,
  ...options
}: ShareMenuOptions & { closeCallback?: (result: string) => void } = {}): void {
  if (options.imageUrl === 'null') options.imageUrl = undefined
  void import('@/components/share/share_menu_view')
    .then(({ showShareSheet }) => showShareSheet(options))
    .catch(() => toast('分享失败'))
    .then((result) => closeCallback?.(result ?? 'default'))
}
