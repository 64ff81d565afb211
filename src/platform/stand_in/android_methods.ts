/*
 * Answers the app's Android calls by method name. Some results go straight back as return values
 * or promises, while payments, face checks and card readings are started without waiting and come
 * back later through `report`, as JSON text under an event name. The push socket uses the same way
 * back, with type 1 for a frame and type 2 for a loss. `initNative` has to come before any login,
 * payment or face check, because it gives the shared service its base URL.
 */
import { checkFace, type RealNameStep, readCard } from './accounts'
import { APP } from './app_info'
import { HostSocket } from './host_socket'
import { addToLibrary, saveToLibrary } from './library'
import type { LocalService, Order } from './local_service'
import { cannotUpdate, closeScreen, type Methods, nothingToDo, type Report, unsupported } from './methods'
import { download, heicToJpg, readAsFile, share } from './sharing'

export function androidMethods(report: Report, service: LocalService): Methods {
  const socket = new HostSocket({
    onFrame: (message) => report('websocket', JSON.stringify({ type: 1, message })),
    onLost: (code, reason) => report('websocket', JSON.stringify({ type: 2, code, reason, remote: true })),
  })

  return {
    initNative({ baseUrl }: { baseUrl: string }) {
      service.baseUrl = baseUrl
      // An absent `?channel=` gives 'browser', but an empty one stays empty, as `??` only replaces
      // null.
      const channel = new URLSearchParams(globalThis.location?.search).get('channel') ?? 'browser'
      return { verName: APP.version, verCode: APP.versionInt, channel, packageName: APP.id }
    },
    initSDK: nothingToDo,
    loginStatus: nothingToDo,
    finish: closeScreen,

    ws_init: (url: string) => socket.open(url),
    ws_send: (frame: string) => socket.send(frame),
    ws_release: () => socket.close(),

    oneKeyLogin: (args: { accelerate: boolean }) => service.oneKeyLogin(args),
    pay(order: Order) {
      // A cancelled or failed payment resolves too, with `success: false`, so it is reported like
      // a paid one.
      void service.pay(order).then((result) => report('payResult', JSON.stringify(result)))
    },
    rz_ocrface(step: RealNameStep) {
      // Type 0 is the face check, and any other type reads the card. Without a card the spread
      // adds nothing and the app gets just `success: false`.
      if (step.type === 0)
        void checkFace(service, step).then((result) => report('rzface', JSON.stringify(result)))
      else
        void readCard().then((card) =>
          report('rzocr', JSON.stringify({ ...card, success: card !== undefined })),
        )
    },

    async saveImageToGallery({
      imageBytes,
      name = 'korvel.png',
    }: {
      imageBytes: Uint8Array<ArrayBuffer>
      name?: string
    }) {
      // This Blob has no type, so `addToLibrary` can tell picture from video only by the extension
      // in `name`.
      const picture = new Blob([imageBytes])
      await addToLibrary(picture, name)
      download(picture, name)
      return { isSuccess: true }
    },
    async saveFileToGallery({ file, name }: { file: string; name?: string }) {
      // The id of a saved item is also its path, so it can be read back under its final name:
      // 'clip' for a file 'b.mp4' downloads as 'clip.mp4'.
      const filePath = await saveToLibrary(file, name)
      const data = await readAsFile(filePath)
      download(data, data.name)
      return { isSuccess: true, filePath }
    },
    heic_to_jpg: heicToJpg,
    async system_share({ title, url, img }: { title?: string; url?: string; img?: string }) {
      await share({ title, text: url, imagePath: img })
    },

    wx_servicechat: () => false,
    wx_miniprogram: () => false,
    uri_to_path: unsupported,
    dir: unsupported,
    installUpdate: cannotUpdate,
  }
}
