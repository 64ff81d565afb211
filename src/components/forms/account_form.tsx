// The parts of the forms that sign in and look after an account.
import type { ComponentProps, ReactNode } from 'react'
import { Button } from '@/components/buttons/button'
import { cx } from '@/platform/class_names'
import styles from './account_form.module.css'

interface FormProps {
  /** Of the button at its end, which Enter presses too. */
  action: string
  disabled?: boolean
  onSubmit(): unknown
  /** Filled boxes in place of underlined rows. */
  boxed?: boolean
  className?: string
  children: ReactNode
}

export function AccountForm({ action, disabled, onSubmit, boxed, className, children }: FormProps) {
  return (
    <form
      className={cx(styles.form, boxed && styles.boxed, className)}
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
  onChange?(text: string): void
}

/** Its children follow the text. */
export function AccountField({ leading, children, onChange, ...input }: FieldProps) {
  return (
    <div className={styles.field}>
      {leading && <span className={styles.leading}>{leading}</span>}
      <input
        autoCapitalize="off"
        autoCorrect="off"
        spellCheck={false}
        enterKeyHint="done"
        {...input}
        onChange={(event) => onChange?.(event.target.value)}
      />
      {children}
    </div>
  )
}

export function PhoneField(props: FieldProps) {
  return <AccountField type="tel" autoComplete="tel-national" enterKeyHint="next" {...props} />
}

export function CodeField(props: FieldProps) {
  return (
    <AccountField inputMode="numeric" autoComplete="one-time-code" placeholder="请输入验证码" {...props} />
  )
}

/** The tinted strip under the title bar. */
export function FormPrompt({ children }: { children: ReactNode }) {
  return <p className={styles.prompt}>{children}</p>
}
