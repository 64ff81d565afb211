/*
 * Shows one of two pictures by the owner's `isOn` and reports each tap as the value wanted next.
 * The picture changes only once the owner passes that value back.
 */
import { type ComponentProps, useLayoutEffect, useRef } from 'react'
import { cx } from '@/platform/class_names'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './cus_toggle_btn.module.css'

interface Props extends Omit<ComponentProps<'button'>, 'onToggle'> {
  onImage: string
  offImage: string
  /** The picture follows this alone. */
  isOn: boolean
  onToggle?: (isOn: boolean) => void
  /** Of the picture, in design units. */
  size?: number
}

/** A switch of two pictures. */
export function CusToggleBtn({ onImage, offImage, isOn, onToggle, size = 56, className, ...props }: Props) {
  const value = useRef(isOn)
  // Without a dependency list this runs after every render, so the owner's `isOn` overrides what
  // taps have left in the ref.
  useLayoutEffect(() => {
    value.current = isOn
  })
  const side = StyleUtil.css(size)
  return (
    <button
      type="button"
      {...props}
      className={cx(styles.toggle, className)}
      onClick={() => {
        // Two taps before a redraw report true and then false; negating `isOn` would report true
        // twice.
        value.current = !value.current
        onToggle?.(value.current)
      }}
    >
      <img src={isOn ? onImage : offImage} alt="" style={{ width: side, height: side }} />
    </button>
  )
}
