import { StartUpAppCached } from '@/cache/start_up_app_cached'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

export class InitUserSetState extends ViewState<{ user: UserDataModel }> {
  readonly avatars = StartUpAppCached.launch?.configData?.defaultAvatars ?? []
  photo = this.avatars.at(0)
  nickName = ''
  /** Without avatars to choose from, only the name is asked for. */
  step: 'photo' | 'name' = this.photo ? 'photo' : 'name'

  change(values: Partial<Pick<InitUserSetState, 'photo' | 'nickName' | 'step'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  back(): void {
    if (this.step === 'name' && this.photo) this.change({ step: 'photo' })
    else this.close()
  }

  async onConfirm(): Promise<void> {
    const { photo, nickName } = this
    if (!nickName) return G.toast('请输入昵称')
    const user = Object.assign(this.props.user.clone(), { photo, nickName })
    const reply = await this.run(() => new RequestTool().user.updateDetail(user), { failure: '保存失败' })
    if (!reply?.okOrToast('保存失败')) return
    Provider.of(UserModelNoti).user = user
    G.toast('保存成功')
    this.close()
  }
}
