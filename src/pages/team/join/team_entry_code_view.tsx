/*
 * Runs the password form inside a dialog and leaves the request to the `check` it is given. Its
 * answer travels through `close`: true or false after a completed check, undefined when dismissed.
 */
import { type SyntheticEvent, useState } from 'react'
import { useClose } from '@/platform/route_context'
import { useAction } from '@/platform/view_state'
import type { Reply } from '@/request/reply'
import { G } from '@/utils/g'
import styles from './team_join.module.css'

/** Asks for a team's join password. Closed with true for the right one. */
export function TeamEntryCodeView({ check }: { check: (code: string) => Promise<Reply> }) {
  const [code, setCode] = useState('')
  const close = useClose()
  const action = useAction()

  const submit = (event: SyntheticEvent) => {
    // Otherwise the browser would submit the form itself and load a new page.
    event.preventDefault()
    if (!code) return
    void action.run(async () => {
      const reply = await check(code)
      // A failed request leaves the dialog open with the typed code, ready for another try.
      if (!reply.okOrToast('操作失败')) return
      // Strictly true: any other data in a successful reply counts as a wrong password.
      if (reply.data !== true) G.toast('密码错误')
      close(reply.data === true)
    })
  }

  return (
    <form className={styles.dialog} onSubmit={submit}>
      <h2>输入加入球队密码</h2>
      <input
        type="password"
        inputMode="numeric"
        maxLength={18}
        autoComplete="off"
        aria-label="球队密码"
        value={code}
        onChange={(event) => setCode(event.target.value)}
      />
      <footer>
        <button type="button" onClick={() => close()}>
          关闭
        </button>
        <button type="submit">确定</button>
      </footer>
    </form>
  )
}
