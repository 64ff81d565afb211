import { type SyntheticEvent, useState } from 'react'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import { Res } from '@/utils/res'
import { Icon } from '../icons'
import { DialogFrame } from './dialog_frame'
import styles from './password_dialog.module.css'

export interface PasswordTexts {
  /** What is asked for, such as 观看密码. */
  subject: string
  button: string
  note?: string
}

/** Closes with the typed password. */
export function PasswordDialog({ subject, button, note, onLeave }: PasswordTexts & { onLeave?: () => void }) {
  const [password, setPassword] = useState('')
  const close = useClose()
  const prompt = `请输入${subject}`

  const submit = (event: SyntheticEvent) => {
    event.preventDefault()
    if (password.length === 4) close(password)
    else G.toast(password ? `请输入4位${subject}` : prompt)
  }
  const leave = () => {
    close()
    onLeave?.()
  }

  const back = (
    <button type="button" className={styles.back} aria-label="返回" onClick={leave}>
      <Icon name="back" />
    </button>
  )
  const form = (
    <form className={styles.form} onSubmit={submit}>
      <label>
        <img src={Res.png('icon_text_form_write')} alt="" />
        <input
          value={password}
          placeholder={prompt}
          autoComplete="off"
          autoCapitalize="off"
          enterKeyHint="done"
          onChange={(event) => setPassword(event.target.value)}
        />
      </label>
      <button type="submit">{button}</button>
      {note && <p>{note}</p>}
    </form>
  )
  return <DialogFrame title={prompt} leading={back} content={form} />
}
