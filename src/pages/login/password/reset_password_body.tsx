/*
 * Shows the last step of a password reset: two fields for the new password and a finish button.
 * Both values live in the view state, so each keystroke goes out through change and comes back as
 * a prop. Submitting hands over to onFinishClick, which takes both entries from the state, and the
 * form is inert while that runs, so a second submit can't overlap the first.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { AccountField, AccountForm } from '@/components/forms/account_form'
import { useViewState } from '@/platform/view_state'
import type { RouteArgs } from '@/routes/route_types'
import { ResetPasswordViewState } from './password_states'

export default function ResetPasswordView(props: { args: RouteArgs<'/resetPassWord'> }) {
  const state = useViewState(ResetPasswordViewState, props)
  return (
    <>
      <AppNavBar title="重置密码" />
      <AccountForm action="完成" inert={state.isRunning()} onSubmit={() => state.onFinishClick()}>
        <AccountField
          type="password"
          autoComplete="new-password"
          placeholder="请输入新密码"
          enterKeyHint="next"
          value={state.password}
          onChange={(password) => state.change({ password })}
        />
        <AccountField
          type="password"
          autoComplete="new-password"
          placeholder="请确认新密码"
          value={state.confirmation}
          onChange={(confirmation) => state.change({ confirmation })}
        />
      </AccountForm>
    </>
  )
}
