import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import type { PhotoOptions } from './cus_photo_state'

/** The full-screen photo viewer. */
export const CusPhotoWidget = screen(() => import('./cus_photo_body'), {
  /** The addresses of a `PhotoViewEvent` are appended to `urls` itself. */
  startMyself: (urls: (string | undefined)[], index = 0, options?: PhotoOptions): Promise<unknown> =>
    showPage(<CusPhotoWidget urls={urls} index={index} {...options} />),
})
