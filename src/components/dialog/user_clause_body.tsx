/*
 * Asks for consent to the service and privacy terms, and closes with true or false. The tick box
 * governs the accept button: until it is ticked, a tap only toasts a reminder and the dialog
 * stays. It is the default export because `UserClauseDialog` loads it through a dynamic import.
 */
import { useState } from 'react'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import { openTerms } from '@/service/open_terms'
import { G } from '@/utils/g'
import { DialogButton, DialogFrame } from './dialog_frame'
import styles from './user_clause_body.module.css'

function Link({ title, address }: { title: string; address: 'serviceClauseUrl' | 'privacyClauseUrl' }) {
  const action = useAction()
  return (
    <button type="button" className={styles.link} onClick={() => void openTerms(action, address, { title })}>
      《{title}》
    </button>
  )
}

export default function UserClauseBody() {
  // Each opening starts unticked, since the state lives only as long as the body is mounted.
  const [ticked, setTicked] = useState(false)
  const close = useClose()
  const accept = () => (ticked ? close(true) : G.toast('请先勾选“我已认真阅读条款”'))
  const content = (
    <div className={styles.text}>
      <p>
        请你务必审慎阅读，充分理解“服务协议”和“隐私政策”各条款，包括但不限于：为了向你提供即时通讯、内容分享等服务，我们需要收集你的设备信息、操作日志等个人信息。你可以在“设置”中查看、变更、删除个人信息并管理你的授权。
      </p>
      <p>
        你可阅读
        <Link title="Korvel服务条款" address="serviceClauseUrl" />和
        <Link title="Korvel隐私条款" address="privacyClauseUrl" />
        了解详细信息。如你同意，请点击“同意”开始接受我们的服务。
      </p>
      <label>
        <input type="checkbox" checked={ticked} onChange={() => setTicked(!ticked)} />
        我已认真阅读各项条款
      </label>
    </div>
  )
  // Refusing needs no tick: without `onTap` the button closes the dialog with its `result`, here
  // false. The accept button has an `onTap`, so it is `accept` that must call `close`.
  return (
    <DialogFrame title="服务协议和隐私政策" content={content}>
      <DialogButton label="不同意" result={false} />
      <DialogButton label="同意" primary muted={!ticked} onTap={accept} />
    </DialogFrame>
  )
}
