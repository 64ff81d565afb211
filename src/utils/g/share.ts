import type { ShareMenuOptions } from '@/components/share/share_options'
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { toast } from './toasts'

/** `closeCallback` hears "autoClose" when an entry was tapped, "default" when the sheet was dismissed. */
export function showShareMenu({
  closeCallback,
  ...options
}: ShareMenuOptions & { closeCallback?: (result: string) => void } = {}): void {
  if (options.imageUrl === 'null') options.imageUrl = undefined
  void whileHere(oneAtATime(showShareMenu, () => import('@/components/share/share_menu_view')))
    .then((view) => view?.showShareSheet(options))
    .catch(() => void toast('分享失败'))
    .then((result) => closeCallback?.(result ?? 'default'))
}
