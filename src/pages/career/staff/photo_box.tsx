/*
 * A button filled with a picture, on which the caller can lay children such as a hint or an icon.
 */
import type { ReactNode } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import styles from './staff_edit.module.css'

interface Props {
  label: string
  /** A picked file's path, or the address of a stored picture. */
  url: string | undefined
  placeholder: string
  className?: string
  onTap: () => void
  /** Lies on the picture. */
  children?: ReactNode
}

/**
 * `label` becomes the button's accessible name in place of any text in the children, so it has to
 * make sense without them.
 */
export function PhotoBox({ label, url, placeholder, className, onTap, children }: Props) {
  return (
    <button type="button" aria-label={label} className={cx(styles.box, className)} onClick={onTap}>
      <CusImgCacheView
        url={url}
        w={Number.POSITIVE_INFINITY}
        h={Number.POSITIVE_INFINITY}
        fit="cover"
        defImagePath={placeholder}
      />
      {children}
    </button>
  )
}
