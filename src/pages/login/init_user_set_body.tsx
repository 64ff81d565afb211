/*
 * Draws the two steps of a new user's profile, avatar and then nickname, in one form. The state
 * holds the step and both values; this component passes input to it and shows what it says. The
 * back button goes through the state too, as it may mean the earlier step and not the way out.
 */
import type { SyntheticEvent } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { TextField } from '@/components/forms/text_field'
import { AvatarGrid } from '@/components/pictures/avatar_grid'
import type { UserDataModel } from '@/models/account/user_data_model'
import { useViewState } from '@/platform/view_state'
import styles from './init_user_set_body.module.css'
import { InitUserSetState } from './init_user_set_state'

export default function InitUserSetBody(props: { user: UserDataModel }) {
  const state = useViewState(InitUserSetState, props)
  // One submit serves both steps: at the photo it just moves on, even with no avatar chosen, since
  // `onConfirm` checks both values at the end.
  const submit = (event: SyntheticEvent) => {
    event.preventDefault()
    if (state.step === 'photo') state.change({ step: 'name' })
    else void state.onConfirm()
  }
  // Keyed by step, so the form is built anew at each change; the values survive because they live
  // in the state.
  return (
    <>
      <AppNavBar onBack={() => state.back()} />
      <form
        key={state.step}
        className={styles.form}
        inert={state.isRunning()}
        data-step={state.step}
        onSubmit={submit}
      >
        {state.step === 'photo' ? (
          <>
            <h2>真棒！选择你喜欢的头像吧</h2>
            <p>有趣的头像会为你加分哦</p>
            <AvatarGrid
              choice={state.avatar}
              onSelect={(avatar) => state.change({ avatar })}
              onPickOwn={() => state.showImagePicker()}
            />
          </>
        ) : (
          <>
            <h2>对了，你的昵称是？</h2>
            <TextField
              value={state.nickName}
              maxLength={15}
              hint="2-15个字符  支持中英文"
              onChange={(nickName) => state.change({ nickName })}
            />
          </>
        )}
        <Button type="submit" size="large">
          {state.step === 'photo' ? '下一步' : '完成'}
        </Button>
      </form>
    </>
  )
}
