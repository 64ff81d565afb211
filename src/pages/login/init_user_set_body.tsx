import type { SyntheticEvent } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Button } from '@/components/buttons/button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { UserDataModel } from '@/models/account/user_data_model'
import { useViewState } from '@/platform/view_state'
import styles from './init_user_set_body.module.css'
import { InitUserSetState } from './init_user_set_state'

export default function InitUserSetBody(props: { user: UserDataModel }) {
  const state = useViewState(InitUserSetState, props)
  const submit = (event: SyntheticEvent) => {
    event.preventDefault()
    if (state.step === 'photo') state.change({ step: 'name' })
    else void state.onConfirm()
  }
  return (
    <>
      <AppNavBar onBack={() => state.back()} />
      <form className={styles.form} onSubmit={submit}>
        {state.step === 'photo' ? (
          <>
            <h2>真棒！选择你喜欢的头像吧</h2>
            <p>有趣的头像会为你加分哦</p>
            <div className={styles.avatars}>
              {state.avatars.map((photo, index) => (
                <button
                  type="button"
                  key={photo}
                  aria-label={`头像${index + 1}`}
                  aria-pressed={photo === state.photo}
                  onClick={() => state.change({ photo })}
                >
                  <CusImgCacheView url={photo} imageType={ImgCacheType.userLogo} w={130} h={130} />
                </button>
              ))}
            </div>
          </>
        ) : (
          <>
            <h2>对了，你的昵称是？</h2>
            <input
              value={state.nickName}
              maxLength={15}
              placeholder="2-15个字符  支持中英文"
              enterKeyHint="done"
              onChange={(event) => state.change({ nickName: event.target.value })}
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
