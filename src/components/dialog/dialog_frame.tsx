import type { ReactNode } from 'react'
import { Button } from '@/components/buttons/button'
import { cx } from '@/platform/class_names'
import { useClose } from '@/platform/route_context'
import styles from './dialog_frame.module.css'

interface FrameProps {
  title: string
  /** At the left end of the title band. */
  leading?: ReactNode
  content: ReactNode
  /** The row of buttons. */
  children?: ReactNode
}

export function DialogFrame({ title, leading, content, children }: FrameProps) {
  return (
    <section className={styles.frame}>
      <header>
        {leading}
        <h2>{title}</h2>
      </header>
      <div className={styles.content}>{content}</div>
      {children && <footer>{children}</footer>}
    </section>
  )
}

interface ButtonProps {
  label: string
  primary?: boolean
  /** Grey, though it still answers a tap. */
  muted?: boolean
  costs?: boolean
  /** Without an action the button closes its dialog with `result`. */
  onTap?: () => void
  result?: unknown
}

export function DialogButton({ label, primary, muted, costs, onTap, result }: ButtonProps) {
  const close = useClose()
  return (
    <Button
      look={primary ? 'filled' : 'plain'}
      className={cx(styles.button, !primary && styles.secondary, muted && styles.muted)}
      data-costs={costs}
      onClick={() => (onTap ? onTap() : close(result))}
    >
      {label}
    </Button>
  )
}
