// WeChat, QQ and Apple ID: the controls play the provider, the handlers take its tokens.
import { randomUUID } from 'node:crypto'
import { type Call, Done, type Handlers, Refusal } from '../../core/call.ts'
import { pictureUrl } from '../../storage/files.ts'
import { IDENTITIES, type Identity, type Provider } from '../../world/users.ts'
import { perWorld } from '../../world/world.ts'
import { signedInJson } from './user_json.ts'

/**
 * Tokens that providerGrant has handed out and nobody has redeemed yet, each with the identity it
 * stands for.
 */
const grants = perWorld(() => new Map<string, Identity>())

/**
 * Trades a token for its identity. The token must be known, its identity must belong to the given
 * provider and, where idKey is passed, the call must also carry the matching openid. A token
 * granted for a QQ identity is therefore refused by the WeChat handlers, and a refused attempt
 * leaves the token in place.
 */
function redeem(call: Call, provider: Provider, tokenKey: string, idKey?: string): Identity {
  const token = call.requireText(tokenKey)
  const identity = grants(call.world).get(token)
  if (
    !identity ||
    !IDENTITIES[provider].includes(identity) ||
    (idKey && call.text(idKey) !== identity.openid)
  ) {
    throw new Refusal('授权已失效，请重试')
  }
  // Makes the token single-use: a second call with it finds no identity and is refused.
  grants(call.world).delete(token)
  return identity
}

/**
 * Looks for the user bound to the identity and otherwise registers one with just that binding, so
 * the first sign-in creates the account and later ones return to it.
 */
function signIn(call: Call, provider: Provider, tokenKey: string, idKey?: string) {
  const { users } = call.world
  const identity = redeem(call, provider, tokenKey, idKey)
  const user =
    users.byIdentity(provider, identity.openid) ?? users.register({ bindings: { [provider]: identity } })
  return signedInJson(call, users.signIn(user.id))
}

export const handlers: Handlers = {
  UserWechatLogin: (call) => signIn(call, 'wechat', 'AccessToken', 'Openid'),
  UserQQLogin: (call) => signIn(call, 'qq', 'AccessToken', 'UserID'),
  UserAppleLogin: (call) => signIn(call, 'apple', 'identityToken'),

  UserWeChatBind(call) {
    const user = call.requireUser()
    const identity = redeem(call, 'wechat', 'AccessToken', 'openid')
    const owner = call.world.users.byIdentity('wechat', identity.openid)
    // A user may bind an identity they already hold; only another owner is a conflict. The token
    // is used up by then in both cases.
    if (owner && owner !== user) throw new Refusal('该微信已绑定其他账号')
    user.bindings.wechat = identity
    return new Done('绑定成功')
  },
}

export const controls: Handlers = {
  providerAccounts(call) {
    const provider = call.requireText('provider') as Provider
    return IDENTITIES[provider].map((identity) => ({
      ...identity,
      owner: call.world.users.byIdentity(provider, identity.openid)?.nickName,
    }))
  },

  providerGrant(call) {
    // Searches the identities of every provider, so the openid alone picks the account.
    const identity = Object.values(IDENTITIES)
      .flat()
      .find(({ openid }) => openid === call.text('openid'))
    if (!identity) throw new Refusal('账号不存在')
    const token = randomUUID()
    grants(call.world).set(token, identity)
    const headimgurl = pictureUrl(call.origin, 'avatar', identity.nickname)
    return { ...identity, unionid: `union-${identity.openid}`, headimgurl, token }
  },
}
