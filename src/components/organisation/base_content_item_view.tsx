/*
 * Draws a list row with a round logo, a title, up to two lines of text and an optional action. The
 * logo is exported too, for use outside a row.
 */
import type { ReactNode } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './organisation.module.css'

interface Props {
  title?: string
  logo?: string
  /** While the logo loads, and without one. */
  placeholder?: string
  first?: string
  second?: string
  /** At the right. */
  action?: ReactNode
  onTap?: () => void
  className?: string
}

/**
 * Half the side as radius makes the square a circle: 118 gives 59. A row without a placeholder
 * passes undefined, for which the parameter's default steps in.
 */
export function OrganisationLogo({ url, size, placeholder = Res.defaultAvatar }: LogoProps) {
  return (
    <CusImgCacheView
      className={styles.logo}
      url={url}
      w={size}
      h={size}
      fit="cover"
      borderRadius={size / 2}
      imageType={ImgCacheType.userLogo}
      defImagePath={placeholder}
    />
  )
}

interface LogoProps {
  url?: string
  size: number
  placeholder?: string
}

/** An organisation or one of its partners in a list. */
export function BaseContentItemView({ title = '', logo, placeholder, first, second, ...props }: Props) {
  // `CardTap` is a sibling of the action and doesn't wrap it, so the action stays a control of its
  // own. Empty lines leave no paragraph behind.
  return (
    <article className={cx(styles.row, props.className)}>
      {props.onTap && <CardTap label={title} onTap={props.onTap} />}
      <OrganisationLogo url={logo} size={118} placeholder={placeholder} />
      <div className={styles.texts}>
        <h3 className="clamp">{title}</h3>
        {first && <p className="ellipsis">{first}</p>}
        {second && <p className="ellipsis">{second}</p>}
      </div>
      {props.action && <div className={styles.action}>{props.action}</div>}
    </article>
  )
}
