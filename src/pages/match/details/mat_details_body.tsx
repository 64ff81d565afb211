/*
 * Lays out the match page around one view state: a header that collapses into a bar, the tabs or a
 * placeholder below it, and the player above it all. The state owns the match, the tabs, the video
 * and the adverts, and the parts here read them from it and send taps back. Scroll progress takes
 * a path of its own, from the collapsing view through the appBar notifier to the bar.
 */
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
import { MatBannerView } from '@/components/match_strips/mat_banner_view'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import { ChallengeListView } from '@/pages/match_tabs/challenge_list_view'
import { useViewState } from '@/platform/view_state'
import { MatchTabType } from '@/service/match_details/tab_type'
import { Res } from '@/utils/look/res'
import { GradientAppBarView } from './gradient_app_bar_view'
import { isDescribed } from './header_figures'
import { MatDetailHeaderView } from './mat_detail_header_view'
import styles from './mat_details_body.module.css'
import { type MatDetailProps, MatDetailViewState } from './mat_details_state'
import { ReplayButtons } from './replay_buttons'
import { ExchangeModeButton, PlayerArea } from './video/player_area'

/**
 * Up to six tabs share the width; a seventh makes the bar scroll.
 */
const MOST_FIXED_TABS = 6
/** The list of rounds begins on the tab bar, a little above its foot. */
const ROUNDS_TOP = 422 + 64 - 18

export default function MatDetailBody(props: MatDetailProps) {
  const state = useViewState(MatDetailViewState, props)
  useStatusBar('light')
  const { detail, appBar, video, adverts } = state
  // Undefined until the match is described, which takes the menu button off the header and the bar
  // alike.
  const share = isDescribed(detail) ? () => state.shareMenu() : undefined
  // The list reports back in two ways: a chosen round and the number of rounds.
  const showRounds = () =>
    ChallengeListView.show({
      detailModel: detail,
      topOffset: ROUNDS_TOP,
      // A chosen round is loaded into this same page state, so no second page opens.
      onSelectMatch: (newMatchID) => void state.initData({ newMatchID }),
      // A count of 0 or none keeps the number already known. The match is changed inside setState
      // so that the badge in the header is redrawn.
      onCountLoaded: (count) =>
        state.setState(() => (detail.challengeMatchCount = count || detail.challengeMatchCount)),
    })

  // While the video is shown, the header beneath it is inert and can't be tapped or focused. The
  // click handler sits in the capture phase, so the chat input is put away before a button in the
  // header acts. The player and its mode button stand outside the collapsing view and don't scroll
  // with it.
  return (
    <>
      <CollapsingView
        isPlay={video.isShown}
        callback={(progress) => {
          // The bar listens to the notifier itself, so this needs no setState on the page.
          appBar.operator = progress
        }}
        appBar={<GradientAppBarView match={detail} appBar={appBar} onMore={share} />}
        header={
          <>
            <div inert={video.isShown} onClickCapture={() => state.chat.hideInput()}>
              <MatDetailHeaderView
                headerAdvert={adverts.headerAdvert}
                mustBuyLive={video.flow.mustBuyLive}
                playCallback={() => state.showSources()}
                detailModel={detail}
                matchInfo={props.args.matchInfo}
                shareCallback={share}
                challengeCallback={showRounds}
                refreshCallback={state.refresh}
              />
            </div>
            <PageBanner state={state} />
          </>
        }
      >
        {state.tabs.length > 0 ? <Tabs state={state} /> : <NoTabs state={state} />}
      </CollapsingView>
      <ExchangeModeButton video={video} />
      <PlayerArea video={video} />
    </>
  )
}

/**
 * The banner goes by itself when its time is up, because the adverts state then clears
 * bannerAdvert.
 */
function PageBanner({ state: { adverts, isDataLoaded } }: { state: MatDetailViewState }) {
  const advert = adverts.bannerAdvert
  // Under the full-screen advert it would count as shown.
  if (!advert || !isDataLoaded) return null
  return <MatBannerView advert={advert} radius={0} />
}

/**
 * Shows the tab bar and the views beneath it.
 */
function Tabs({ state }: { state: MatDetailViewState }) {
  const { tabs, tabIndex, detail, video } = state
  // The bar and the swiped views report to the same method and read the same index, so neither can
  // run ahead of the other.
  const select = (index: number) => state.selectTab(index)
  // The replays tab is keyed by the match's id, so going on to another round builds it anew
  // instead of keeping the old round's replays. It also gets its buttons here, beside the view
  // that the state supplies.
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
        {tabs.map(({ tabType, view }) =>
          tabType === MatchTabType.replays ? (
            <div key={`replays_${detail.matchID}`} className={styles.replays}>
              {view}
              <ReplayButtons detail={detail} mustBuyLive={video.flow.mustBuyLive} refresh={state.refresh} />
            </div>
          ) : (
            view
          ),
        )}
      </CusTabBarV>
    </>
  )
}

/**
 * Shows what stands in for the tabs, chosen by one placeholder value; noTabs is the one that draws
 * two parts, the notice and the message. The refresh function is taken off the state and passed on
 * by itself, so it must not depend on being called as a method.
 */
function NoTabs({ state: { placeholder, refresh } }: { state: MatDetailViewState }) {
  return (
    <div className={styles.placeholder}>
      {placeholder === 'noTabs' && <OfflineNotice />}
      {placeholder === 'loading' && <CusProgressView />}
      {placeholder === 'offline' && <CusNoNetView onTap={refresh} />}
      {placeholder === 'error' && <CusLoadErrorView showButton onTap={refresh} />}
      {placeholder === 'noInfo' && <CusNoMatchInfoView onTap={refresh} />}
      {placeholder === 'noTabs' && <CusDefDisplayView image={Res.noMatchInfo} message="比赛，暂无内容" />}
    </div>
  )
}
