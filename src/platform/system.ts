// What the app asks of the phone itself, alike on Android and iOS.
import { SYSTEM_CHANNEL } from './channel_names'
import { files } from './files'
import { HostError, MethodChannel } from './host'
import { isJson, type Json } from './model'

export type Orientation = 'portraitUp' | 'portraitDown' | 'landscapeLeft' | 'landscapeRight'
export type SystemBars = 'all' | 'top' | 'none'
/** "photos" and "videos" are for saving into the album, "library" for reading it, "storage" for any folder. */
export type Permission =
  'notification' | 'location' | 'photos' | 'videos' | 'library' | 'storage' | 'camera' | 'microphone'
/** "prompt": the user has not been asked yet. "limited": the app sees only some of the library. */
export type PermissionStatus = 'granted' | 'limited' | 'prompt' | 'denied' | 'permanentlyDenied'

export const isAllowed = (status: PermissionStatus) => status === 'granted' || status === 'limited'

export interface Position {
  latitude: number
  longitude: number
}

export interface DeviceInfo {
  model?: string
  brand?: string
  systemVersion?: string
  /** iOS only. */
  identifierForVendor?: string
}

export interface LocalNotification {
  id: number
  title: string
  body: string
  payload: string
  /** Milliseconds since the epoch. */
  at: number
  /** The channel and its behaviour. */
  android?: Json
  ios?: Json
}

export type ShareTarget = 'wechat' | 'wechatTimeline' | 'qq' | 'qqZone'
export type ShareState = 'success' | 'fail' | 'cancel' | 'unknown'

export interface ShareContent {
  /** 2 a picture, 3 a web page. */
  type: number
  title?: string
  text?: string
  url?: string
  images?: string[]
  imageUrl?: string
  imagePath?: string
}

const _channel = new MethodChannel(SYSTEM_CHANNEL)
/** For what start-up waits on: a silent host must not hold up the first screen. */
const BRIEFLY = { timeoutMs: 2000 }

async function _permission(method: string, name: Permission): Promise<PermissionStatus> {
  return (await _channel.tryInvoke<PermissionStatus>(method, { name })) ?? 'denied'
}

async function _level(method: string): Promise<number | undefined> {
  const value = await _channel.tryInvoke<unknown>(method)
  return typeof value === 'number' && value >= 0 && value <= 1 ? value : undefined
}

let _awakeHolders = 0

/** Wishes about the look never fail: a host may be unable to grant them. */
export const System = {
  /** The colour of the status bar's icons. */
  setStatusBarStyle: (style: 'light' | 'dark') => _channel.tryInvoke('setStatusBarStyle', { style }),
  setSystemBars: (bars: SystemBars) => _channel.tryInvoke('setSystemBars', { bars }),
  setOrientations: (orientations: Orientation[]) => _channel.tryInvoke('setOrientations', { orientations }),
  /** 0 to 1; nothing when the host can't tell. */
  getBrightness: () => _level('getBrightness'),
  setBrightness: (value: number) => _channel.tryInvoke('setBrightness', { value }),
  /** The media volume, 0 to 1; nothing when the host can't tell. */
  getVolume: () => _level('getVolume'),
  setVolume: (value: number) => _channel.tryInvoke('setVolume', { value }),
  /** Keeps the screen on until every caller has run, once, the function that it was answered. */
  keepAwake(): () => void {
    if (++_awakeHolders === 1) void _channel.tryInvoke('setKeepAwake', { on: true })
    return () => {
      if (--_awakeHolders === 0) void _channel.tryInvoke('setKeepAwake', { on: false })
    }
  },
  showKeyboard: () => _channel.tryInvoke('showKeyboard'),
  deviceInfo: () => _channel.tryInvoke<DeviceInfo>('deviceInfo', undefined, BRIEFLY),
  clearWebCookies: () => _channel.tryInvoke('clearWebCookies'),

  canOpenUrl: async (url: string) => (await _channel.tryInvoke<boolean>('canOpenUrl', { url })) === true,
  openUrl: (url: string) => _channel.invoke('openUrl', { url }),

  permissionStatus: (name: Permission) => _permission('permissionStatus', name),
  requestPermission: (name: Permission) => _permission('requestPermission', name),
  isLocationEnabled: async () => (await _channel.tryInvoke<boolean>('isLocationEnabled')) === true,
  currentPosition: () => _channel.invoke<Position>('currentPosition'),

  /** Answers whether the file has been saved. Never fails. */
  saveToAlbum: async (path: string, album: string) =>
    (await _channel.tryInvoke<boolean>('saveToAlbum', { path, album })) === true,

  /** iOS. Nothing when the user chooses no folder. */
  chooseFolder: () => _channel.tryInvoke<string>('chooseFolder'),
  /** Copies a file into a folder of the phone: under `spareName` where `name` is taken. */
  saveToFolder: (file: { path: string; folder: string; name: string; spareName: string }) =>
    _channel.invoke('saveToFolder', file),

  /** Answers the path of the JPEG. */
  heicToJpg: (heicPath: string, jpgPath?: string) =>
    _channel.invoke<string>('heicToJpg', { heicPath, jpgPath }),
}

