import type { ReactNode } from 'react'
import { NavBackButton } from '@/components/bars/app_nav_bar'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { useListen } from '@/platform/notifier'
import type { AppBarOpacityModelNoti } from '@/provider/app_bar_models'
import { Res } from '@/utils/look/res'
import styles from './picture_bar.module.css'

interface Props {
  title: string | undefined
  /** How far the header has gone: set it from the collapsing view's `callback`. */
  appBar: AppBarOpacityModelNoti
  actions?: ReactNode
}

/** The bar over a collapsing header, whose picture and title appear as the header goes. */
export function PictureBar({ title, appBar, actions }: Props) {
  useStatusBar('light')
  const { operator: opacity } = useListen(appBar)
  return (
    <header className={styles.bar}>
      <img src={Res.competitionDetailsBg} alt="" style={{ opacity }} />
      <NavBackButton />
      <h1 className="ellipsis" style={{ opacity }}>
        {title}
      </h1>
      {actions}
    </header>
  )
}
