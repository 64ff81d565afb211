import { APP } from './app_info'
import { HostSocket } from './host_socket'
import { LocalService } from './local_service'
import { closeScreen, type Methods, nothingToDo, type Report, unsupported } from './methods'
import { share } from './sharing'
import { lockOrientation } from './system_methods'

export function iosMethods(report: Report): Methods {
  const service = new LocalService()
  const socket = new HostSocket({
    onFrame: (msg) => report('wsCallback', JSON.stringify({ type: 4, msg })),
    onLost: (_, msg) => report('wsCallback', JSON.stringify({ type: 2, msg })),
  })

  return {
    setAPIRootUrl({ baseUrl }: { baseUrl: string }) {
      service.baseUrl = baseUrl
      const { version, versionInt, id } = APP
      report(
        'setAppVersion',
        JSON.stringify({ version, versionInt: `${versionInt}`, startPlaying: 1, bundleId: id }),
      )
    },
    loginStatusChange: nothingToDo,
    upadteAgreementStatus: nothingToDo,
    popVC: closeScreen,

    ws({ type, msg }: { type: number; msg: string }) {
      if (type === 0) socket.open(msg)
      else if (type === 1) socket.close()
      else socket.send(msg)
    },

    oneKeyLogin: (args: { accelerate: boolean }) => service.oneKeyLogin(args),
    orientation: ({ isLandscape }: { isLandscape: boolean }) =>
      lockOrientation(isLandscape ? 'landscape' : 'portrait'),
    async systemShare({ title, url, imgPath }: { title?: string; url?: string; imgPath?: string }) {
      await share({ title, text: url, imagePath: imgPath })
    },

    wechatCustomerService: unsupported,
    wx_miniprogram: unsupported,
    realNameAuthentication: unsupported,
    webViewGoBack: unsupported,
    webViewCanGoBack: unsupported,
    updateApp: unsupported,
  }
}
