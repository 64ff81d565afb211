import { StartUpAppCached } from '@/cache/start_up_app_cached'
import { ImgCacheType } from '@/common/img_cache_type'
import { FileTool } from '@/utils/files/file_tool'
import { uploadLogo } from '@/utils/media/upload_logo'

export interface AvatarChoice {
  /** An address, or with `isLocal` a photo that has not been uploaded yet. */
  path: string
  isLocal?: boolean
}

/** Those that the server offers; nothing when it can't be reached. */
export async function defaultAvatars(): Promise<string[] | undefined> {
  const launch = await StartUpAppCached.getKnown()
  return launch && (launch.configData?.defaultAvatars ?? [])
}

export async function pickOwnAvatar(): Promise<AvatarChoice | undefined> {
  const path = await FileTool.chooseOneImageOrVideo()
  return path ? { path, isLocal: true } : undefined
}

/** The address to save, after uploading an own photo. Nothing when that fails. */
export async function avatarAddress(
  { path, isLocal }: AvatarChoice,
  userID?: string,
): Promise<string | undefined> {
  if (!isLocal) return path
  return uploadLogo(path, `UserAvatar/${userID}${FileTool.getFileSuffix(path)}`, ImgCacheType.userLogo)
}
