/*
 * Offers a search field that reports its text only on submit, not while typing. The input keeps
 * its own value, and clearing is left to the form's native reset.
 */
import { type FormEvent, useRef } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './search_box.module.css'

interface Props {
  hint: string
  /** Also told of an empty text. */
  onSearch: (keyword: string) => void
  /** Adds a button that empties the box and searches nothing. */
  clears?: boolean
  className?: string
}

export function SearchBox({ hint, onSearch, clears, className }: Props) {
  const field = useRef<HTMLInputElement>(null)
  const submit = (event: FormEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault()
    // Giving up the focus puts away the on-screen keyboard, leaving room for the results.
    field.current?.blur()
    onSearch(field.current?.value ?? '')
  }
  return (
    <form className={cx(styles.box, className)} onSubmit={submit}>
      <Icon name="search" />
      <input ref={field} enterKeyHint="search" placeholder={hint} aria-label={hint} />
      {clears && (
        <button type="reset" aria-label="清除">
          <img src={Res.png('search_delete')} alt="" />
        </button>
      )}
    </form>
  )
}
