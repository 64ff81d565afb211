/*
 * Draws the real-name form with its two ways: typing name and ID number, or photographing the
 * card. Tabs and horizontal swipes switch between them through `setWay`, and the submit button
 * leads to `checkCode` in either. RealNameAuthState holds the values, so fields that disappear
 * with a switch come back filled.
 */
import { type TouchEvent, useRef } from 'react'
import { PhoneCodeType } from '@/common/phone_code_type'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { AccountField, AccountForm, CodeField } from '@/components/forms/account_form'
import { SmsCodeButton } from '@/components/forms/sms_code_button'
import { TabBar } from '@/components/tabs/tab_bar'
import { useViewState } from '@/platform/view_state'
import { RealNameAuthView } from '../real_name_auth_view'
import styles from './real_name_auth_body.module.css'
import { RealNameAuthState, Way } from './real_name_auth_state'

/**
 * The distance in CSS pixels that a swipe must exceed; exactly 80 doesn't switch.
 */
const SWIPE_PX = 80

const _title = (text: string) => <span className={styles.title}>{text}</span>

export default function RealNameAuthBody() {
  // The state also survives as the holder of both SMS codes: the one code field shows whichever
  // belongs to the current way.
  const state = useViewState(RealNameAuthState, {})
  // Both ways share one form, and so one countdown; there are no pages to scroll between.
  const touchedAt = useRef(0)
  const onTouchEnd = ({ changedTouches }: TouchEvent) => {
    // A lifted finger is no longer in `touches`, so its last position has to come from
    // `changedTouches`.
    const moved = changedTouches[0].clientX - touchedAt.current
    // From x = 300 to 200 it moved -100, a swipe to the left that shows the card way; the reverse
    // gives +100 and the typed way. Swiping towards the way already shown does nothing, as
    // `setWay` ignores it.
    if (Math.abs(moved) > SWIPE_PX) state.setWay(moved < 0 ? Way.card : Way.typed)
  }
  // The back button closes with the last recorded failure, so whoever opened the page learns why
  // it didn't succeed. The tab positions are the values of Way. The countdown label drops its
  // seconds once fewer than 1 is left.
  return (
    <>
      <AppNavBar title="实名认证" onBack={() => state.close(RealNameAuthView.lastFailure)} />
      <div className={styles.page}>
        <div
          className={styles.card}
          onTouchStart={({ touches }) => {
            // Kept in a ref, because a touch needs no redraw.
            touchedAt.current = touches[0].clientX
          }}
          onTouchEnd={onTouchEnd}
        >
          <TabBar
            className={styles.tabs}
            look="stroke"
            tabs={['方式一', '方式二']}
            index={state.way}
            onChange={(way) => state.setWay(way)}
          />
          <AccountForm
            action={state.way === Way.typed ? '校验' : '拍摄身份证正反面'}
            inert={state.isRunning()}
            onSubmit={() => state.checkCode()}
          >
            {state.way === Way.typed && (
              <>
                <AccountField
                  leading={_title('真实姓名')}
                  placeholder="请输入真实姓名"
                  enterKeyHint="next"
                  value={state.name}
                  onChange={(name) => state.change({ name })}
                />
                <AccountField
                  leading={_title('身份证号')}
                  placeholder="请输入身份证号码"
                  enterKeyHint="next"
                  autoComplete="off"
                  value={state.idCard}
                  onChange={(idCard) => state.change({ idCard })}
                />
              </>
            )}
            <AccountField
              leading={_title('手机号码')}
              aria-label="手机号码"
              value={state.maskedPhone}
              readOnly
            >
              <SmsCodeButton
                phone={state.phone}
                purpose={PhoneCodeType.realName}
                label="获取验证码"
                waiting={(seconds) => (seconds < 1 ? '获取验证码' : `${seconds}s后重新获取`)}
              />
            </AccountField>
            <CodeField
              leading={_title('验证码')}
              placeholder="请输入"
              value={state.code}
              onChange={(code) => state.change({ code })}
            />
          </AccountForm>
        </div>
      </div>
    </>
  )
}
