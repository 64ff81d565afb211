import md5 from 'blueimp-md5'
import { settings } from '@/common/settings'
import { Platform } from '@/platform/host'
import { preferences } from '@/platform/preferences'
import { type DeviceInfo, ShareSdk, System } from '@/platform/system'
import { type AndroidAppInfo, AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'

const DEVICE_ID_KEY = 'deviceid'

export let androidVerName: string | undefined
export let androidVerCode: number | undefined
export let androidChannel: string | undefined
export let androidPackageName: string | undefined
export let iosVersion: string | undefined
export let iosVersionInt: number | undefined
export let iosBundleID: string | undefined
export let iosDeviceInfo: DeviceInfo | undefined
/** Whether this is the published build. */
export let isPubVersion = settings.isPubVersion
/** Empty until `getUniqueID` has finished. */
export let deviceID = ''
export let languageCode = 'zh'

/** Made by hand because `crypto.randomUUID` is missing on pages served without TLS. */
function _uuid(): string {
  const digit = () => crypto.getRandomValues(new Uint8Array(1))[0] & 15
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    (place === 'x' ? digit() : 8 + (digit() & 3)).toString(16),
  )
}

/** Names this run. */
export const bootID = _uuid()
/** Stands in for the device id without consent. It is never stored, so it links no two runs. */
export const anonymousID = md5(_uuid())

let _androidAnswered = () => {}
/** Completes when the Android host has first answered the set-up call, or refused it. */
export const androidAppInfoArrived = new Promise<void>((resolve) => {
  _androidAnswered = resolve
})

export function setAndroidAppInfo(info: AndroidAppInfo | undefined): void {
  if (info) {
    androidVerName = info.verName ?? undefined
    androidVerCode = info.verCode ?? undefined
    androidChannel = info.channel ?? undefined
    androidPackageName = info.packageName ?? undefined
  }
  _androidAnswered()
}

export function setIOSAppInfo(info: {
  version: string
  versionInt: number
  bundleID?: string
  isPub: boolean
}) {
  iosVersion = `V${info.version}`
  iosVersionInt = info.versionInt
  iosBundleID = info.bundleID
  isPubVersion = info.isPub
}

/** `onReady` runs at once on Android, and on iOS when the host has reported the app's version. */
export async function configPlatform(onReady: () => void): Promise<void> {
  if (Platform.isIOS) return IOSTool.initChanel(onReady)
  void AndroidTool.initNativeUrl()
  onReady()
}

/** Tells the SDKs the user's consent: 1 given, 0 refused. */
export function initNativeSDK({ check = 1 } = {}): void {
  void ShareSdk.submitConsent(check === 1)
  if (check === 1 && Platform.isAndroid) AndroidTool.initSDK().catch(console.warn)
}

export function getVersion(): string | undefined {
  return Platform.isIOS ? iosVersion : androidVerName
}

export function getVersionInt(): number | undefined {
  return Platform.isIOS ? iosVersionInt : androidVerCode
}

export function getBundleIDOrPackageName(): string {
  return (Platform.isIOS ? iosBundleID : androidPackageName) ?? ''
}

export function isAndroidChannelKVL(): boolean {
  return androidChannel === 'kvl'
}

export async function setIOSDeviseInfo(): Promise<void> {
  iosDeviceInfo ??= await System.deviceInfo()
}

export async function getUniqueID(): Promise<string> {
  deviceID ||= preferences.getString(DEVICE_ID_KEY) ?? ''
  if (deviceID) return deviceID
  if (Platform.isIOS) await setIOSDeviseInfo()
  deviceID ||= (Platform.isIOS && iosDeviceInfo?.identifierForVendor) || md5(_uuid())
  preferences.setString(DEVICE_ID_KEY, deviceID)
  return deviceID
}

const RENAMED_LANGUAGES: Record<string, string> = { in: 'id', iw: 'he', ji: 'yi', jw: 'jv', mo: 'ro' }

/** Keeps the device's language in `languageCode` and answers the supported locale for it. */
export function resolveLocale(deviceLocale: string | undefined): 'en-US' | 'zh-CN' {
  const code = (deviceLocale ?? '').split(/[-_]/)[0].toLowerCase()
  languageCode = RENAMED_LANGUAGES[code] ?? (code || 'zh')
  return languageCode === 'en' ? 'en-US' : 'zh-CN'
}
