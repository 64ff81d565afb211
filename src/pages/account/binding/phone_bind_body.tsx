/*
 * Draws the phone form for a first binding and for a change of number, while PhoneBindState holds
 * the typed values and sends them. The number passed in `args` selects the mode, and with it the
 * title, hints and SMS purpose.
 */
import { PhoneCodeType } from '@/common/phone_code_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { AccountField, AccountForm, CodeField, FormPrompt, PhoneField } from '@/components/forms/account_form'
import { SmsCodeButton } from '@/components/forms/sms_code_button'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import { PrivacyDimmerTool } from '@/utils/host/privacy_dimmer_tool'
import { PhoneBindState } from './phone_bind_state'

export default function PhoneBindBody(props: { args?: string }) {
  const state = useViewState(PhoneBindState, props)
  // The submit button needs both a valid number and a code that isn't blank. During a request the
  // form is inert, so what was sent can't be edited underneath it.
  const { phone, isRebinding, isValid } = state
  // The old number is shown masked, but compared in full: typing it again gives the SMS button a
  // refusal text, as a change needs a different number.
  const bound = props.args
  return (
    <>
      <AppNavBar title={isRebinding ? '改绑手机号' : '手机绑定'} />
      <FormPrompt>
        <Icon name="shield" />
        {isRebinding ? '已绑定手机验证，让账户更加安全' : '新手机验证好，即可绑定成功'}
      </FormPrompt>
      <AccountForm
        action="完成"
        disabled={!isValid || !state.code.trim()}
        inert={state.isRunning()}
        onSubmit={() => state.onSave()}
      >
        {bound && (
          <AccountField
            leading="已绑号码"
            aria-label="已绑号码"
            value={PrivacyDimmerTool.maskMobile(bound)}
            readOnly
          />
        )}
        <PhoneField
          leading="中国 +86"
          placeholder={isRebinding ? ' 请输入新手机号码' : ' 请输入手机号码'}
          value={phone}
          onChange={(phone) => state.change({ phone })}
        />
        <CodeField maxLength={6} value={state.code} onChange={(code) => state.change({ code })}>
          <SmsCodeButton
            phone={phone}
            purpose={isRebinding ? PhoneCodeType.changebind : PhoneCodeType.binding}
            label="免费获取"
            dim={!isRebinding && !isValid}
            refusal={phone === bound ? '请输入与已绑号码不同的手机号码' : undefined}
          />
        </CodeField>
      </AccountForm>
    </>
  )
}
