import type { ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { AppNavBar } from './app_nav_bar'
import styles from './band_page.module.css'

interface Props {
  title: string
  actions?: ReactNode
  /** Can set `--band`, the height of the band. */
  className?: string
  children: ReactNode
}

/** A page whose rows scroll over a band in the theme colour, which begins behind the bar. */
export function BandPage({ title, actions, className, children }: Props) {
  return (
    <div className={cx(styles.page, className)}>
      <AppNavBar title={title} titleColor="#fff" bgColor="transparent" brightness="dark" actions={actions} />
      {children}
    </div>
  )
}
