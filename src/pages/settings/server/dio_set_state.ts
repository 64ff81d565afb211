/*
 * Holds the form of the server page and stores it. `select` and `edit` change only this object.
 * `save` writes the proxy, builds the config of the chosen server and, once that is stored, drops
 * the cached user and app bars; the toast asks for a restart.
 */
import { AppBarCacheTool } from '@/cache/app_bar_cache_tool'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { preferences } from '@/platform/preferences'
import { ViewState } from '@/platform/view_state'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'

const PROXY_KEY = 'proxyAddress'
const PART = '(?:25[0-5]|2[0-4]\\d|1\\d\\d|[1-9]\\d?)'
const HOST_AND_PORT = new RegExp(`(?:(?:${PART}|0)\\.){3}${PART}:\\d{2,5}`)

export class DioSetState extends ViewState {
  /**
   * Values other than 0, a missing one included, count as the test server.
   */
  isTest = RequestURLCached.apiConfig.isTest !== 0
  /**
   * Has to stay below `isTest`: fields are initialised in order, and `_ownWebHost` reads it.
   */
  readonly fields = { proxy: preferences.getString(PROXY_KEY) ?? '', webView: this._ownWebHost(), h5: '' }

  select(isTest: boolean): void {
    this.setState(() => {
      this.isTest = isTest
    })
  }

  edit(field: keyof DioSetState['fields'], text: string): void {
    this.setState(() => {
      this.fields[field] = text
    })
  }

  save(): void {
    const { proxy, webView } = this.fields
    // Stored before the web address is checked, so a wrong web address does not lose the proxy.
    preferences.setString(PROXY_KEY, proxy)
    const preset = RequestURLCached.builtInConfig(this.isTest)
    if (webView) preset.webViewUrl = `http://${webView}/`
    if (webView && !HOST_AND_PORT.test(webView)) G.toast('webView地址格式错误，请按【ip地址:端口号】格式填写')
    else if (!RequestURLCached.saveApiConfig(preset)) G.toast('切换失败')
    else {
      CacheUserTool.saveUser(undefined)
      RequestURLCached.isTestMode = this.isTest
      new AppBarCacheTool().removeAll().catch(console.warn)
      G.toast('切换成功，重启应用生效')
    }
  }

  private _ownWebHost(): string {
    const { webViewUrl = '' } = RequestURLCached.apiConfig
    if (webViewUrl === RequestURLCached.builtInConfig(this.isTest).webViewUrl) return ''
    return /http:\/\/(.*?)\//.exec(webViewUrl)?.[1] ?? ''
  }
}
