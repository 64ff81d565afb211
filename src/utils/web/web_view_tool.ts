/*
 * Turns a web page's poster request into the screen that shows it. `shareToQrCode` sends access
 * codes and matches to screens of their own, and `_cardOf` shapes the other types into a card for
 * `openShareCard`.
 */
import { CusAuthSetQrCodeDialog } from '@/components/poster/cus_auth_set_qr_code_dialog'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { TeamModel } from '@/models/team/team_model'
import { MatShareQr } from '@/pages/match_poster/mat_share_qr_view'
import { openShareCard, type ShareCard } from '@/pages/share_cards/open_share_card'
import { type Fields, type Json, looseInt, looseText, Model, map } from '@/platform/model'

const QrCodeType = { team: 0, match: 1, competition: 2, liveRoom: 3, accessCode: 4 }

/** A web page's request for a share poster. */
export class WebViewQrCodeModel extends Model {
  qrcodeType?: number
  shareUrl?: string
  /** What the poster of that type shows. */
  data?: Json

  static fields: Fields<WebViewQrCodeModel> = { qrcodeType: looseInt, shareUrl: looseText, data: map }
}

/**
 * Match and access code never get here, since `shareToQrCode` takes them first. A missing or
 * unknown type still gives a poster: 2 makes a competition card, while 7 or undefined makes a
 * plain link card that ignores `data`.
 */
function _cardOf(qrcodeType: number | undefined, shareUrl: string, data: Json): ShareCard {
  switch (qrcodeType) {
    case QrCodeType.team: {
      const { teamLogo, teamName, sportType } = TeamModel.fromJson(data)
      return { kind: 'team', shareUrl, teamLogo, teamName, sportType }
    }
    case QrCodeType.competition:
      return { kind: 'competition', shareUrl, competition: CompDetailsModel.fromJson(data) }
    case QrCodeType.liveRoom:
      return { kind: 'room', shareUrl, room: LiRoomDetailDataModel.fromJson(data), showLiveTime: false }
    default:
      return { kind: 'link', shareUrl }
  }
}

export class WebViewTool {
  /**
   * The defaults replace only undefined, so a request without `data` hands the models an empty
   * object to read.
   */
  static shareToQrCode({ qrcodeType, shareUrl = '', data = {} }: WebViewQrCodeModel): void {
    if (qrcodeType === QrCodeType.accessCode) void CusAuthSetQrCodeDialog.show(shareUrl, data)
    else if (qrcodeType === QrCodeType.match)
      void MatShareQr.push({ shareUrl, detailModel: MatDetailModel.fromJson(data) })
    else openShareCard(_cardOf(qrcodeType, shareUrl, data))
  }
}
