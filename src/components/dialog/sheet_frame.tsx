import type { ComponentProps, ReactNode } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { useKeyboardInset } from '@/platform/keyboard'
import { useClose } from '@/platform/route_context'
import styles from './sheet_frame.module.css'

type Props = Omit<ComponentProps<'section'>, 'ref' | 'onSubmit'> & {
  /** Makes the sheet a form. */
  onSubmit?: () => unknown
}

/** The white ground of a bottom sheet, above the keyboard. It doesn't scroll: something in it does. */
export function SheetFrame({ className, style, onSubmit, ...props }: Props) {
  const Tag = onSubmit ? 'form' : 'section'
  return (
    <Tag
      {...props}
      className={cx(styles.sheet, className)}
      style={{ ...style, marginBottom: useKeyboardInset() }}
      onSubmit={(event) => {
        event.preventDefault()
        onSubmit?.()
      }}
    />
  )
}

/** A sheet's title, with the button that closes it: a cross, or `closeText`. */
export function SheetHeader({ closeText, children }: { closeText?: string; children: ReactNode }) {
  const close = useClose()
  return (
    <header className={styles.header}>
      <h2 className="ellipsis">{children}</h2>
      <button type="button" aria-label={closeText ?? '关闭'} onClick={() => close()}>
        {closeText ?? <Icon name="close" className={styles.cross} />}
      </button>
    </header>
  )
}
