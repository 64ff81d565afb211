/*
 * Keeps the choices of a new user and saves them in one go. A default avatar is suggested on
 * opening, so the user can go on without picking one. `onConfirm` checks the values and runs
 * `_save`, which obtains the photo's address, updates the server, then the shared user, and closes
 * the page.
 */
import type { UserDataModel } from '@/models/account/user_data_model'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { UserModelNoti } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import {
  type AvatarChoice,
  avatarAddress,
  defaultAvatars,
  pickOwnAvatar,
} from '@/utils/account/avatar_choice'
import { G } from '@/utils/g'
import { trimmed } from '@/utils/text/string_tool'

export class InitUserSetState extends ViewState<{ user: UserDataModel }> {
  avatar?: AvatarChoice
  nickName = ''
  step: 'photo' | 'name' = 'photo'

  initState() {
    return this._suggestAvatar()
  }

  didReturn() {
    // Another try, in case the first brought no avatar.
    if (!this.avatar) void this._suggestAvatar()
  }

  private async _suggestAvatar(): Promise<void> {
    const [path] = (await this.latest(defaultAvatars())) ?? []
    // Checked again after the wait, so that a picture chosen meanwhile is not replaced.
    if (path && !this.avatar) this.change({ avatar: { path } })
  }

  change(values: Partial<Pick<InitUserSetState, 'avatar' | 'nickName' | 'step'>>): void {
    this.setState(() => Object.assign(this, values))
  }

  back(): void {
    if (this.step === 'name') this.change({ step: 'photo' })
    else this.close()
  }

  async showImagePicker(): Promise<void> {
    const avatar = await pickOwnAvatar()
    // No picture picked leaves the earlier choice as it was.
    if (avatar) this.change({ avatar })
  }

  async onConfirm(): Promise<void> {
    const { avatar } = this
    const nickName = trimmed(this.nickName)
    if (!nickName) return G.toast('请输入昵称')
    if (!avatar) return G.toast('请选择一个头像')
    await this.run(() => this._save(avatar, nickName), { failure: '保存失败' })
  }

  /** Whoever goes back during the upload saves nothing. */
  private async _save(avatar: AvatarChoice, nickName: string): Promise<void> {
    const photo = await avatarAddress(avatar, this.props.user.id)
    if (!this.mounted) return
    if (!photo) return G.toast('头像上传失败')
    // Changes a clone, so the user object handed in keeps its old photo and name if the server
    // refuses.
    const user = Object.assign(this.props.user.clone(), { photo, nickName })
    if (!(await new RequestTool().user.updateDetail(user)).okOrToast('保存失败')) return
    // Has to follow the server's consent, or the app would show a profile that was not saved.
    Provider.of(UserModelNoti).user = user
    G.toast('保存成功')
    this.close()
  }
}
