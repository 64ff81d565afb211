import { APP } from './app_info'
import { HostSocket } from './host_socket'
import { LocalService, type Order } from './local_service'
import { closeScreen, type Methods, nothingToDo, type Report, unsupported } from './methods'
import { download, heicToJpg, readAsFile, share } from './sharing'

export function androidMethods(report: Report): Methods {
  const service = new LocalService()
  const socket = new HostSocket({
    onFrame: (message) => report('websocket', JSON.stringify({ type: 1, message })),
    onLost: (code, reason) => report('websocket', JSON.stringify({ type: 2, code, reason, remote: true })),
  })

  return {
    initNative({ baseUrl }: { baseUrl: string }) {
      service.baseUrl = baseUrl
      return { verName: APP.version, verCode: APP.versionInt, channel: 'browser', packageName: APP.id }
    },
    initSDK: nothingToDo,
    loginStatus: nothingToDo,
    finish: closeScreen,

    ws_init: (url: string) => socket.open(url),
    ws_send: (frame: string) => socket.send(frame),
    ws_release: () => socket.close(),

    oneKeyLogin: (args: { accelerate: boolean }) => service.oneKeyLogin(args),
    pay(order: Order) {
      void service.pay(order).then((result) => report('payResult', JSON.stringify(result)))
    },

    saveImageToGallery({ imageBytes, name }: { imageBytes: Uint8Array<ArrayBuffer>; name?: string }) {
      download(new Blob([imageBytes]), name ?? 'korvel.png')
      return { isSuccess: true }
    },
    async saveFileToGallery({ file, name }: { file: string; name?: string }) {
      const data = await readAsFile(file)
      download(data, name ?? data.name)
      return { isSuccess: true, filePath: file }
    },
    heic_to_jpg: heicToJpg,
    async system_share({ title, url, img }: { title?: string; url?: string; img?: string }) {
      await share({ title, text: url, imagePath: img })
    },

    wx_servicechat: () => false,
    wx_miniprogram: () => false,
    uri_to_path: unsupported,
    dir: unsupported,
    rz_ocrface: unsupported,
    installUpdate: unsupported,
  }
}
