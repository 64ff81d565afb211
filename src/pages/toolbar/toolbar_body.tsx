import type { ReactNode } from 'react'
import { CusDefDisplayView } from '@/components/empty_views'
import { useStatusBar } from '@/components/use_status_bar'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/res'
import { MatIndexView } from './match/mat_index_view'
import styles from './toolbar_body.module.css'
import { NavigationState, TABS } from './toolbar_state'

/** The same elements every time, so that switching tabs draws no page again. */
const _pages: Partial<Record<(typeof TABS)[number]['routeName'], ReactNode>> = {
  '/match': <MatIndexView />,
}

function _NotBuiltYet({ label }: { label: string }) {
  return <CusDefDisplayView image={Res.noData} message={`“${label}”页面暂未开放，先去“比赛”看看吧`} />
}

export default function ToolbarBody(props: object) {
  const state = useViewState(NavigationState, props)
  const shown = TABS[state.currentIndex].routeName
  useStatusBar(shown === '/release' || !_pages[shown] ? 'dark' : 'light')
  return (
    <>
      <div className={styles.pages}>
        {TABS.map(
          ({ label, routeName }, index) =>
            state.visited.has(index) && (
              <main key={routeName} inert={index !== state.currentIndex}>
                {_pages[routeName] ?? <_NotBuiltYet label={label} />}
              </main>
            ),
        )}
      </div>
      <nav className={styles.bar}>
        {TABS.map(({ label, icon }, index) => (
          <button
            key={label}
            type="button"
            aria-current={index === state.currentIndex}
            onClick={() => state.showTab(index)}
          >
            <img src={Res.png(index === state.currentIndex ? `${icon}A` : icon)} alt="" />
            {label}
          </button>
        ))}
      </nav>
    </>
  )
}
