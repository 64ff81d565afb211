/*
 * Fits the general input dialog to a password of four characters, building the title, hint and
 * error messages from `subject`.
 */
import { Res } from '@/utils/look/res'
import { InputDialog } from './input_dialog'

export interface PasswordTexts {
  /** What is asked for, such as 观看密码. */
  subject: string
  button: string
  note?: string
}

/** Closes with the typed password. */
export function PasswordDialog({ subject, ...rest }: PasswordTexts & { onLeave?: () => void }) {
  const prompt = `请输入${subject}`
  const check = (password: string) => {
    // Only the length counts: 'ab12' passes, '123' gets the message about four characters, and an
    // empty text gets the prompt.
    if (password.length === 4) return undefined
    return password ? `请输入4位${subject}` : prompt
  }
  return (
    <InputDialog
      title={prompt}
      hint={prompt}
      icon={Res.png('icon_text_form_write')}
      check={check}
      {...rest}
    />
  )
}
