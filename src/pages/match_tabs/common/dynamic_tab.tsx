import type { ReactNode } from 'react'
import { CusLoadingView } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { MatCompInfoView } from '../competition/mat_comp_info_view'
import type { DynamicTabState } from './dynamic_tab_state'
import styles from './tab.module.css'
import { TabStrips } from './tab_strips'

interface Props {
  state: DynamicTabState<unknown>
  /** The sport's own cards. They are drawn during the first load too, so they must do without sections. */
  children: ReactNode
}

/** The dynamic tab of football and basketball: the strips, the sport's cards, and the competition. */
export function DynamicTab({ state, children }: Props) {
  const { loader } = state
  const isLoading = loader.phase === 'loading'
  return (
    <div className={styles.tab}>
      <RefreshScroll controller={loader.controller} onRefresh={() => void loader.refresh()}>
        {isLoading || loader.phase === 'ready' ? (
          <div className={styles.cards}>
            <TabStrips {...state.props} />
            {children}
            <MatCompInfoView {...state.props} />
          </div>
        ) : (
          <PhaseView of={loader} />
        )}
      </RefreshScroll>
      {isLoading && (
        <div className={styles.overlay}>
          <CusLoadingView />
        </div>
      )}
    </div>
  )
}
