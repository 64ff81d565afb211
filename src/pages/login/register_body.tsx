/*
 * Shows the registration form, a phone number and a texted code, inside the frame of the entry
 * pages. Both values live in the view state, and the code button reads the phone from there, so it
 * follows what is being typed. Submitting stays disabled until each field holds something besides
 * spaces; the form of the number isn't checked here. The button below the form closes the page,
 * which leads back to the sign-in.
 */
import { PhoneCodeType } from '@/common/phone_code_type'
import { AccountForm, CodeField, PhoneField } from '@/components/forms/account_form'
import { SmsCodeButton } from '@/components/forms/sms_code_button'
import { useViewState } from '@/platform/view_state'
import styles from './entry/entry.module.css'
import { RegisterLoginFrame } from './entry/register_login_frame'
import { RegisterState } from './entry/register_state'

export default function RegisterView() {
  const state = useViewState(RegisterState, {})
  return (
    <RegisterLoginFrame>
      <h2 className={styles.heading}>注册</h2>
      <AccountForm
        className={styles.form}
        action="注册"
        disabled={!state.phone.trim() || !state.code.trim()}
        inert={state.isRunning()}
        onSubmit={() => state.onRegister()}
      >
        <PhoneField
          leading="中国 +86"
          placeholder=" 请输入手机号码"
          value={state.phone}
          onChange={(phone) => state.change({ phone })}
        />
        <CodeField value={state.code} onChange={(code) => state.change({ code })}>
          <SmsCodeButton phone={state.phone} purpose={PhoneCodeType.register} label="免费获取" />
        </CodeField>
      </AccountForm>
      <button type="button" className={styles.back} onClick={() => state.close()}>
        返回登录
      </button>
    </RegisterLoginFrame>
  )
}
