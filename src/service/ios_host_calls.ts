/*
 * Builds the handler that takes calls from the iOS host and passes them to the parts of the app
 * concerned. Arguments are decoded and checked here, and most calls then run through the shared
 * handler made by hostCallHandler. The ID card call goes around it, straight to its own function.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OnNavigationDelegateEBModel } from '@/models/config/on_navigation_delegate_eb_model'
import { RealNameAuthView } from '@/pages/account/real_name_auth_view'
import { RegisterLoginView } from '@/pages/login/register_login_view'
import type { CallHandler } from '@/platform/host'
import { rootNavigator } from '@/platform/navigator'
import { G } from '@/utils/g'
import { IOSTool } from '@/utils/host/ios_tool'
import { type Connectivity, NetStateTool } from '@/utils/host/net_state_tool'
import { decodeObject, hostCallHandler, linkCall, recordCall } from './host_calls'
import { NativeSocketTool } from './native_socket_tool'

const NET_STATES = new Map<unknown, Connectivity>([
  ['1', 'mobile'],
  ['2', 'wifi'],
])

function _setAppVersion(args: unknown): void {
  const { version, versionInt, startPlaying, bundleId: bundleID } = decodeObject(args)
  // Accepts 305 as well as '305', and both end up as the number 305. A missing version or one like
  // '3.1' throws before any app info is set.
  if (typeof version !== 'string' || !/^\d+$/.test(String(versionInt))) {
    throw new TypeError('malformed version report')
  }
  G.setIOSAppInfo({
    version,
    versionInt: Number(versionInt),
    bundleID: typeof bundleID === 'string' ? bundleID : undefined,
    isPub: startPlaying === 1,
  })
}

/** Of all malformed calls, the host is told of this one. */
function _onCardRead(args: unknown): void {
  const { name, idNum } = decodeObject(args)
  if (typeof name !== 'string' || typeof idNum !== 'string') throw new TypeError('malformed ID card')
  // Not awaited: a malformed card throws to the caller, while a later failure ends as a warning.
  RealNameAuthView.getFaceID(name, idNum).catch(console.warn)
}

export function iosCallHandler(onVersionReport: () => void): CallHandler {
  const handle = hostCallHandler({
    setAppVersion(args) {
      // Comes first because it throws on a malformed report, and then onVersionReport must not
      // run.
      _setAppVersion(args)
      onVersionReport()
    },
    onNetStateChange(state) {
      // The keys are strings, so a number 1 or an unlisted state counts as 'none'.
      NetStateTool.currentState = NET_STATES.get(state) ?? 'none'
    },
    wsCallback(args) {
      const { type, msg } = decodeObject(args)
      if (type === 2 || type === 3) NativeSocketTool.reloadSocket()
      else if (type === 4 && typeof msg === 'string') NativeSocketTool.receiveSocketMsg(msg)
    },
    async checkUserClause() {
      // The first page would cover the question.
      while (!G.hasConsent() && !rootNavigator.top) await G.sleep(100)
      const tell = (agreed: boolean) => void IOSTool.upadteAgreementStatus(0, agreed)
      // Reports the present answer at once, and true later if the user consents.
      tell(G.tryCheckUserClause({ consentCallback: () => tell(true) }))
    },
    updateUserInfo: () => CacheUserTool.reloadUserInfo(),
    displayDataSync: recordCall('displayDataSync'),
    imgPickerCallBack: recordCall('mediaChoosed'),
    appleIdLogin: (args) => RegisterLoginView.appleIDLogin(decodeObject(args)),
    realNameAuthenticationCallback: (outcome) => RealNameAuthView.onFaceChecked(outcome === '1', '认证失败'),
    webViewCallApp: linkCall,
    webViewOnNavigationDelegate: (args) =>
      G.eventBus.fire(OnNavigationDelegateEBModel.fromJson(decodeObject(args))),
  })
  return (method, args) => (method === 'cameraGetSignAndFaceId' ? _onCardRead(args) : handle(method, args))
}
