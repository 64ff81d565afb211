import type { UpdateAppAndroidModel } from '@/models/config/update_app_models'
import { Platform } from '@/platform/host'
import { ReqUpdateApp } from '@/request/req_update_app'
import { G } from '@/utils/g'

export interface AppUpdate {
  version: string
  lines: string[]
  androidModel?: UpdateAppAndroidModel
}

/** Part by part; a missing part is 0. A text without digits is neither newer nor older. */
export function isNewerVersion(published: string | undefined, installed: string | undefined): boolean {
  const [theirs, ours] = [published, installed].map((version) => version?.match(/\d+/g)?.map(Number))
  if (!theirs || !ours) return false
  return (theirs.map((part, at) => part - (ours[at] ?? 0)).find((gap) => gap !== 0) ?? 0) > 0
}

/** The update that is due, if any. Other Android channels are updated by their stores. */
export async function findUpdate(): Promise<AppUpdate | undefined> {
  if (Platform.isIOS) {
    const file = G.isPubVersion ? await ReqUpdateApp.loadIOSUpdateData() : undefined
    if (!file?.version || file.canDo !== 1 || !isNewerVersion(file.version, G.getVersion())) return undefined
    return { version: file.version, lines: file.list ?? [] }
  }
  await G.androidAppInfoArrived
  const file = G.isAndroidChannelKVL() ? await ReqUpdateApp.loadAndroidUpdateData() : undefined
  if (!file || file.Code <= (G.getVersionInt() ?? Infinity)) return undefined
  return { version: file.Name, lines: file.lines, androidModel: file }
}
