import type { ReactNode } from 'react'
import { Icon } from '@/components/pictures/icons'
import { G } from '@/utils/g'
import styles from './app_nav_bar.module.css'
import { useStatusBar } from './use_status_bar'

interface Props {
  title?: string
  /** Replaces the title text. */
  titleView?: ReactNode
  titleColor?: string
  titleWeight?: number
  centerTitle?: boolean
  bgColor?: string
  shadowColor?: string
  /** Replaces the back button; null removes it. */
  leading?: ReactNode
  actions?: ReactNode
  /** Of the bar: a light bar gets dark status-bar icons. */
  brightness?: 'light' | 'dark'
  /** Only for what the Back key doesn't do too. */
  onBack?: () => unknown
}

/** Does what the Back key does. */
export function NavBackButton({ onBack = G.goBack }: { onBack?: () => unknown }) {
  return (
    <button type="button" className={styles.back} aria-label="返回" onClick={() => void onBack()}>
      <Icon name="back" />
    </button>
  )
}

/** The three dots at the right end. */
export function NavMoreButton({ onTap }: { onTap: () => void }) {
  return (
    <button type="button" className={styles.more} aria-label="更多" onClick={onTap}>
      <Icon name="more" />
    </button>
  )
}

export function NavSearchButton({ onTap }: { onTap: () => void }) {
  return (
    <button type="button" className={styles.search} aria-label="搜索" onClick={onTap}>
      <Icon name="search" />
    </button>
  )
}

export function AppNavBar({ centerTitle = true, brightness = 'light', ...props }: Props) {
  useStatusBar(brightness === 'light' ? 'dark' : 'light')
  const look = {
    color: props.titleColor,
    background: props.bgColor,
    boxShadow: props.shadowColor && `0 1px 3px 2px ${props.shadowColor}`,
  }
  return (
    <header
      className={styles.bar}
      style={look}
      data-centered={(centerTitle && !props.titleView) || undefined}
    >
      <div className={styles.leading}>
        {props.leading === undefined ? <NavBackButton onBack={props.onBack} /> : props.leading}
      </div>
      <div className={styles.title}>
        {props.titleView ?? (
          <h1 className="ellipsis" style={{ fontWeight: props.titleWeight }}>
            {props.title}
          </h1>
        )}
      </div>
      <div className={styles.actions}>{props.actions}</div>
    </header>
  )
}
