/*
 * Opens the page a tapped item leads to. `jumpTo` takes the item's web address first, unless told
 * otherwise, and else chooses by the action code `act`. Codes without a case of their own end in
 * `jumpToH5`, which tells full web addresses from paths and does nothing without either.
 * Competition, match and team pages need a whole-number ID and stay closed without one.
 */
import type { DisDataModel } from '@/models/content/dis_data_model'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { ContentDetailView } from '@/pages/content/content_detail_view'
import { MatDetailView } from '@/pages/match/mat_details_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { CollectReplayData } from '@/routes/entity/match_routers'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'
import { WEB_APP, WebviewUtil, WHITE_BAR } from '@/utils/web/webview_util'

const POINTS_SHOP = `${WEB_APP}/pagesWallet/IntegralShop/index`
const ACTS_WITHOUT_TARGET = [1003, 1004, 1010, 1018, 1019, 1020]

interface JumpOptions {
  /** Told what the content page is closed with. */
  detailPopCallBack?: (result: unknown) => void
  /** False lets the action code go before the item's web address. */
  isCheckH5First?: boolean
}

/** Where a tapped banner, activity card or item of a special leads. */
export class LoopPushTool {
  static jumpTo(item: DisDataModel, { detailPopCallBack, isCheckH5First = true }: JumpOptions = {}): void {
    const { act = 0, h5Url, contentID = '', sportType, title, match } = item
    // The pattern is needed because `Number('')` is 0, which would pass for a real ID. ' 42 '
    // gives 42, while '' and '12a' give undefined.
    const id = /^[+-]?\d+$/.test(contentID.trim()) ? Number(contentID) : undefined
    // Undefined matches no case and so falls to `default`. An item with `act` 1002 and an `h5Url`
    // opens the address, but with `isCheckH5First` false it opens the competition.
    switch (isCheckH5First && h5Url ? undefined : act) {
      case 33:
      case 40:
      case 1011:
      case 1012:
        // Content pages get `contentID` as the text it is, so it needn't be a number here.
        void ContentDetailView.launch(item.pubTime, contentID, { user: item.user }).then(detailPopCallBack)
        break
      case 1002:
      case 1021: {
        const args = CompPageRouter.of({ sportType, competitionID: id, competitionName: title })
        if (id !== undefined) CompDetailsView2.startMyself(args)
        break
      }
      case 1007:
        if (id !== undefined) void MatDetailView.startMyselfById({ sportType, matchID: id })
        break
      case 1009: {
        const args = TeamDetailsPageRouter.of({
          sportType,
          teamID: id,
          teamName: title,
          teamLogo: item.iconUrl,
        })
        if (id !== undefined) G.pushNamed('/teamDetailsV2', args)
        break
      }
      case 1014:
      case 1022:
        void ShortVideoView.startMyselfCallback([item])
        break
      case 1017: {
        // The page lists the videos of the item's match, so it needs one.
        const args = CollectReplayData.of({
          isMatch: true,
          sportType: match?.sportType,
          id: match?.matchID,
          item,
        })
        if (match?.matchID) G.pushNamed('/collectRelay', args)
        break
      }
      default:
        // When the action code goes first, the listed codes open nothing even if the item has an
        // address: 1003 stops here, while an unlisted code such as 5 still tries `h5Url`.
        if (isCheckH5First || !ACTS_WITHOUT_TARGET.includes(act)) LoopPushTool.jumpToH5(item, h5Url)
    }
  }

  /** `address` is a web address, or a path of the service's own pages. */
  static jumpToH5(item: DisDataModel, address: string | undefined): void {
    if (!address) return
    // A bar without a title gets a blank, which keeps it apart from undefined, the value for an
    // item that shows no title bar.
    const title = item.showTitleBar ? (item.title ?? ' ') : undefined
    if (StringTool.isHttpUrl(address)) {
      void G.openAdvertLink(address, { type: 1, title })
      return
    }
    const colours = item.h5Url?.includes(POINTS_SHOP) ? WHITE_BAR : ''
    const url = WebviewUtil.getUrl(address).replaceAll('appBarH', 'noAppBarH') + colours
    void CusWebView.launch(
      WebviewPageRouter.of({ url, title, showShare: true, showSave: false, statusBarBrightness: 'light' }),
    )
  }
}
