import type { ComponentProps, ReactNode } from 'react'
import { Button } from '@/components/buttons/button'
import { cx } from '@/platform/class_names'
import styles from './entry_form_sheet.module.css'

export function TallSheet({ children }: { children: ReactNode }) {
  return <div className={styles.tall}>{children}</div>
}

/** The grey ground of an entry form in `PickUtil.showBottomDialog`. It keeps its size under the keyboard. */
export function EntryFormSheet({ children }: { children: ReactNode }) {
  return <section className={styles.sheet}>{children}</section>
}

/** One of the pills at an entry form's foot. */
export function EntryFormButton({ className, ...props }: ComponentProps<typeof Button>) {
  return <Button {...props} className={cx(styles.button, className)} />
}
