/*
 * Answers the app's iOS calls, leaving the work to the same helpers as the Android methods but in
 * other shapes. One `ws` method covers the whole socket, and most results return through `report`
 * under a callback name of their own. `setAPIRootUrl` must come first, as the service's requests
 * are resolved against the URL it stores; the app's version is reported in reply, not returned.
 */
import { checkFace, type RealNameStep, readCard, signInWithApple } from './accounts'
import { APP } from './app_info'
import { HostSocket } from './host_socket'
import type { LocalService } from './local_service'
import { cannotUpdate, closeScreen, type Methods, nothingToDo, type Report, unsupported } from './methods'
import { lockOrientation } from './screen_methods'
import { share } from './sharing'

export function iosMethods(report: Report, service: LocalService): Methods {
  const socket = new HostSocket({
    onFrame: (msg) => report('wsCallback', JSON.stringify({ type: 4, msg })),
    // The close code is dropped here; the app only gets the reason as `msg`.
    onLost: (_, msg) => report('wsCallback', JSON.stringify({ type: 2, msg })),
  })

  return {
    setAPIRootUrl({ baseUrl }: { baseUrl: string }) {
      service.baseUrl = baseUrl
      const { version, versionInt, id } = APP
      // `versionInt` goes out as text, so version 1.2.3 is sent as '10203'.
      report(
        'setAppVersion',
        JSON.stringify({ version, versionInt: `${versionInt}`, startPlaying: 1, bundleId: id }),
      )
    },
    loginStatusChange: nothingToDo,
    upadteAgreementStatus: nothingToDo,
    popVC: closeScreen,

    ws({ type, msg }: { type: number; msg: string }) {
      // `msg` is the URL for type 0 and is ignored for type 1. Any other type sends it as a frame,
      // which throws while the socket is not open.
      if (type === 0) socket.open(msg)
      else if (type === 1) socket.close()
      else socket.send(msg)
    },

    oneKeyLogin: (args: { accelerate: boolean }) => service.oneKeyLogin(args),
    startAppleIdLogin() {
      void signInWithApple(service).then((result) => report('appleIdLogin', JSON.stringify(result)))
    },
    realNameAuthentication(step: RealNameStep) {
      if (step.type === 0) {
        // The answer is the bare text '1' or '0', not JSON.
        void checkFace(service, step).then(({ success }) =>
          report('realNameAuthenticationCallback', success ? '1' : '0'),
        )
      } else {
        // If no card was read, nothing is reported at all.
        void readCard().then(
          (card) =>
            card && report('cameraGetSignAndFaceId', JSON.stringify({ name: card.name, idNum: card.idCard })),
        )
      }
    },
    orientation: ({ isLandscape }: { isLandscape: boolean }) =>
      lockOrientation(isLandscape ? 'landscape' : 'portrait'),
    async systemShare({ title, url, imgPath }: { title?: string; url?: string; imgPath?: string }) {
      await share({ title, text: url, imagePath: imgPath })
    },

    wechatCustomerService: unsupported,
    wx_miniprogram: unsupported,
    webViewGoBack: unsupported,
    webViewCanGoBack: unsupported,
    updateApp: cannotUpdate,
  }
}
