import { OfflineNotice } from '@/components/bars/offline_notice'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import {
  CusDefDisplayView,
  CusLoadErrorView,
  CusNoMatchInfoView,
  CusNoNetView,
  CusProgressView,
} from '@/components/lists/empty_views'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { useProvider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { MatchDetailsModelNoti } from '@/provider/match_details_model_noti'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { GradientAppBarView } from './gradient_app_bar_view'
import { isDescribed } from './header_figures'
import { MatDetailHeaderView } from './mat_detail_header_view'
import styles from './mat_details_body.module.css'
import { type MatDetailProps, MatDetailViewState } from './mat_details_state'
import { shareMatch } from './share_match'

const MOST_FIXED_TABS = 6

export default function MatDetailBody(props: MatDetailProps) {
  const state = useViewState(MatDetailViewState, props)
  const { isLivePlay } = useProvider(MatchDetailsModelNoti)
  useStatusBar('light')
  const { detail, appBar } = state
  const share = isDescribed(detail) ? () => shareMatch(detail) : undefined

  return (
    <CollapsingView
      isPlay={isLivePlay}
      callback={(progress) => {
        appBar.operator = progress
      }}
      appBar={<GradientAppBarView match={detail} appBar={appBar} onMore={share} />}
      header={
        <MatDetailHeaderView
          detailModel={detail}
          matchInfo={props.args.matchInfo}
          shareCallback={share}
          challengeCallback={() => G.toast('该功能暂未开放')}
          refreshCallback={state.refresh}
        />
      }
    >
      {state.tabs.length > 0 ? <Tabs state={state} /> : <NoTabs state={state} />}
    </CollapsingView>
  )
}

function Tabs({ state }: { state: MatDetailViewState }) {
  const { tabs, tabIndex } = state
  const select = (index: number) => state.selectTab(index)
  return (
    <>
      <TabBar
        className={styles.tabBar}
        look="stroke"
        scrollable={tabs.length > MOST_FIXED_TABS}
        tabs={tabs.map((tab) => tab.tabName ?? '')}
        index={tabIndex}
        onChange={select}
      />
      <OfflineNotice />
      <CusTabBarV index={tabIndex} onChange={select}>
        {tabs.map((tab) => tab.view)}
      </CusTabBarV>
    </>
  )
}

function NoTabs({ state: { placeholder, refresh } }: { state: MatDetailViewState }) {
  return (
    <div className={styles.placeholder}>
      {(placeholder === 'noTabs' || placeholder === 'noViews') && <OfflineNotice />}
      {placeholder === 'loading' && <CusProgressView />}
      {placeholder === 'offline' && <CusNoNetView onTap={refresh} />}
      {placeholder === 'error' && <CusLoadErrorView showButton onTap={refresh} />}
      {placeholder === 'noInfo' && <CusNoMatchInfoView onTap={refresh} />}
      {placeholder === 'noTabs' && <CusDefDisplayView image={Res.noMatchInfo} message="比赛，暂无内容" />}
      {placeholder === 'noViews' && (
        <CusDefDisplayView image={Res.noMatchInfo} message="赛况、聊天等比赛详情暂未开放" />
      )}
    </div>
  )
}
