/*
 * Keeps the profile editor's data in two layers: the session's user, and the edits laid over it.
 * Loading refreshes the session, edits gather until a save, and a save sends the merged copy and
 * makes it the session's user. Changes made elsewhere to that user redraw the page without losing
 * the edits.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { Loader } from '@/components/lists/loader'
import type { UserDataModel } from '@/models/account/user_data_model'
import { copyText } from '@/platform/clipboard'
import { Provider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import { changesSettled } from '@/request/changes_settled'
import { RequestTool } from '@/request/request_tool'
import { VerifyPhonePageRouter } from '@/routes/entity/page_routers'
import { type AvatarChoice, avatarAddress } from '@/utils/account/avatar_choice'
import { G } from '@/utils/g'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'
import { isBlank, trimTexts, ValidatePhoneNum } from '@/utils/text/string_tool'
import { MyBindWechat } from '../binding/my_bind_wechat'
import { PhoneBindView } from '../phone_bind_view'

export class UserDetailsState extends BasicUmengState {
  readonly profile = this.part(
    new Loader<UserDataModel>({
      // The order matters: read before the pending profile changes settle, the record could come
      // back without them.
      request: () => changesSettled('profile').then(() => new RequestTool().user.detail()),
      isOwn: true,
      onLoaded: (user) => this._onLoaded(user),
    }),
  )
  /** Kept apart from the record, which a binding made on this page changes underneath. */
  private _edits: Partial<UserDataModel> = {}
  /**
   * Apart from `_edits`, since a chosen picture may have no address yet; `avatarAddress` supplies
   * one when saving.
   */
  private _chosenAvatar?: AvatarChoice
  /**
   * The user the edits belong to, unset before the first load.
   */
  private _editorID?: string

  getName() {
    return 'UserDetailsView'
  }

  initState() {
    this.own(Provider.of(UserModelNoti).addListener(() => this.setState()))
  }

  /** The record as it would be saved; nothing until it has loaded. */
  get user(): UserDataModel | undefined {
    const loaded = this.profile.value
    // The clone keeps edits out of the shared session record. The session's user is preferred to
    // the loaded one because it has bindings made since, and the edits come last so that they win.
    return loaded && Object.assign((CacheUserTool.user ?? loaded).clone(), this._edits)
  }

  get avatar(): AvatarChoice {
    return this._chosenAvatar ?? { path: this.user?.photo ?? '' }
  }

  get boundPhone(): string | undefined {
    const phone = CacheUserTool.user?.phoneNo ?? ''
    // A number that fails the check counts as unbound, which sends `openPhone` and `openPassword`
    // to a first binding.
    return ValidatePhoneNum.phoneNumber(phone) ? phone : undefined
  }

  get hasWechat(): boolean {
    return CacheUserTool.user?.wechatUnionid !== undefined
  }

  edit(values: Partial<UserDataModel> | undefined): void {
    // Object.assign ignores undefined, so a cancelled picker leaves the edits as they are.
    this.setState(() => Object.assign(this._edits, values))
  }

  chooseAvatar(choice: AvatarChoice | undefined): void {
    this.setState(() => {
      this._chosenAvatar = choice ?? this._chosenAvatar
    })
  }

  async copyUserName(): Promise<void> {
    G.toast((await copyText(this.user?.userName ?? '')) ? '用户名复制成功' : '复制失败')
  }

  openPhone(): void {
    if (this.boundPhone) G.pushNamed('/mobileUnbind', this.boundPhone)
    else void PhoneBindView.launch()
  }

  openWechat(): Promise<void> {
    // A first binding runs right here with this state as its runner; a bound account gets the page
    // that can replace it.
    return this.hasWechat ? MyBindWechat.push() : MyBindWechat.bind(this)
  }

  openPassword(): void {
    const phone = this.boundPhone
    // Changing the password starts with verifying the bound number, so without one the binding
    // page opens instead.
    if (phone) G.pushNamed('/verifyPhone', VerifyPhonePageRouter.of({ purpose: 2, phone }))
    else void PhoneBindView.launch()
  }

  async openDeletion(): Promise<void> {
    const isDeleted = await G.pushNamedCallBack('/userDestory')
    // The missing user covers a deletion page left before it could close with true: the account is
    // gone all the same.
    if (isDeleted || !CacheUserTool.user) this.close()
  }

  async saveUserDetail(): Promise<void> {
    // `user` is a fresh copy at each read, so it is taken once and the changes below stay on the
    // copy that is sent.
    const { user, avatar } = this
    if (!user) return G.toast('资料尚未加载，无法保存')
    // Whoever has no name needs none here, but one of blanks can't be seen.
    if (user.nickName && isBlank(user.nickName)) return G.toast('请输入昵称')
    trimTexts(user, 'signature')
    const save = async () => {
      // Comes before the update, as the record must carry the address of the picture.
      user.photo = await avatarAddress(avatar, user.id)
      // Whoever goes back during the upload saves nothing.
      if (!this.mounted) return
      if (user.photo === undefined) return G.toast('保存失败，头像处理错误')
      if (!(await new RequestTool().user.updateDetail(user)).okOrToast('保存失败')) return
      // Reached only after an accepted update, so a failed save leaves the session's user as it
      // was and the edits in place.
      this._signInAs(user)
      G.toast('保存成功')
      this.close()
    }
    await this.run(save, { status: '保存中...', failure: '保存失败' })
  }

  /** The session may have ended here. What was edited waits for the same user. */
  private _onLoaded(user: UserDataModel): void {
    // A reload for the same id keeps the edits. For another id they are dropped, or one user's
    // changes would be laid over another's record.
    if (this._editorID !== user.id) {
      this._edits = {}
      this._chosenAvatar = undefined
    }
    this._editorID = user.id
    this._signInAs(user)
  }

  /** A reply that comes after a sign-out must not undo it. */
  private _signInAs(user: UserDataModel): void {
    const own = CacheUserTool.user
    if (!own || own.id !== user.id) return
    // The tokens come from the live session, since those in a record read or copied earlier may be
    // out of date.
    const { accessToken, refreshToken } = own
    Provider.of(UserModelNoti).user = Object.assign(user, { accessToken, refreshToken })
  }
}
