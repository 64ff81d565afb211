import { showDialogOnce } from '@/components/dialog/show_sheet_once'
import type { Json } from '@/platform/model'
import { screen } from '@/platform/screen'

/** The card with which the rights to score and to stream a match are passed on. */
export const CusAuthSetQrCodeDialog = screen(() => import('./cus_auth_set_qr_code_body'), {
  async show(shareUrl: string, data: Json = {}): Promise<void> {
    await showDialogOnce(CusAuthSetQrCodeDialog, { shareUrl, data })
  },
})
