/*
 * The login page with two tabs, by SMS code and by password. Both tabs use the same state class
 * with a different `type`, and `_form` gives them the same button, locks and submit path. Input
 * goes to the state through `change`, and submitting passes the agreement check before `onLogin`.
 * `RegisterLoginFrame` supplies the surroundings, with the agreement box and the other providers.
 */
import { useState } from 'react'
import { PhoneCodeType } from '@/common/phone_code_type'
import { AccountField, AccountForm, CodeField, PhoneField } from '@/components/forms/account_form'
import { SmsCodeButton } from '@/components/forms/sms_code_button'
import { Icon } from '@/components/pictures/icons'
import { TabBar } from '@/components/tabs/tab_bar'
import { useViewState } from '@/platform/view_state'
import { G } from '@/utils/g'
import { nameOrPhone } from '@/utils/text/phone_number'
import { ValidatePhoneNum } from '@/utils/text/string_tool'
import { whenAgreed } from './entry/complete_login'
import styles from './entry/entry.module.css'
import { LoginState, LoginType } from './entry/login_state'
import { RegisterLoginFrame } from './entry/register_login_frame'

/**
 * What both forms share. The caller judges the account by its own rule; the secret just has to
 * hold more than spaces, so a valid number with "  " as its code keeps the button disabled.
 * `inert` bars input while a request runs.
 */
const _form = (state: LoginState, hasAccount: boolean) => ({
  boxed: true,
  className: styles.form,
  action: '登录',
  disabled: !hasAccount || !state.secret.trim(),
  inert: state.isRunning(),
  // `onLogin` is called inside the gate, so without the terms and the tick no request is sent.
  onSubmit: () => whenAgreed(() => state.onLogin()),
})

function MobileLogin() {
  const state = useViewState(LoginState, { type: LoginType.code })
  // Decides both whether the form can be submitted and whether the SMS button looks dim.
  const isValid = ValidatePhoneNum.phoneNumber(state.account)
  return (
    <AccountForm {..._form(state, isValid)}>
      <PhoneField
        leading={<Icon name="phone" />}
        placeholder="请输入手机号码"
        value={state.account}
        onChange={(account) => state.change({ account })}
      />
      <CodeField
        leading={<Icon name="shield" />}
        maxLength={6}
        value={state.secret}
        onChange={(secret) => state.change({ secret })}
      >
        <SmsCodeButton
          phone={state.account}
          purpose={PhoneCodeType.login}
          label="发送验证码"
          boxed
          dim={!isValid}
        />
      </CodeField>
    </AccountForm>
  )
}

function AccountLogin() {
  // The account may be a name here, so any text that is not blank will do, where the other tab
  // demands a valid phone number. What is typed passes through `nameOrPhone` before it is stored.
  const state = useViewState(LoginState, { type: LoginType.password })
  // Switches the field between dots and plain text, along with the eye's icon and label; the
  // secret itself stays the same.
  const { hidden } = state
  return (
    <AccountForm {..._form(state, state.account.trim() !== '')}>
      <AccountField
        leading={<Icon name="person" />}
        placeholder=" 请输入账号"
        autoComplete="username"
        enterKeyHint="next"
        value={state.account}
        onChange={(account) => state.change({ account: nameOrPhone(account) })}
      />
      <AccountField
        leading={<Icon name="lock" />}
        type={hidden ? 'password' : 'text'}
        placeholder="请输入密码"
        autoComplete="current-password"
        value={state.secret}
        onChange={(secret) => state.change({ secret })}
      >
        <button
          type="button"
          className={styles.eye}
          aria-label={hidden ? '显示密码' : '隐藏密码'}
          onClick={() => state.change({ hidden: !hidden })}
        >
          <Icon name={hidden ? 'eyeOff' : 'eye'} />
        </button>
      </AccountField>
      <button type="button" className={styles.link} onClick={() => G.pushNamed('/inputPhoneNumber')}>
        忘记密码
      </button>
    </AccountForm>
  )
}

export default function LoginView() {
  // Index 0 is the SMS tab, 1 the password tab. The one not shown is unmounted, so switching
  // starts with an empty form and the SMS code of one tab never turns up as the password of the
  // other.
  const [tab, setTab] = useState(0)
  return (
    <RegisterLoginFrame>
      <TabBar
        className={styles.tabs}
        look="stroke"
        tabs={['手机登录', '账号登录']}
        index={tab}
        onChange={setTab}
      />
      {tab === 0 ? <MobileLogin /> : <AccountLogin />}
    </RegisterLoginFrame>
  )
}
