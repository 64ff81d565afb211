/*
 * Draws the profile editor in two blocks: the editable record, and the rows that lead to phone,
 * WeChat, password and account deletion. Pickers and text fields hand partial records to
 * UserDetailsState, which merges them and gives back the user to draw. Nothing typed here reaches
 * the server before the save button is tapped.
 */
import type { ComponentProps, ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { TextField } from '@/components/forms/text_field'
import { LoaderView } from '@/components/lists/loader_view'
import { AvatarPicture } from '@/components/pictures/avatar_grid'
import { Icon } from '@/components/pictures/icons'
import type { UserDataModel } from '@/models/account/user_data_model'
import { showPage } from '@/platform/navigator'
import { form } from '@/platform/screen'
import { useViewState } from '@/platform/view_state'
import type { AvatarChoice } from '@/utils/account/avatar_choice'
import { PrivacyDimmerTool } from '@/utils/host/privacy_dimmer_tool'
import { phoneOnly } from '@/utils/text/phone_number'
import { GENDERS, showBodilyPicker, showCityPicker, showDatePicker, showSexPicker } from './profile_pickers'
import styles from './user_details_body.module.css'
import { UserDetailsState } from './user_details_state'

/**
 * The dynamic import lets the chooser be split off from this page's own code.
 */
const UserPhotoChooseV = form(() => import('./user_photo_choose'))

/**
 * A row that opens something. Whatever `onTap` returns is dropped, so a promise isn't awaited
 * here. Without children the value stays empty, as in 修改密码.
 */
function TapRow({ title, onTap, children }: { title: string; onTap(): unknown; children?: ReactNode }) {
  return (
    <button type="button" className={styles.row} onClick={() => onTap()}>
      {title}
      <span className={styles.value}>{children}</span>
      <Icon name="forward" />
    </button>
  )
}

/**
 * The label encloses its field, so a tap on the title focuses it. The spread comes last, which
 * means a `className` among the field props would replace the one set here.
 */
function TextRow({ title, ...field }: { title: string } & ComponentProps<typeof TextField>) {
  return (
    <label className={styles.row}>
      {title}
      <TextField className={styles.value} {...field} />
      <Icon name="forward" />
    </label>
  )
}

/**
 * `user` already includes the unsaved edits, so a picker opened twice starts from the value picked
 * the first time.
 */
function ProfileRows({ state, user }: { state: UserDetailsState; user: UserDataModel }) {
  // Turns a picker into a tap handler: it opens on the current user and its answer goes to `edit`.
  // Picking 180 merges { height: '180' }, while a cancelled picker passes undefined, which changes
  // nothing.
  const pick = (picker: (user: UserDataModel) => Promise<Partial<UserDataModel> | undefined>) => async () =>
    state.edit(await picker(user))
  // Binds a text field to one key of the record. A missing value becomes an empty text, which
  // keeps the input controlled from the start.
  const text = (key: keyof UserDataModel, maxLength?: number) => ({
    value: String(user[key] ?? ''),
    maxLength,
    // Merged at each change rather than on blur, so a save straight after typing includes the last
    // character.
    onChange: (typed: string) => state.edit({ [key]: typed }),
  })
  // Leaving the chooser without a choice yields undefined, and `chooseAvatar` then keeps the
  // earlier picture.
  const showImagePicker = async () =>
    state.chooseAvatar(await showPage<AvatarChoice>(<UserPhotoChooseV current={state.avatar} />))
  // The block is inert during a run, so the record being saved can't be edited on screen. GENDERS
  // counts from 0 but `sex` from 1: 2 reads index 1, 女, and a missing value reads index -1 and
  // falls back to 未知.
  return (
    <section className={styles.block} inert={state.isRunning()}>
      <TapRow title="头像" onTap={showImagePicker}>
        <AvatarPicture choice={state.avatar} size={120} />
      </TapRow>
      <TapRow title="用户名" onTap={() => state.copyUserName()}>
        {user.userName}
      </TapRow>
      <TextRow title="昵称" {...text('nickName', 15)} />
      <TapRow title="性别" onTap={pick(showSexPicker)}>
        {GENDERS[(user.sex ?? 0) - 1] ?? '未知'}
      </TapRow>
      <TapRow title="地区" onTap={pick(showCityPicker)}>
        {user.province} {user.city}
      </TapRow>
      <TapRow title="身高" onTap={pick((user) => showBodilyPicker('height', user))}>
        {user.height && `${user.height}cm`}
      </TapRow>
      <TapRow title="体重" onTap={pick((user) => showBodilyPicker('weight', user))}>
        {user.weight && `${user.weight}kg`}
      </TapRow>
      <TapRow title="出生日期" onTap={pick(showDatePicker)}>
        {user.birthday}
      </TapRow>
      <TextRow title="职业" {...text('profession')} />
      <TextRow title="紧急联系人" {...text('emergencyContact', 5)} />
      <TextRow title="紧急联系人电话" formatter={phoneOnly} {...text('emergencyContactPhone')} />
      <label className={styles.signature}>
        个性签名
        <TextField maxLines={6} hint="快来添加你的个性签名~" {...text('signature', 100)} />
      </label>
    </section>
  )
}

/**
 * The second block shows what the session's user holds, not the edits, so a phone or WeChat
 * binding appears there without a save.
 */
export default function UserDetailsView() {
  const state = useViewState(UserDetailsState, {})
  // Undefined until the record has loaded, which is why the rows below fall back to the loader's
  // value.
  const { user, boundPhone } = state
  // It sits in the app bar, outside the loader, so it can be tapped before there is a record;
  // `saveUserDetail` answers that with a toast.
  const save = (
    <Button look="text" onClick={() => state.saveUserDetail()}>
      保存
    </Button>
  )
  return (
    <>
      <AppNavBar title="个人信息" actions={save} />
      <LoaderView loader={state.profile}>
        {(loaded) => (
          <div className={styles.page}>
            <ProfileRows state={state} user={user ?? loaded} />
            <h2 className={styles.caption}>绑定</h2>
            <section className={styles.block}>
              <TapRow title="绑定手机号" onTap={() => state.openPhone()}>
                {boundPhone ? PrivacyDimmerTool.maskMobile(boundPhone) : '未绑定'}
              </TapRow>
              <TapRow title="绑定微信" onTap={() => state.openWechat()}>
                {state.hasWechat ? '已绑定' : '未绑定'}
              </TapRow>
              <TapRow title="修改密码" onTap={() => state.openPassword()} />
              <TapRow title="注销账号" onTap={() => state.openDeletion()} />
            </section>
          </div>
        )}
      </LoaderView>
    </>
  )
}
