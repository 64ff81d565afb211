/*
 * Lays out a form row as a title, a middle part and an optional icon. The middle holds an image,
 * an editable field or fixed text. The text itself lives with the caller, which hears of changes
 * through `onChange` and hands them back as `defaultText`.
 */
import type { ComponentProps, ReactNode } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import styles from './cus_text_field_row_view.module.css'
import { TextField } from './text_field'

type FieldOptions = Pick<
  ComponentProps<typeof TextField>,
  'maxLength' | 'minLines' | 'maxLines' | 'formatter' | 'textAlign' | 'onChange'
>

interface FieldProps extends FieldOptions {
  /** Names the field too. */
  title?: string
  /** Shown again at each draw, so the caller keeps it current from `onChange`. */
  defaultText?: string
  hintText?: string
  textClassName?: string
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
  // HTML allows no field inside a button, so a row with a field keeps a `div`, where a click still
  // runs `onTap`.
  const Middle = onTap && !hasField ? 'button' : 'div'
  // A `customIcon` of `null` counts as given and leaves the arrow out. The custom icon stands
  // outside the middle, so a tap on it doesn't run `onTap`.
  const hasCustomIcon = showIcon && props.customIcon !== undefined
  return (
    <div className={cx(styles.row, props.showBottomBorder && styles.underlined, props.className)}>
      {props.title && <span className={cx(styles.title, props.titleClassName)}>{props.title}</span>}
      <Middle
        type={Middle === 'button' ? 'button' : undefined}
        className={styles.middle}
        aria-label={Middle === 'button' ? props.title : undefined}
        onClick={(event) => {
          // The middle is wider than its text, so a tap beside the field still puts the cursor in
          // it.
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

/**
 * An empty `defaultText` counts as none: the hint shows instead, in its own style and without
 * `textClassName`.
 */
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

function Field({ title, defaultText, hintText, textClassName, ...props }: FieldProps) {
  // Picked by name because `props` also holds the row's own options at run time, such as
  // `customImage`, though its type doesn't say so.
  const { maxLength, minLines, maxLines, formatter, textAlign, onChange } = props
  return (
    <TextField
      {...{ maxLength, minLines, maxLines, formatter, textAlign, onChange }}
      className={cx(styles.field, styles.text, textClassName)}
      label={title || hintText}
      hint={hintText}
      value={defaultText}
    />
  )
}
