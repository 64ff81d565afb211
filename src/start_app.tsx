/*
 * Brings the app from an empty `#app` element to its first page. Window-wide helpers are installed
 * first, then the host, notifications and stored configuration are awaited one after another, and
 * only then is a route pushed and rendered. Work that the first page needn't wait for, such as the
 * socket and analytics, is started without awaiting it. An error in an awaited step ends in a
 * failure page that offers a reload.
 */
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { CacheUserTool } from './cache/cache_user_tool'
import { StartUpAppCached } from './cache/start_up_app_cached'
import { settings } from './common/settings'
import { scrollByMouse } from './components/gestures/scroll_by_mouse'
import { MyApp } from './my_app'
import { comeback } from './platform/comeback'
import { endCompositionOnTap } from './platform/end_composition'
import { FailureView } from './platform/failure_view'
import { Platform } from './platform/host'
import { forgetFailedPreloads } from './platform/lost_code'
import { type Route, rootNavigator } from './platform/navigator'
import { startHost } from './platform/start_host'
import { Analytics } from './platform/system'
import { watchFingers } from './platform/unasked'
import { RequestURLCached } from './request/request_url_cached'
import { CusRouteObserver } from './routes/cus_route_observer'
import { formCloser } from './routes/form_closer'
import { generateRoute } from './routes/routers_config'
import { NativeSocketTool } from './service/native_socket_tool'
import { G } from './utils/g'
import { NotificationHelper } from './utils/host/local_noti/local_noti'
import { NetStateTool } from './utils/host/net_state_tool'
import { OrientationTool } from './utils/host/orientation_tool'
import { StyleUtil } from './utils/look/style_util'

async function _loadConfiguration(): Promise<void> {
  await NetStateTool.initCurrentNetworkState()
  if (Platform.isIOS) await G.setIOSDeviseInfo()
  RequestURLCached.init()
  CacheUserTool.init()
  StartUpAppCached.init()
  G.setCityID()
  G.setCustomSportType()
  G.resolveLocale(navigator.language)
}

async function _startAnalytics(): Promise<void> {
  // Without consent nothing is started, and this run doesn't ask again.
  if (!G.hasConsent()) return
  if (Platform.isAndroid) await G.androidAppInfoArrived
  await Analytics.start({ ...settings.analyticsKeys, channel: G.androidChannel })
}

/** Without them no payment is followed, and no lost socket replaced. */
function _startChores(): void {
  // Called when the chunk can't be loaded. The listener removes itself before the next attempt, so
  // each failure leaves at most one waiting.
  const tryAgainLater = () => {
    const stop = comeback.addListener(() => {
      stop()
      _startChores()
    })
  }
  import('./service/start_up_chores').then(({ runStartChores }) => runStartChores(), tryAgainLater)
}

/** Prepares the services, in the order they need each other, and shows the first route. */
export async function startApp(firstRoute: () => Route | Promise<Route>): Promise<void> {
  const app = document.getElementById('app')
  // Created outside the `try`, because the failure page in the `catch` is rendered into the same
  // root.
  const root = createRoot(app as HTMLElement)
  scrollByMouse(app, ['left'])
  endCompositionOnTap()
  watchFingers()
  StyleUtil.followWindow()
  forgetFailedPreloads()
  try {
    await startHost(G.goBack)
    await NotificationHelper.instance.initialize()
    void OrientationTool.setPreferredOrientations(false)
    await _loadConfiguration()
    // Turns a callback into something to await: start-up goes on when `onReady` is called, and a
    // rejection of `configPlatform` lands in the `catch` below.
    await new Promise<void>((onReady, onError) => G.configPlatform(onReady).catch(onError))

    void NativeSocketTool.initSocket()
    void _startAnalytics()

    // The generator and observers must be in place before the first push, or that route would go
    // unobserved.
    rootNavigator.onGenerateRoute = generateRoute
    rootNavigator.observers.add(G.routeObserver).add(new CusRouteObserver()).add(formCloser)
    // biome-ignore lint/plugin/late: the first page
    void rootNavigator.push(await firstRoute())
    // At once, before the code that the services are fetching runs.
    flushSync(() => root.render(<MyApp />))
    _startChores()
  } catch (error) {
    console.error(error)
    root.render(<FailureView message="启动失败，请重试" onRetry={() => location.reload()} />)
  }
}
