import { createElement } from 'react'
import type { Json } from '@/platform/model'
import { showDialog } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
import { screen } from '@/platform/screen'

/** The card with which the rights to score and to stream a match are passed on. */
export const CusAuthSetQrCodeDialog = screen(() => import('./cus_auth_set_qr_code_body'), {
  async show(shareUrl: string, data: Json = {}): Promise<void> {
    await oneAtATime(CusAuthSetQrCodeDialog, async () => {
      await CusAuthSetQrCodeDialog.preload()
      await showDialog(createElement(CusAuthSetQrCodeDialog, { shareUrl, data }))
    })
  },
})
