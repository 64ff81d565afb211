import {
  type CSSProperties,
  type Ref,
  type SyntheticEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react'
import { isComposing } from '@/components/input/is_composing'
import { lettersOf } from '@/utils/text/string_tool'
import { showText } from './show_text'
import { useTextHeight } from './use_text_height'

type FieldElement = HTMLInputElement | HTMLTextAreaElement

interface Props {
  ref?: Ref<HTMLInputElement>
  /** Shown again at each draw, so the caller keeps it current from `onChange`. */
  value?: string
  /** In characters as the user sees them. The browser's own limit would cut an emoji in two. */
  maxLength?: number
  minLines?: number
  maxLines?: number
  /** Of a number: turns the typed text into the allowed one. */
  formatter?: (typed: string, before?: string) => string
  onChange?: (text: string) => void
  /** Makes it a search field. */
  onSearch?: () => void
  /** Its name, where no `label` element gives it one. */
  label?: string
  hint?: string
  textAlign?: CSSProperties['textAlign']
  autoFocus?: boolean
  className?: string
}

/** What is too much goes where it was typed: the text that stood there stays, even if it was too long. */
function _allowed({ value, selectionStart }: FieldElement, props: Props): string {
  const { formatter, value: before = '', maxLength = Infinity } = props
  const letters = lettersOf(formatter ? formatter(value, before) : value)
  const excess = letters.length - Math.max(maxLength, lettersOf(before).length)
  if (excess <= 0) return letters.join('')
  const cursor = lettersOf(value.slice(0, selectionStart ?? undefined)).length
  return letters.toSpliced(Math.min(cursor, letters.length) - excess, excess).join('')
}

/** A plain field, or one that grows from `minLines` to `maxLines`. */
export function TextField(props: Props) {
  const { value = '', minLines = 1, maxLines = minLines, onSearch } = props
  const field = useRef<HTMLInputElement & HTMLTextAreaElement>(null)
  useImperativeHandle(props.ref, () => field.current as HTMLInputElement)
  // Pinyin that is still being spelt is not yet text: it is neither cut, reported nor overwritten.
  const composes = useRef(false)
  const Tag = maxLines > 1 ? 'textarea' : 'input'
  const fit = useTextHeight(field)

  const show = (text: string) => {
    if (field.current && !composes.current) showText(field.current, text)
    fit()
  }
  useLayoutEffect(() => show(value))

  const onInput = ({ currentTarget }: SyntheticEvent<FieldElement>) => {
    const text = _allowed(currentTarget, props)
    show(text)
    if (!composes.current) props.onChange?.(text)
  }

  return (
    <Tag
      ref={field}
      className={props.className}
      style={{ textAlign: props.textAlign, maxHeight: Tag === 'textarea' ? `${maxLines}lh` : undefined }}
      rows={Tag === 'textarea' ? minLines : undefined}
      aria-label={props.label}
      placeholder={props.hint}
      autoFocus={props.autoFocus}
      inputMode={props.formatter && 'numeric'}
      {...(onSearch && { type: 'search', autoComplete: 'off' })}
      enterKeyHint={onSearch ? 'search' : 'done'}
      onInput={onInput}
      onCompositionStart={() => {
        composes.current = true
      }}
      onCompositionEnd={(event) => {
        composes.current = false
        onInput(event)
      }}
      onKeyDown={(event) => {
        // In a form it submits.
        if (event.key !== 'Enter' || isComposing(event) || event.currentTarget.form) return
        event.preventDefault()
        event.currentTarget.blur()
        onSearch?.()
      }}
    />
  )
}
