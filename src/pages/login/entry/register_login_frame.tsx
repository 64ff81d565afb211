/*
 * Draws the page around the login or registration form: title, the form as a card, the buttons for
 * other providers and the agreement box. Its own state serves the providers and the box, while the
 * form inside brings its own. A provider's button goes through `whenAgreed` before `getUser`, the
 * same gate that the login form uses. The tick lives in `G`, not in the state, so the box has to
 * change it through `setAgreed`, which also redraws.
 */
import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useViewState } from '@/platform/view_state'
import { openTerms } from '@/service/open_terms'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { whenAgreed } from './complete_login'
import styles from './entry.module.css'
import { RegisterLoginState } from './register_login_state'

/**
 * Icons are functions, so `Res` is asked at drawing time and not when the module loads. `target`
 * is both the React key and the argument of `getUser`.
 */
const PROVIDERS = [
  { target: 'qq', label: 'QQ登录', icon: () => Res.qq },
  { target: 'wechat', label: '微信登录', icon: () => Res.weiXin },
  { target: 'apple', label: '通过 Apple 登录', icon: () => Res.png('apple_id') },
] as const

/** What surrounds the login and the registration form. */
export function RegisterLoginFrame({ children }: { children: ReactNode }) {
  // Mounting this state also clears the tick, so the page opens with the box empty.
  const state = useViewState(RegisterLoginState, {})
  return (
    <div className={styles.page}>
      <img className={styles.picture} src={Res.userTitleBackground} alt="" />
      <AppNavBar bgColor="transparent" titleColor="#fff" brightness="dark" />
      <h1 className={styles.title}>登录后体验更多精彩</h1>
      <div className={styles.card}>{children}</div>
      <p className={styles.others}>第三方登录</p>
      <div className={styles.providers}>
        {PROVIDERS.filter(({ target }) => target !== 'apple' || state.offersApple).map(
          ({ target, label, icon }) => (
            <button type="button" key={target} onClick={() => whenAgreed(() => state.getUser(target))}>
              <img src={icon()} alt={label} />
            </button>
          ),
        )}
      </div>
      <div className={styles.agreement}>
        <label>
          <input
            type="checkbox"
            checked={G.loginXieyiTicked}
            onChange={(event) => state.setAgreed(event.target.checked)}
          />
          我已阅读并同意
        </label>
        <button
          type="button"
          onClick={() => openTerms(state, 'serviceClauseUrl', { title: 'Korvel用户协议' })}
        >
          《用户协议》
        </button>
        和
        <button
          type="button"
          onClick={() => openTerms(state, 'privacyClauseUrl', { title: 'Korvel隐私协议' })}
        >
          《隐私协议》
        </button>
        ,
      </div>
      <p className={styles.notice}>未注册绑定的手机号验证成功后将自动注册</p>
    </div>
  )
}
