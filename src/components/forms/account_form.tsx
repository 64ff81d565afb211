// The parts of the forms that sign in and look after an account.
import type { ComponentProps, KeyboardEvent, ReactNode } from 'react'
import { Button } from '@/components/buttons/button'
import { cx } from '@/platform/class_names'
import { codeIn, phoneDigits } from '@/utils/text/phone_number'
import styles from './account_form.module.css'
import { showText } from './show_text'

interface FormProps {
  /** Of the button at its end, which Enter presses too. */
  action: string
  disabled?: boolean
  /** While it is being sent. */
  inert: boolean
  onSubmit(): unknown
  /** Filled boxes in place of underlined rows. */
  boxed?: boolean
  className?: string
  children: ReactNode
}

/** The keyboard's "next" key arrives as Enter, which would send the half-filled form. */
function _moveOn(event: KeyboardEvent<HTMLFormElement>): void {
  if (event.key !== 'Enter' || event.nativeEvent.isComposing) return
  const fields = [...event.currentTarget.querySelectorAll<HTMLInputElement>('input:read-write')]
  const index = fields.indexOf(event.target as HTMLInputElement)
  if (fields[index]?.enterKeyHint !== 'next') return
  event.preventDefault()
  fields[index + 1]?.focus()
}

export function AccountForm({ action, disabled, inert, onSubmit, boxed, className, children }: FormProps) {
  return (
    <form
      inert={inert}
      className={cx(styles.form, boxed && styles.boxed, className)}
      onKeyDown={_moveOn}
      onSubmit={(event) => {
        event.preventDefault()
        void onSubmit()
      }}
    >
      {children}
      <Button type="submit" size="large" className={styles.submit} disabled={disabled}>
        {action}
      </Button>
    </form>
  )
}

interface FieldProps extends Omit<ComponentProps<'input'>, 'onChange'> {
  leading?: ReactNode
  /** A box with a line between the text and what follows it. */
  outlined?: boolean
  /** Turns the typed text into the allowed one. */
  formatter?: (typed: string) => string
  onChange?(text: string): void
}

/** Its children follow the text. */
export function AccountField({ leading, outlined, children, formatter, onChange, ...input }: FieldProps) {
  return (
    <div className={cx(styles.field, outlined && styles.outlined)}>
      {leading && <span className={styles.leading}>{leading}</span>}
      <input
        autoCapitalize="off"
        autoCorrect="off"
        spellCheck={false}
        enterKeyHint="done"
        {...input}
        onChange={({ target }) => {
          if (formatter) showText(target, formatter(target.value))
          onChange?.(target.value)
        }}
      />
      {children}
    </div>
  )
}

export function PhoneField(props: FieldProps) {
  return (
    <AccountField
      type="tel"
      autoComplete="tel-national"
      enterKeyHint="next"
      formatter={phoneDigits}
      {...props}
    />
  )
}

export function CodeField({ maxLength, ...props }: FieldProps) {
  return (
    <AccountField
      inputMode="numeric"
      autoComplete="one-time-code"
      placeholder="请输入验证码"
      {...props}
      // The browser's own limit would cut the code off a pasted message.
      formatter={(typed) => codeIn(typed).slice(0, maxLength)}
    />
  )
}

/** The tinted strip under the title bar. */
export function FormPrompt({ children }: { children: ReactNode }) {
  return <p className={styles.prompt}>{children}</p>
}
