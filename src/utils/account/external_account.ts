import { Platform } from '@/platform/host'
import { parseStr } from '@/platform/loose'
import { isJson, type Json } from '@/platform/model'
import { type AuthTarget, ShareSdk } from '@/platform/system'
import { G } from '@/utils/g'

const _object = (value: unknown): Json => (isJson(value) ? value : {})

/** The SDK's user data; nothing when the user didn't authorise. `afresh` forgets an earlier authorisation. */
export async function authorise(target: AuthTarget, { afresh = false } = {}): Promise<Json | undefined> {
  if (afresh) await ShareSdk.cancelAuth(target)
  const { state, user, error } = (await ShareSdk.getUserInfo(target)) ?? {}
  if (state === 'success') return _object(user)
  const isMissing = _object(user ?? error).error === 'WechatClientNotExistException'
  if (target === 'wechat' && isMissing) G.toast('请先安装微信客户端！')
  return undefined
}

/** Each platform has its own shape. Throws when the id or the token is missing. */
export function readExternalAccount(target: AuthTarget, data: Json) {
  const { isAndroid } = Platform
  const profile = _object(isAndroid ? JSON.parse(String(data.dbInfo)) : data.rawData)
  const credential = isAndroid ? profile : _object(_object(data.credential).rawData)
  const openid = parseStr(
    isAndroid && target === 'qq' ? profile.userID : (credential.openid ?? profile.openid),
  )
  const token = parseStr(isAndroid ? credential.token : credential.access_token)
  if (!openid || !token) throw new TypeError('incomplete authorisation')
  return {
    openid,
    token,
    unionid: parseStr(profile.unionid),
    nickname: parseStr(profile.nickname),
    headimgurl: parseStr(profile.headimgurl),
  }
}
