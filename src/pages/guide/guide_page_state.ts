/*
 * Chooses the guide picture that suits the screen and keeps the index of the page on show. On
 * Android it also asks for consent at the start, unless that has been given or the channel needs
 * no question. Leaving the guide replaces its route with the home page.
 */
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { Platform } from '@/platform/host'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'

export const GUIDE_PAGES = [1, 2, 3, 4, 5]
/** How long the question of consent waits for the host to name its channel. */
const HOST_PATIENCE_MS = 1500

export function guidePicture(page: number, width: number, height: number): string {
  if (Platform.isAndroid) {
    // Goes by shape, not size: 2400 by 1080 is about 2.22 and takes the tall picture, 1920 by 1080
    // is about 1.78 and takes the other.
    return height / width > 1.9 ? Res.guidePageImgAndroid2400(page) : Res.guidePageImgAndroid1920(page)
  }
  // The keys must match width and height exactly; any other size falls back to the 1284 picture.
  const builders: Record<string, (name: number) => string> = {
    '375x667': Res.guidePageImgIOS4_7,
    '414x736': Res.guidePageImgIOS5_5,
    '1125x2436': Res.guidePageImgIOS1125,
    '1080x2340': Res.guidePageImgIOS1125,
    '828x1792': Res.guidePageImgIOS6_1,
    '1242x2688': Res.guidePageImgIOS6_1,
    '1170x2532': Res.guidePageImgIOS6_1,
  }
  return (builders[`${width}x${height}`] ?? Res.guidePageImgIOS1284)(page)
}

export class GuidePageViewState extends ViewState {
  index = 0

  get isLastPage(): boolean {
    return this.index === GUIDE_PAGES.length - 1
  }

  async initState() {
    // Stands before the early returns, so it happens on each platform and with consent too.
    RequestURLCached.markLaunched()
    if (!Platform.isAndroid || G.hasConsent()) return
    // The race ends after 1.5 seconds at the latest, so a silent host can't hold back the
    // question.
    await this.latest(Promise.race([G.androidAppInfoArrived, G.sleep(HOST_PATIENCE_MS)]))
    if (G.isAndroidChannelKVL()) return

    // The dialog's links to the terms come from the launch configuration.
    await this.latest(StartUpAppCached.load())
    // biome-ignore lint/plugin/late: nothing else can be opened before it
    await G.showUserClauseDialog({ rightOnTap: () => void new RequestTool().stat.addDeviceRecord() })
  }

  showPage(index: number) {
    // Scrolling reports the same page many times; only a change redraws.
    if (index === this.index) return
    this.setState(() => {
      this.index = index
    })
  }

  start() {
    void G.replaceRoute(this.route, '/homeCustomerView', false)
  }
}
