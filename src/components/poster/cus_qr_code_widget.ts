import { screen } from '@/platform/screen'

/** The page that shows, saves and shares a poster. A poster's page draws it as its whole body. */
export const CusQrCodeWidget = screen(() => import('./cus_qr_code_body'))
