/*
 * The first step to a new password: a phone number and a slider to drag before going on. The state
 * decides whether the number is valid and whether the slider has been passed; this component draws
 * both and reports input back.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { AccountForm, PhoneField } from '@/components/forms/account_form'
import { SliderVerify } from '@/components/forms/slider_verify'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import styles from './password.module.css'
import { InputPhoneViewState } from './password_states'

export default function InputPhoneView() {
  const state = useViewState(InputPhoneViewState, {})
  // The slider is keyed by the number, so each edit or clearing puts it back to its start, in step
  // with the state, which drops `verified` at the same moment. It can be dragged once the number
  // is valid; until then a tap lets the state explain why not.
  return (
    <>
      <AppNavBar title="忘记密码" />
      <AccountForm action="下一步" inert={state.isRunning()} onSubmit={() => state.onNextButtonClick()}>
        <PhoneField
          placeholder="请输入手机号"
          enterKeyHint="done"
          value={state.phone}
          onChange={(text) => state.onPhoneNumberChange(text)}
        >
          {state.phone && (
            <button
              type="button"
              className={styles.clear}
              aria-label="清除"
              onClick={() => state.onPhoneNumberChange('')}
            >
              <Icon name="close" />
            </button>
          )}
        </PhoneField>
        <div className={styles.slider}>
          <SliderVerify
            key={state.phone}
            label={state.verified ? '验证成功' : '请按住滑块拖到最右'}
            className={state.verified ? styles.verified : styles.waiting}
            canDrag={state.isValid}
            onTapDown={() => state.onSliderTapDown()}
            onSuccess={() => state.onVerifySuccess()}
          />
        </div>
      </AccountForm>
    </>
  )
}
