import { loadingOverlay } from '@/platform/overlay'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { WebViewContainerState } from './view/web_view_container_state'

const INTRO_PAGE = '/pages/IntroPage/IntroPage'
const APPLICATION_PAGE = '/pages/CompetitionApplication/CompetitionApplication'

export interface CusWebProps {
  args?: WebviewPageRouter
  /** Inside another screen, which keeps Back, the status bar and the loading overlay to itself. */
  embedded?: boolean
  /** True shows the loading overlay for an embedded page too. */
  overlay?: boolean
}

export class CusWebViewState extends BasicUmengState<CusWebProps> {
  title = this.props.args?.title
  statusStyle = this.props.args?.statusBarBrightness ?? 'light'
  finishedUrl?: string
  private _endOverlay?: () => void

  readonly container = this.part(
    new WebViewContainerState({
      url: this.url,
      onTitleChanged: (title) =>
        this.setState(() => {
          if (this.props.args?.title) this.title = title
        }),
      onStatusStyleChanged: (code) =>
        this.setState(() => {
          this.statusStyle = code === '1' ? 'light' : 'dark'
        }),
      onPageFinished: (url) =>
        this.setState(() => {
          this.finishedUrl = url
        }),
      onLoadEnd: () => this._endOverlay?.(),
    }),
  )

  getName(): string {
    return 'CusWebView'
  }

  get url(): string {
    return this.props.args?.url ?? ''
  }

  /** A page without a title draws its own bar. One that can't be relied on to do so gets the app's. */
  get hasBar(): boolean {
    const { foreignHost, isSilent } = this.container
    return Boolean(this.props.args?.title || foreignHost || (isSilent && !this.props.embedded))
  }

  get showsKefu(): boolean {
    return this.url.includes(INTRO_PAGE) || this._isApplication
  }

  get showsBaoxian(): boolean {
    return this._isApplication && Boolean(G.insuranceUrl)
  }

  private get _isApplication(): boolean {
    return [this.url, this.finishedUrl].some((url) => url?.includes(APPLICATION_PAGE))
  }

  override initState(): void {
    if (this.props.overlay ?? !this.props.embedded)
      this._endOverlay = this.own(loadingOverlay.show(this.route))
  }

  override didUpdateProps(): void {
    const { container } = this
    const old = container.props
    container.props = { ...old, url: this.url }
    container.didUpdateProps(old)
  }

  /** A page answers 1 when it deals with Back itself. */
  override async onWillPop(): Promise<boolean> {
    if (this.props.embedded || this.container.isLoading) return true
    return (await this.container.jsBack()) !== '1'
  }
}
