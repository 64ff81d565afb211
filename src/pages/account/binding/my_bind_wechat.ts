/*
 * Binds a WeChat account in two runs of the caller's action: the authorisation first, then the
 * binding request with what the authorisation gave. A successful reply is copied onto the
 * signed-in user as avatar, nickname and union id.
 */
import { Provider } from '@/platform/notifier'
import type { ActionRunner } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { authorise, readExternalAccount } from '@/utils/account/external_account'
import { G } from '@/utils/g'

const failure = '绑定失败'

export const MyBindWechat = {
  push: () => G.pushNamedCallBack('/mineBindWechat'),

  async bind(action: ActionRunner): Promise<void> {
    // With a key of its own, one that was left in WeChat doesn't block the page's other actions.
    const options = { overlay: false, failure, key: 'wechat' }
    const data = await action.run(() => authorise('wechat', { afresh: true }), options)
    // No authorisation data ends it quietly, before a request is sent.
    if (!data) return
    const send = async () => {
      const { openid, token, headimgurl, nickname, unionid } = readExternalAccount('wechat', data)
      const reply = await new RequestTool().user.bindWechat({ openid, token })
      if (!reply.okOrToast(failure)) return
      const noti = Provider.of(UserModelNoti)
      const wechat = { wechatAvatar: headimgurl, wechatNickname: nickname, wechatUnionid: unionid }
      // With nobody signed in there is no record to patch, but the success toast still shows.
      if (noti.user) noti.user = Object.assign(noti.user, wechat)
      G.toast(reply.msg ?? '绑定成功')
    }
    await action.run(send, { status: '正在绑定微信...', failure })
  },
}
