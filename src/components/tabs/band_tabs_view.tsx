import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Icon } from '@/components/pictures/icons'
import styles from './band_tabs_view.module.css'
import { CusTabBarV } from './cus_tab_bar_v'
import { TabBar } from './tab_bar'

interface Props {
  title: string
  tabs: readonly string[]
  index: number
  onChange: (index: number) => void
  /** Adds a plus sign to the bar, named by the label. */
  onAdd?: () => void
  addLabel?: string
  /** One for each tab. */
  children: ReactNode
}

/** A page of the user's own things: its title and tabs lie on a band in the theme colour. */
export function BandTabsView({ title, tabs, index, onChange, addLabel, onAdd, children }: Props) {
  return (
    <div className={styles.page}>
      <div className={styles.band}>
        <AppNavBar
          title={title}
          titleColor="#fff"
          bgColor="transparent"
          brightness="dark"
          actions={
            onAdd && (
              <button type="button" className={styles.add} aria-label={addLabel} onClick={onAdd}>
                <Icon name="add" />
              </button>
            )
          }
        />
        <TabBar look="pill" className={styles.tabs} tabs={tabs} index={index} onChange={onChange} />
      </div>
      <CusTabBarV index={index} onChange={onChange}>
        {children}
      </CusTabBarV>
    </div>
  )
}
