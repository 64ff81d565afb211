/*
 * Uploads a picture straight to the object storage and describes a picture in a query for its
 * address. For an upload, the app's server first grants short-lived keys for one object key. These
 * sign a policy, and a form with the policy, the signature and the cleaned picture is posted.
 * Without a usable grant the answer is undefined; a storage refusal or an unreadable picture
 * throws.
 */
import { hmac } from '@noble/hashes/hmac.js'
import { sha1 } from '@noble/hashes/legacy.js'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { settings } from '@/common/settings'
import { files } from '@/platform/files'
import { readAgain } from '@/request/lost_host'
import { RequestTool } from '@/request/request_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { FileTool } from './file_tool'
import { plainPicture } from './plain_picture'

const MAX_BYTES = 1000 * 1024 * 1024
/** An upload may take a minute, and on top of that the time of a very poor connection. */
const _patienceMs = (bytes: number) => 60_000 + Math.round(bytes / 10)

const _utf8 = (text: string) => new TextEncoder().encode(text)

function _getSignature(secret: string, policy: string): string {
  // The signature covers the base64 text of the policy, not the JSON inside, so exactly the text
  // that is sent must be signed.
  return btoa(String.fromCharCode(...hmac(sha1, _utf8(secret), _utf8(policy))))
}

export async function upload(path: string, objectKey?: string): Promise<string | undefined> {
  // The key is joined to a storage address that ends in a slash, so a leading one is dropped:
  // "/logo/a.png" becomes "logo/a.png".
  const key = objectKey
    ? objectKey.replace(/^\//, '')
    : FileTool.getFileUploadName(TimeTool.formatData(new Date(), 'yyyy-MM-dd'), path)
  const grant = await readAgain(() => new RequestTool().user.GetAliOssConfig(key))
  const expiration = TimeTool.tryParse(grant?.expiration)?.toISOString()
  if (!grant || !expiration) return undefined

  const policy = btoa(JSON.stringify({ expiration, conditions: [['content-length-range', 0, MAX_BYTES]] }))
  const fields = {
    key,
    policy,
    OSSAccessKeyId: grant.accessKeyID ?? '',
    success_action_status: '200',
    signature: _getSignature(grant.accessKeySecret ?? '', policy),
    'x-oss-security-token': grant.securityToken ?? '',
    'x:v': FileTool.getUploadVersion(),
  }
  // The cleaned copy is what gets measured and sent; a file that is no readable picture fails
  // here, before the post.
  const file = await plainPicture(await files.read(path))
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) body.append(name, value)
  // The file has to come last, because the storage ignores form fields that follow it.
  body.append('file', file, FileTool.getFileNameByPath(path))
  // 10,000,000 bytes get 60 s and another 1000 s.
  const signal = AbortSignal.timeout(_patienceMs(file.size))
  // The app may have moved to another host when it is done.
  const { storageUrl } = settings
  const { status } = await fetch(storageUrl, { method: 'POST', body, signal })
  if (status !== 200) throw new Error(`The object storage answered ${status}`)
  return storageUrl + key
}

export async function imageQuery(path: string): Promise<string> {
  const image = await createImageBitmap(await files.read(path))
  const { width: w, height: h } = image
  // Closing sets the width and height to 0, so they are read before.
  image.close()
  const isGif = /\.gif$/i.test(path)
  // 0 is upright or any GIF, 1 is wide, 2 is square.
  const orientation = isGif || w < h ? 0 : w > h ? 1 : 2
  // 1000 x 2000 just counts as long.
  const isLong = !isGif && h / w >= 2
  const v = FileTool.encodeMd5(`${CacheUserTool.user?.id}-${Date.now()}`)
  return `?v=${v}&isVerOrHor=${orientation}&picPro=${isLong}&picType=${isGif}&w=${w}&h=${h}`
}
