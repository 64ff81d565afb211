/*
 * Draws the page of one competition: a collapsing header, a row of tabs with their views, and a
 * bottom view for applying while the competition takes applications. CompDetailsState holds the
 * record, the tabs and the chosen index, and this component turns them into views and sends taps
 * back to it. Scroll progress goes the other way, from CollapsingView into state.appBar, to which
 * the header and the bar listen. The tabs appear once there is a detail and at least one tab;
 * without a detail the loader's phase is shown under the header.
 */
import { Fragment, useRef } from 'react'
import { CompStateType } from '@/common/competition_enums'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { closeKeyboard } from '@/components/forms/close_keyboard'
import { LoadingPage } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useViewState } from '@/platform/view_state'
import type { CompPageRouter } from '@/routes/entity/competition_routers'
import { StyleUtil } from '@/utils/look/style_util'
import { ApplyBottomView } from '../apply/apply_bottom_view'
import styles from './comp_details.module.css'
import { CompDetailsState } from './comp_details_state'
import { CompAppBar, CompHeader } from './comp_header'

/** The share of the card header's way after which the bar is opaque. */
const CARD_FADE = 0.36
/** The third tab, as a rule the rankings, moves a header that hasn't gone this far out of its way. */
const RANKING_POSITION = 2
/**
 * Goes through StyleUtil.w before it is compared with scrollTop, so it isn't a plain pixel count.
 */
const GONE_FROM = 305

export default function CompDetailsBody(props: { args: CompPageRouter }) {
  const state = useViewState(CompDetailsState, props)
  const { detail, tabs, tabIndex, loader } = state
  const tabRow = useRef<HTMLDivElement>(null)

  // Must stay below the hooks, which React needs in the same order on each render.
  if (loader.phase === 'loading') return <LoadingPage />

  // Serves taps on the tab row; a change reported by CusTabBarV goes straight to selectTab and
  // doesn't scroll.
  const onTabTap = (index: number) => {
    state.selectTab(index)
    const scroller = tabRow.current?.closest('[data-collapsing]')
    // The tab is already selected here, so returning skips just the scrolling. A top beyond the
    // end is cut to the furthest position by the browser, which is why scrollHeight will do.
    if (index !== RANKING_POSITION || !scroller || scroller.scrollTop >= StyleUtil.w(GONE_FROM)) return
    scroller.scrollTo({ top: scroller.scrollHeight, behavior: 'smooth' })
  }

  return (
    <div className={styles.page} onClickCapture={closeKeyboard}>
      <CollapsingView
        header={<CompHeader state={state} />}
        appBar={<CompAppBar state={state} />}
        floorOpacity={false}
        topOpacityDist={state.banner ? 1 : CARD_FADE}
        callback={(progress) => {
          state.appBar.operator = progress
        }}
      >
        {!detail && (
          <div className={styles.lack}>
            <PhaseView of={loader} />
          </div>
        )}
        {detail && tabs.length > 0 && (
          <>
            <div ref={tabRow} className={styles.tabRow}>
              <TabBar
                look="header"
                scrollable
                tabs={tabs.map(({ name }) => name)}
                index={tabIndex}
                onChange={onTabTap}
              />
            </div>
            <CusTabBarV className={styles.views} index={tabIndex} onChange={state.selectTab}>
              {tabs.map(({ key, draw }, at) => (
                <Fragment key={key}>{draw(detail, state, at === tabIndex)}</Fragment>
              ))}
            </CusTabBarV>
          </>
        )}
      </CollapsingView>
      {detail?.state === CompStateType.applying && (
        <ApplyBottomView detail={detail} animateTo={state.animateTo} />
      )}
    </div>
  )
}
