/*
 * Draws the PIN entry: one real input takes the digits, and a row of cells shows how many there
 * are. The text lives in the state object, which filters and judges it, so the input shows only
 * what the state has accepted.
 */
import { useEffect, useRef } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { useViewState } from '@/platform/view_state'
import type { TeenagerModeParametersModel } from '@/routes/entity/page_routers'
import styles from './teenager_mode.module.css'
import { PIN_LENGTH, TeenagerModePWState } from './teenager_mode_pw_state'

export default function TeenagerModePWBody(props: { args: TeenagerModeParametersModel }) {
  const state = useViewState(TeenagerModePWState, props)
  // A page that can't be popped passes null as the bar's leading item, to leave out the back
  // button; undefined counts as not passed and keeps the bar's default.
  const { isSetPassword, isTimeInput, isCanPop } = props.args
  const field = useRef<HTMLInputElement>(null)
  // Focuses once after mounting, so typing can start without a tap, and without scrolling the page
  // to the input.
  useEffect(() => field.current?.focus({ preventScroll: true }), [])
  return (
    <>
      <AppNavBar title={isSetPassword ? '设置密码' : '输入密码'} leading={isCanPop ? undefined : null} />
      <section className={styles.pin}>
        <h2>{state.heading}</h2>
        <label>
          {Array.from({ length: PIN_LENGTH }, (_, cell) => (
            <i key={cell} data-filled={cell < state.text.length || undefined} />
          ))}
          <input
            ref={field}
            type="password"
            inputMode="numeric"
            autoComplete="off"
            aria-label="监护密码"
            value={state.text}
            onChange={(event) => state.onChange(event.target.value)}
          />
        </label>
        {isTimeInput && <p>已到休息时间，需要监护人密码才可以继续使用</p>}
      </section>
    </>
  )
}
