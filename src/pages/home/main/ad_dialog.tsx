/*
 * Shows the advert popup and opens its link. `show` picks the advert, fetches its picture to a
 * file, waits, and then hands the dialog to showUnasked; without an advert or a picture it ends
 * early. A tap closes the popup and passes the link on, which opens as a competition page, in the
 * system browser or in the app's web view.
 */
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { CompDetailsView2 } from '@/pages/competition/comp_details_view'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { showDialog } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { showUnasked } from '@/platform/unasked'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { AdvertManager } from '@/utils/stats/advert_manager'
import { WebviewUtil } from '@/utils/web/webview_util'
import styles from './ad_dialog.module.css'

const POPUP_PLACE = 20
const DELAY_MS = 5000
const COMPETITION_PAGE = '#/pagesComp/CompetitionDetails/index'

let _hasTried = false

/** The advert that pops up once in a run. */
export const AdDialog = {
  async show(): Promise<void> {
    if (_hasTried) return
    // Set before the first await, so a second call during the download or the delay returns at
    // once. A try that fails isn't repeated either.
    _hasTried = true
    const advert = AdvertManager.getModelByType(POPUP_PLACE)
    const path = await AdDialog.downloadAdImg(advert?.imgURL)
    if (!advert || !path) return
    // The wait of five seconds starts only when the picture is on file, so a slow download adds to
    // it.
    await G.sleep(DELAY_MS)
    showUnasked(() => showDialog(<Popup advert={advert} path={path} />))
  },

  /** The picture's file; nothing when it can't be had. */
  async downloadAdImg(url: string | undefined): Promise<string | undefined> {
    return url && FileTool.fetchOnce(url, FileTool.adImageCachePath).catch(() => undefined)
  },
}

/** A competition's link that doesn't name one opens as a web page. */
export function openPopupLink(link: string): void {
  // Only plain digits count: '12' gives 12, while '12a' or a missing parameter gives undefined.
  const [competitionID, sportType] = ['competitionID', 'sportType'].map((name) => {
    const value = WebviewUtil.getParamValue(link, name) ?? ''
    return /^\d+$/.test(value) ? Number(value) : undefined
  })
  // Compared with undefined because 0 is a number that passes. This test comes first, so a
  // complete competition link never reaches the browser check.
  if (link.includes(COMPETITION_PAGE) && competitionID !== undefined && sportType !== undefined) {
    CompDetailsView2.startMyself(CompPageRouter.of({ sportType, competitionID }))
  } else if (G.checkIsOpenWithSysBrowser(link)) {
    void G.launchWebView(link)
  } else {
    void CusWebView.launch(
      WebviewPageRouter.of({
        url: link,
        title: '',
        showShare: false,
        showSave: true,
        statusBarBrightness: 'dark',
      }),
    )
  }
}

function Popup({ advert, path }: { advert: LiPlayerAdvert; path: string }) {
  const close = useClose()
  const follow = () => {
    // Without a link a tap does nothing: the popup stays open and no click is reported.
    if (!advert.jumpLink) return
    close()
    openPopupLink(advert.jumpLink)
    AdvertManager.reportClick(advert)
  }
  return (
    <div className={styles.popup}>
      <button type="button" aria-label="广告" onClick={follow}>
        <CusImgCacheView url={path} w={540} h={694} fit="cover" borderRadius={10} isPlaceholder={false} />
      </button>
      <button type="button" className={styles.close} onClick={() => close()}>
        <img src={Res.png('home_ad_close')} alt="关闭" />
      </button>
    </div>
  )
}
