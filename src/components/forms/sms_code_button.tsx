import { useState } from 'react'
import { cx } from '@/platform/class_names'
import { stopwatch } from '@/platform/moment'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { ValidatePhoneNum } from '@/utils/text/string_tool'
import { CountdownView } from './countdown_view'
import styles from './sms_code_button.module.css'

interface Props {
  phone: string
  /** A `PhoneCodeType`. */
  purpose: number
  label: string
  /** It still takes taps, to say what is wrong with the number. */
  dim?: boolean
  /** A grey box in place of the link. */
  boxed?: boolean
  /** A toast in place of the code, for a valid number that the form can't use. */
  refusal?: string
  /** In place of "重新获取 59 s". */
  waiting?: (seconds: number) => string
}

/** Asks for an SMS code through the captcha, then counts down until it may ask again for the same number. */
export function SmsCodeButton({ phone, purpose, label, dim, boxed, refusal, waiting }: Props) {
  /** The stopwatch of the last code that each number was sent. */
  const [watches, setWatches] = useState<Record<string, (() => number) | undefined>>({})
  const since = watches[phone]

  function getSmsCode() {
    if (!phone.trim()) return G.toast('请输入手机号码')
    if (!ValidatePhoneNum.phoneNumber(phone)) return G.toast('请输入正确的手机号码')
    if (refusal) return G.toast(refusal)
    const onReply = (code: number) => {
      if (code === 200) setWatches((known) => ({ ...known, [phone]: stopwatch() }))
    }
    void new RequestTool().user.showGraphValidateCode(onReply, purpose, phone)
  }

  function updateIsSend() {
    setWatches((known) => ({ ...known, [phone]: undefined }))
  }

  return since ? (
    <CountdownView key={phone} className={styles.waiting} since={since} text={waiting} onEnd={updateIsSend} />
  ) : (
    <button
      type="button"
      className={cx(styles.send, boxed && styles.boxed)}
      data-dim={dim || undefined}
      onClick={getSmsCode}
    >
      {label}
    </button>
  )
}
