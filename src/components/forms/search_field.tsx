import type { ReactNode, Ref } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { useNextUser } from '@/utils/account/next_user'
import styles from './search_field.module.css'
import { TextField } from './text_field'

interface Props {
  ref?: Ref<HTMLInputElement>
  value: string
  hint: string
  maxLength?: number
  /** Translucent white, for a bar in the theme colour. */
  onTheme?: boolean
  /** Whether the button that empties it is shown. By default it is while there is a text. */
  clears?: boolean
  className?: string
  /** At its right end. */
  button?: ReactNode
  onChange: (text: string) => void
  onSubmit?: () => void
  /** In place of an empty `onChange`, where emptying the field is also a search. */
  onClear?: () => void
}

/** The rounded field of a search bar. */
export function SearchField({ ref, value, clears = value !== '', className, ...props }: Props) {
  const { hint, maxLength, onTheme, button, onChange, onSubmit, onClear = () => onChange('') } = props
  useNextUser(onClear)
  return (
    <div className={cx(styles.field, onTheme && styles.onTheme, className)}>
      <label>
        <Icon name="search" />
        <TextField
          {...{ ref, value, maxLength, hint, onChange }}
          label={hint}
          onSearch={() => onSubmit?.()}
        />
      </label>
      {clears && (
        <button
          type="button"
          className={styles.clear}
          aria-label="清空"
          // The keyboard stays open for the next word.
          onMouseDown={(event) => event.preventDefault()}
          onClick={onClear}
        >
          <Icon name="close" />
        </button>
      )}
      {button}
    </div>
  )
}
