import { CusAuthSetQrCodeDialog } from '@/components/poster/cus_auth_set_qr_code_dialog'
import { CusQrCodeWidget } from '@/components/poster/cus_qr_code_widget'
import { type Fields, type Json, looseInt, looseText, Model, map } from '@/platform/model'
import { showPage } from '@/platform/navigator'

const QrCodeType = { team: 0, match: 1, competition: 2, liveRoom: 3, accessCode: 4 }

/** A web page's request for a share poster. */
export class WebViewQrCodeModel extends Model {
  qrcodeType?: number
  shareUrl?: string
  /** What the poster of that type shows. */
  data?: Json

  static fields: Fields<WebViewQrCodeModel> = { qrcodeType: looseInt, shareUrl: looseText, data: map }
}

export class WebViewTool {
  /** The types have no posters of their own yet, so the frame shows the plain code of the link. */
  static shareToQrCode({ qrcodeType, shareUrl = '', data }: WebViewQrCodeModel): void {
    if (qrcodeType === QrCodeType.accessCode) {
      void CusAuthSetQrCodeDialog.show(shareUrl, data)
      return
    }
    const isCard = qrcodeType === QrCodeType.liveRoom
    void showPage(
      <CusQrCodeWidget
        shareUrl={shareUrl}
        scrollable={qrcodeType === QrCodeType.match}
        longPressSave={!isCard}
        showMoreButton={!isCard}
      />,
    )
  }
}