let _onNotificationTap: ((payload: string) => void) | undefined

export const LocalNotifications = {
  /** Never fails. `settings` go to the host as they are. */
  initialize(onTap: (payload: string) => void, settings: { android?: Json; ios?: Json } = {}) {
    _onNotificationTap = onTap
    return _channel.tryInvoke('initNotifications', settings, BRIEFLY)
  },
  /** Replaces a pending one of the same id. */
  schedule: (notification: LocalNotification) => _channel.invoke('scheduleNotification', notification),
  pendingIDs: async () => (await _channel.invoke<number[]>('pendingNotifications')) ?? [],
  cancel: (id: number) => _channel.invoke('cancelNotification', { id }),
}

/** In CSS pixels, from the corner of the app's page. */
export type Rect = Record<'left' | 'top' | 'width' | 'height', number>

/** The host's own web views, which lie over the app. Nothing here fails. */
export const HostWebViews = {
  /** Answers the id of the view, which starts hidden. */
  create: (view: { viewType: string; url: string; headers?: Json }) =>
    _channel.tryInvoke<number>('createWebView', view),
  /** Without a rectangle it is hidden. */
  place: (viewID: number, rect?: Rect) => _channel.tryInvoke('placeWebView', { viewId: viewID, rect }),
  dispose: (viewID: number) => _channel.tryInvoke('disposeWebView', { viewId: viewID }),
}

/** The outside analytics service. Nothing here fails. */
export const Analytics = {
  /** Also switches page collection to automatic. */
  start: (options: { androidKey: string; iosKey: string; channel?: string }) =>
    _channel.tryInvoke('analyticsStart', options),
  signIn: (userID: string) => _channel.tryInvoke('analyticsSignIn', { userId: userID }),
  signOut: () => _channel.tryInvoke('analyticsSignOut'),
  event: (name: string, properties: Json = {}) => _channel.tryInvoke('analyticsEvent', { name, properties }),
}

/** The SDK for sharing to, and signing in with, WeChat and QQ. */
export type AuthTarget = 'wechat' | 'qq'

/** `user` and `error` are the SDK's own maps, which differ between the platforms. */
export interface AuthAnswer {
  state: ShareState
  user?: Json
  error?: Json
}

export interface ShareAnswer {
  state: ShareState
  /** Why it failed, for the user. */
  error?: string
}

export const ShareSdk = {
  cancelAuth: (target: AuthTarget) => _channel.tryInvoke('cancelAuth', { target }),
  getUserInfo: (target: AuthTarget) => _channel.invoke<AuthAnswer>('getUserInfo', { target }),
  submitConsent: (granted: boolean) => _channel.tryInvoke('shareConsent', { granted }),
  share: async (target: ShareTarget, content: ShareContent): Promise<ShareAnswer> =>
    (await _channel.tryInvoke<ShareAnswer>('share', { target, ...content })) ?? { state: 'fail' },
}

/** What the host serves, because it is too much for a message. Its type may be a guess, so it is dropped. */
async function _served(url: string): Promise<Blob> {
  const response = await fetch(url, { cache: 'no-store' })
  if (!response.ok) throw new HostError('unavailable', `HTTP ${response.status}`)
  return new Blob([await response.blob()])
}

async function _readFile(path: string, { from, to }: Json): Promise<Uint8Array> {
  const file = await files.read(path)
  const part = file.slice(Number(from ?? 0), typeof to === 'number' ? to : file.size)
  return new Uint8Array(await part.arrayBuffer())
}

async function _writeFile(path: string, { bytes, url, append }: Json): Promise<void> {
  const data =
    typeof url === 'string'
      ? await _served(url)
      : bytes instanceof Uint8Array && new Blob([bytes as BlobPart])
  if (!data) throw new HostError('bad_arguments')
  await (append ? files.append(path, data) : files.write(path, data))
}

export function answerSystemCalls(goBack: () => Promise<void>): void {
  _channel.setHandler(async (method, args) => {
    const { path, payload, ...more } = isJson(args) ? args : ({} as Json)
    switch (method) {
      case 'back':
        return goBack()
      case 'notificationTapped':
        return _onNotificationTap?.(String(payload ?? ''))
      case 'readFile':
        return _readFile(String(path), more)
      case 'writeFile':
        if (typeof path !== 'string') throw new HostError('bad_arguments')
        return _writeFile(path, more)
      default:
        throw new HostError('not_implemented')
    }
  })
}
