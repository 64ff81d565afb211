/*
 * Shows the step in which a user proves by a texted code that the bound phone is theirs. The
 * route's arguments bring the phone and the purpose, which picks the title and the wording, while
 * the typed code lives in the view state. The button beside the field asks for a code of the
 * password kind, whatever the purpose.
 */
import { PhoneCodeType } from '@/common/phone_code_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { AccountForm, CodeField, FormPrompt } from '@/components/forms/account_form'
import { SmsCodeButton } from '@/components/forms/sms_code_button'
import { useViewState } from '@/platform/view_state'
import type { VerifyPhonePageRouter } from '@/routes/entity/page_routers'
import styles from './password.module.css'
import { PasswordFlow, VerifyPhoneViewState } from './password_states'

export default function VerifyPhoneView(props: { args: VerifyPhonePageRouter }) {
  const state = useViewState(VerifyPhoneViewState, props)
  // A missing phone becomes an empty string, which hides the line with the number. Otherwise the
  // first three and last two digits stay readable: 13800001234 shows as 138****34.
  const { phone = '', purpose } = props.args
  const isForgotten = purpose === PasswordFlow.forgotten
  return (
    <>
      <AppNavBar title={purpose === PasswordFlow.change ? '修改密码' : '验证手机'} />
      {isForgotten && <FormPrompt>已绑定手机验证，让手机更安全！</FormPrompt>}
      <AccountForm action="下一步" inert={state.isRunning()} onSubmit={() => state.onNextButtonClick()}>
        {phone && (
          <p className={styles.number}>
            {isForgotten ? '已绑定账号：' : '已绑定手机号：'}
            {phone.slice(0, 3)}****{phone.slice(-2)}
          </p>
        )}
        <CodeField
          outlined
          placeholder="输入验证码"
          value={state.code}
          onChange={(code) => state.setCode(code)}
        >
          <SmsCodeButton phone={phone} purpose={PhoneCodeType.password} label="获取验证码" />
        </CodeField>
      </AccountForm>
    </>
  )
}
