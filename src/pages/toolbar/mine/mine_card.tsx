/*
 * Gives the titled blocks of the personal page one shared card look, so size, weight and colour of
 * their titles are set in one place.
 */
import type { ReactNode } from 'react'
import { CusCardView } from '@/components/containers/containers'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import styles from './cards.module.css'

export function MineCard({ title, children }: { title: string; children: ReactNode }) {
  return (
    <CusCardView
      className={styles.card}
      title={title}
      titleSize={36}
      titleWeight={700}
      titleColor={DefThemeColor.mineOtherMenuTitle}
    >
      {children}
    </CusCardView>
  )
}
