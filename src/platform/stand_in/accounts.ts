// The sign-in providers and the identity service, as the local service plays them.
import type { AuthAnswer, AuthTarget } from '../system'
import type { LocalService } from './local_service'
import { type Methods, nothingToDo } from './methods'
import { askTester } from './tester_sheet'

const TITLES = { wechat: '微信授权', qq: 'QQ 授权', apple: '通过 Apple 登录' }
const SAMPLE_CARD = { name: '张小球', idCard: '330100199506150030' }
const APPLE = { ok: 0, cancelled: 1001, failed: 1004 }

interface Grant {
  openid: string
  unionid: string
  nickname: string
  headimgurl: string
  token: string
}

/**
 * Answers a grant, or a word for why there is none: 'cancel', 'fail' or 'missing'. Callers tell
 * them apart by comparing or by `typeof`, so a new outcome needs handling in both.
 */
async function _authorise(service: LocalService, provider: keyof typeof TITLES) {
  const accounts = await service.ask<(Grant & { owner?: string })[]>('providerAccounts', { provider })
  const choice = await askTester(TITLES[provider], '模拟授权，请选择一个测试账号', [
    ...accounts.map(({ openid, nickname, owner }) => ({
      value: openid,
      label: nickname,
      detail: owner ? `已绑定：${owner}` : '未绑定',
    })),
    { value: 'fail', label: '授权失败' },
    ...(provider === 'wechat' ? [{ value: 'missing', label: '未安装微信' }] : []),
  ])
  if (choice === 'fail' || choice === 'missing') return choice
  // The accounts listed carry their `openid` as the value, so whatever is left here is an account
  // to ask a grant for. An empty choice counts as cancelled.
  return choice ? service.ask<Grant>('providerGrant', { openid: choice }) : 'cancel'
}

/**
 * `getUserInfo` turns a refusal into an answer with a `state`, but a failing service call still
 * rejects.
 */
export function authMethods(service: LocalService, platform: 'android' | 'ios'): Methods {
  return {
    cancelAuth: nothingToDo,
    async getUserInfo({ target }: { target: AuthTarget }): Promise<AuthAnswer> {
      const grant = await _authorise(service, target)
      if (grant === 'cancel') return { state: 'cancel' }
      if (grant === 'fail') return { state: 'fail', error: { error: 'AuthorizeFailed' } }
      if (grant === 'missing') return { state: 'fail', error: { error: 'WechatClientNotExistException' } }
      // The token is taken out so that the iOS profile goes without it; there it travels in
      // `credential`.
      const { token, ...profile } = grant
      // The shape depends on the platform. iOS gets nested objects; Android gets one JSON string,
      // which for 'qq' holds just `userID` and `token`, and for other targets the whole grant,
      // token included.
      const user =
        platform === 'ios'
          ? { rawData: profile, credential: { rawData: { openid: grant.openid, access_token: token } } }
          : { dbInfo: JSON.stringify(target === 'qq' ? { userID: grant.openid, token } : grant) }
      return { state: 'success', user }
    },
  }
}

export async function signInWithApple(service: LocalService) {
  // A rejected call becomes 'fail', so it ends as code 1004 like a refusal the tester picked.
  const grant = await _authorise(service, 'apple').catch(() => 'fail' as const)
  if (typeof grant === 'string') return { code: grant === 'cancel' ? APPLE.cancelled : APPLE.failed }
  return { code: APPLE.ok, data: { identityToken: grant.token, nickName: grant.nickname, email: null } }
}

export interface RealNameStep {
  /** 1 reads the card, 0 checks the face. */
  type: number
  data: { orderNo?: string }
}

/** Nothing when the card was not read. */
export async function readCard(): Promise<typeof SAMPLE_CARD | undefined> {
  const choice = await askTester('拍摄身份证正反面', '模拟证件识别，不会使用相机', [
    { value: 'read', label: '识别成功', detail: SAMPLE_CARD.name },
    { value: 'fail', label: '识别失败' },
  ])
  // Closing the sheet without a choice ends the same way as choosing the failure.
  return choice === 'read' ? SAMPLE_CARD : undefined
}

/**
 * Passing takes two steps: the tester's choice, then the service accepting the order number.
 * Either can end it with `success: false` and a text in `msg`.
 */
export async function checkFace(service: LocalService, { data }: RealNameStep) {
  const choice = await askTester('人脸核验', '模拟人脸核验，不会使用相机', [
    { value: 'pass', label: '核验通过' },
    { value: 'fail', label: '核验失败' },
  ])
  if (choice !== 'pass') return { success: false, msg: choice ? '人脸比对未通过' : '用户取消' }
  // The second handler turns a rejection into an answer, with the service's message as the reason.
  return service.ask('passFaceCheck', { orderNo: data.orderNo }).then(
    () => ({ success: true }),
    (error: Error) => ({ success: false, msg: error.message }),
  )
}
