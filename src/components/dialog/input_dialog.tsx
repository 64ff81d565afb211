/*
 * Holds the typed text in local state and lets the caller's `check` decide whether it may leave
 * the dialog. Submitting either toasts the problem and keeps the dialog open with the text in
 * place, or closes it with the text as its result. The back arrow takes the other way out: it
 * closes without a result and then tells the owner.
 */
import { type SyntheticEvent, useState } from 'react'
import { Button } from '@/components/buttons/button'
import { Icon } from '@/components/pictures/icons'
import { useClose } from '@/platform/route_context'
import { G } from '@/utils/g'
import { DialogFrame } from './dialog_frame'
import styles from './input_dialog.module.css'

interface InputDialogProps {
  title: string
  hint: string
  icon: string
  button: string
  note?: string
  /** What is wrong with the text, if anything. */
  check: (text: string) => string | undefined
  /** Runs after the back arrow has closed the dialog. */
  onLeave?: () => void
}

/** Asks for one line of text and closes with it. */
export function InputDialog({ title, hint, icon, button, note, check, onLeave }: InputDialogProps) {
  const [text, setText] = useState('')
  const close = useClose()

  // Serves both the button and the keyboard's enter key, because the input sits in a form.
  const submit = (event: SyntheticEvent) => {
    // Without this the browser would submit the form itself and reload the page.
    event.preventDefault()
    const problem = check(text)
    // The text is passed on exactly as typed, with any spaces around it.
    if (problem) G.toast(problem)
    else close(text)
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
        <img src={icon} alt="" />
        <input
          value={text}
          placeholder={hint}
          autoComplete="off"
          autoCapitalize="off"
          enterKeyHint="done"
          onChange={(event) => setText(event.target.value)}
        />
      </label>
      <Button type="submit">{button}</Button>
      {note && <p>{note}</p>}
    </form>
  )
  return <DialogFrame title={title} leading={back} content={form} />
}
