/*
 * Deletes the account after a confirming dialog. Success marks the page as deleted, signs the user
 * out, shows the reply and closes with true, which tells the opener that the account is gone.
 */
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WebviewUtil } from '@/utils/web/webview_util'

const failure = '申请注销失败'

export class UserDestryState extends ViewState {
  readonly assetsPage = WebviewPageRouter.of({
    url: WebviewUtil.getUrl('tovaweb/index.html#/pagesUser/Personal/MyDigitalAsset'),
  })
  isDeleted = false

  confirm(): void {
    const rightOnTap = () => {
      // The dialog goes first, so the request runs with the page on top.
      G.pop()
      void this.apply()
    }
    const texts = { title: '注销账号', contentText: '您确定要申请注销账号吗？' }
    G.showCustomDialog({ ...texts, costs: true, rightOnTap })
  }

  async apply(): Promise<void> {
    // Stops a second request between the success and the closing of the page.
    if (this.isDeleted) return
    const reply = await this.run(() => new RequestTool().user.userDestory(), { overlay: false, failure })
    if (!reply) return
    // Another status leaves the user signed in and the page open.
    if (reply.status !== 1) return G.toast(reply.msg ?? failure)
    // Set before the sign-out, so that the embedded page is told to go while its user still
    // exists.
    this.setState(() => (this.isDeleted = true))
    Provider.of(UserModelNoti).signOut()
    // However the dialog is closed, there is no account left to look at.
    await G.shoInfoDialog(reply.msg ?? '账号已注销')
    this.after(500, () => this.close(true))
  }
}
