import { OnNavigationDelegateEBModel } from '@/models/config/on_navigation_delegate_eb_model'
import { Platform } from '@/platform/host'
import { rootNavigator, TRANSITION_MS } from '@/platform/navigator'
import { loadingOverlay } from '@/platform/overlay'
import { HostWebViews, type Rect } from '@/platform/system'
import { G } from '@/utils/g'
import { IOSTool, type NativeWebViewRouter } from '@/utils/host/ios_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isWebAddress } from './bridge/links'

const Navigation = { failed: 0, finished: 1, title: 2, pageIndex: 3 }
const LOAD_MS = 10_000

export class NativeWebViewState extends BasicUmengState<{ args?: NativeWebViewRouter }> {
  title = ''
  pageIndex = 1
  hasFailed = false
  /** Set by the view: where the host's view belongs. */
  measure?: () => Rect
  private _isLoading = true
  private _hasSlidIn = false
  private _endOverlay?: () => void

  getName(): string {
    return 'NativeWebView'
  }

  override async initState(): Promise<void> {
    const { args } = this.props
    if (!isWebAddress(args?.url)) return this._fail()
    this._endOverlay = this.own(loadingOverlay.show(this.route))
    this.own(G.eventBus.on(OnNavigationDelegateEBModel, (event) => this._onNavigation(event)))
    this.own(rootNavigator.addListener(() => this.place()))
    this.after(LOAD_MS, () => this._endLoading())
    this.after(TRANSITION_MS, () => {
      this._hasSlidIn = true
      this.place()
    })

    const viewType = Platform.isIOS ? 'com.hostui_to_native_ios_web_view' : 'co.korvel/webview'
    const headers = args.referer ? { Referer: args.referer } : undefined
    // Parsed first: the host's own parser could read another site out of it than the bar names.
    const viewID = await HostWebViews.create({ viewType, url: new URL(args.url).href, headers })
    if (viewID === undefined) return this._fail()
    args.viewID = viewID
    this.own(() => void HostWebViews.dispose(viewID))
    if (Platform.isAndroid) this._endLoading()
  }

  /** The host's view lies over all that the app draws, so it is hidden whenever that must be seen. */
  place(): void {
    const viewID = this.props.args?.viewID
    if (viewID === undefined || !this.mounted) return
    const isShown = this._hasSlidIn && !this._isLoading && !this.hasFailed && rootNavigator.top === this.route
    void HostWebViews.place(viewID, isShown ? this.measure?.() : undefined)
  }

  /** The bar's arrow. The Back key closes the page without asking. */
  async goBack(): Promise<void> {
    const { args } = this.props
    if (!args || !Platform.isIOS || !(await IOSTool.webViewCanGoBack(args))) return this.close()
    await IOSTool.webViewGoBack(args)
  }

  private _onNavigation({ viewID, type, title, pageIndex }: OnNavigationDelegateEBModel): void {
    if (viewID === undefined || viewID !== this.props.args?.viewID) return
    if (type === Navigation.failed) this._fail()
    this.setState(() => {
      if (type === Navigation.title && title) this.title = title
      if (type === Navigation.pageIndex) this.pageIndex = pageIndex ?? this.pageIndex
      if (type === Navigation.finished) this.hasFailed = false
    })
    if (type === Navigation.finished) this._endLoading()
  }

  private _fail(): void {
    if (!this.mounted) return
    G.toast('加载失败，请稍后重试')
    // A later failure, such as that of a link, leaves the page that has loaded in view.
    this.setState(() => {
      this.hasFailed ||= this._isLoading
    })
    this._endLoading()
  }

  private _endLoading(): void {
    this._isLoading = false
    this._endOverlay?.()
    this.place()
  }
}
