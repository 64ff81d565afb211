import { type CSSProperties, type ReactNode, type SyntheticEvent, useLayoutEffect, useRef } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { lettersOf } from '@/utils/text/string_tool'
import styles from './cus_text_field_row_view.module.css'
import { showText } from './show_text'

interface FieldProps {
  /** Names the field too. */
  title?: string
  /** Shown again at each draw, so the caller keeps it current from `onChange`. */
  defaultText?: string
  hintText?: string
  /** In characters as the user sees them. */
  maxLength?: number
  minLines?: number
  maxLines?: number
  /** Of a number: turns the typed text into the allowed one. */
  formatter?: (typed: string, before?: string) => string
  textAlign?: CSSProperties['textAlign']
  textClassName?: string
  onChange?: (text: string) => void
}

interface Props extends FieldProps {
  className?: string
  titleClassName?: string
  showBottomBorder?: boolean
  /** A tap anywhere between the title and the right edge. */
  onTap?: () => void
  /** Shows `customImage` in place of the text. */
  isImage?: boolean
  customImage?: ReactNode
  enabled?: boolean
  showIcon?: boolean
  customIcon?: ReactNode
}

/** The labelled row of an edit form. */
export function CusTextFieldRowView({ enabled = true, isImage, onTap, showIcon, ...props }: Props) {
  const hasField = enabled && !isImage
  const Middle = onTap && !hasField ? 'button' : 'div'
  const hasCustomIcon = showIcon && props.customIcon !== undefined
  return (
    <div className={cx(styles.row, props.showBottomBorder && styles.underlined, props.className)}>
      {props.title && <span className={cx(styles.title, props.titleClassName)}>{props.title}</span>}
      <Middle
        type={Middle === 'button' ? 'button' : undefined}
        className={styles.middle}
        aria-label={Middle === 'button' ? props.title : undefined}
        onClick={(event) => {
          event.currentTarget.querySelector<HTMLElement>('input, textarea')?.focus()
          onTap?.()
        }}
      >
        <span className={styles.value}>
          {isImage ? props.customImage : hasField ? <Field {...props} /> : <FixedText {...props} />}
        </span>
        {!hasCustomIcon && <span className={styles.arrow}>{showIcon && <Icon name="forward" />}</span>}
      </Middle>
      {hasCustomIcon && props.customIcon}
    </div>
  )
}

function FixedText({ defaultText, hintText, maxLines = 1, textAlign, textClassName }: FieldProps) {
  return (
    <span
      className={cx('clamp', styles.text, defaultText ? textClassName : styles.hint)}
      style={{ textAlign, WebkitLineClamp: maxLines }}
    >
      {defaultText || hintText}
    </span>
  )
}

type FieldElement = HTMLInputElement | HTMLTextAreaElement

/** What is too much goes where it was typed: the text that stood there stays, even if it was too long. */
function _allowed({ value, selectionStart }: FieldElement, props: FieldProps): string {
  const { formatter, defaultText = '', maxLength = Infinity } = props
  const letters = lettersOf(formatter ? formatter(value, defaultText) : value)
  const excess = letters.length - Math.max(maxLength, lettersOf(defaultText).length)
  if (excess <= 0) return letters.join('')
  const cursor = lettersOf(value.slice(0, selectionStart ?? undefined)).length
  return letters.toSpliced(Math.min(cursor, letters.length) - excess, excess).join('')
}

function Field(props: FieldProps) {
  const { defaultText = '', minLines = 1, maxLines = minLines } = props
  const field = useRef<HTMLInputElement & HTMLTextAreaElement>(null)
  // Pinyin that is still being spelt is not yet text: it is neither cut, reported nor overwritten.
  const isComposing = useRef(false)
  const Tag = maxLines > 1 ? 'textarea' : 'input'

  const show = (text: string) => {
    const element = field.current
    if (!element) return
    if (!isComposing.current) showText(element, text)
    if (Tag === 'input') return
    element.style.height = 'auto'
    element.style.height = `${element.scrollHeight}px`
  }
  useLayoutEffect(() => show(defaultText))

  const onInput = ({ currentTarget }: SyntheticEvent<FieldElement>) => {
    const text = _allowed(currentTarget, props)
    show(text)
    if (!isComposing.current) props.onChange?.(text)
  }

  return (
    <Tag
      ref={field}
      className={cx(styles.field, styles.text, props.textClassName)}
      style={{ textAlign: props.textAlign, maxHeight: `${maxLines}lh` }}
      rows={Tag === 'textarea' ? minLines : undefined}
      aria-label={props.title || props.hintText}
      placeholder={props.hintText}
      inputMode={props.formatter && 'numeric'}
      enterKeyHint="done"
      onInput={onInput}
      onCompositionStart={() => {
        isComposing.current = true
      }}
      onCompositionEnd={(event) => {
        isComposing.current = false
        onInput(event)
      }}
      onKeyDown={(event) => {
        if (event.key !== 'Enter' || isComposing.current) return
        event.preventDefault()
        event.currentTarget.blur()
      }}
    />
  )
}
