/*
 * Lays out the discovery page: a stretching background, a list with the clock-ins, topics and tabs
 * as its head, and a bar that fades in over it. Scrolling and pulling feed one offset, which moves
 * the background, and a shared model, which sets the bar's opacity. Both are listened to in the
 * small components below, so a scroll needn't redraw the list. Data and tab changes come from the
 * state object.
 */
import { type UIEvent, useEffect, useRef, useState } from 'react'
import { AppNavBar, NavSearchButton } from '@/components/bars/app_nav_bar'
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { ContentListView } from '@/components/content/content_list_view'
import { PhaseView } from '@/components/lists/loader_view'
import { TabBar } from '@/components/tabs/tab_bar'
import { Provider, useListen, useProvider, ValueNotifier } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { FindAppBarModel } from '@/provider/app_bar_models'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './find.module.css'
import { FIND_TABS, FindState } from './find_state'
import { RecommendFollowView } from './follow/recommend_follow_view'
import { ClockInCard } from './view/clock_in_card'
import { HotTopicCard } from './view/hot_topic_card'
import { MyFollows } from './view/my_follows'

/**
 * The scroll distance over which the bar goes from clear to opaque, before scaling by StyleUtil.w;
 * halfway there its opacity is 0.5.
 */
const FADE_DISTANCE = 1200
/**
 * Comes to about 1017, before the same scaling. It limits how far the background moves up and is
 * the base for its stretch.
 */
const PICTURE_HEIGHT = (750 * 1526) / 1125
const REFRESH_HEADER = 120

export default function FindBody(props: object) {
  const state = useViewState(FindState, props)
  const { list, top, follows } = state
  // In pixels, below 0 while the list is pulled down. Only the bar and the background listen.
  const [offset] = useState(() => new ValueNotifier(0))
  const head = useRef<HTMLDivElement>(null)
  const scroller = useRef<Element>(null)
  // Every start fetches this file, and the font would come with it.
  useEffect(() => void import('@/title_font.css').catch(console.warn), [])

  const listViewListener = ({ target }: UIEvent) => {
    // Scroll events are captured from whatever scrolls inside the page. One from an element that
    // doesn't contain the head, such as a sideways strip, would otherwise move the background and
    // fade the bar.
    if (!(target instanceof Element) || !target.contains(head.current)) return
    scroller.current = target
    // Past its own height the picture is out of sight, so the offset stops there. A negative
    // scrollTop passes through and counts as a pull.
    offset.value = Math.min(target.scrollTop, StyleUtil.w(PICTURE_HEIGHT))
    // Not limited at the top: twice the distance gives 2, which CSS treats as an opacity of 1.
    Provider.of(FindAppBarModel).operator = Math.max(0, target.scrollTop) / StyleUtil.w(FADE_DISTANCE)
  }
  const reloadAll = () => {
    // The list's scroller is known only after a first scroll. Until then there is nothing to
    // scroll back, and the optional call does nothing.
    void state.onReload({ resetFirst: true })
    scroller.current?.scrollTo({ top: 0 })
  }
  // One element serves loading, offline, failure and an ordinary empty list, as PhaseView takes
  // what to show from the list itself.
  const placeholder = (
    <div className={styles.placeholder}>
      <PhaseView of={list} />
    </div>
  )

  return (
    <div className={styles.page} onScrollCapture={listViewListener}>
      <Background offset={offset} state={state} />
      <ContentListView
        list={list}
        className={styles.list}
        keepsHead
        onPull={(distance) => {
          // A pull arrives as a positive distance and is stored below 0, so one number tells both
          // directions apart.
          offset.value = -distance
        }}
        head={
          <div ref={head} className={styles.head}>
            <h1 className={styles.title}>
              <span aria-hidden>RELEASE</span>
              <span>发现</span>
            </h1>
            <ClockInCard groups={top.contents} />
            <HotTopicCard topics={top.hotTopics} />
            <div className={styles.listHead}>
              <h2>球迷说</h2>
              <TabBar
                look="pill"
                className={styles.tabs}
                tabs={FIND_TABS}
                index={state.tabIndex}
                onChange={(index) => state.onTabTap(index)}
              />
            </div>
            {follows.length > 0 && <MyFollows follows={follows} />}
          </div>
        }
        loading={placeholder}
        offline={placeholder}
        failed={placeholder}
        empty={
          state.showsFollows && follows.length === 0 ? (
            <div className={styles.recommendations}>
              <RecommendFollowView
                action={state}
                onFollowed={() => void (state.showsFollows && state.onReload())}
              />
            </div>
          ) : (
            placeholder
          )
        }
      />
      <TopAppBar />
      <CusPlazaRefView onTap={reloadAll} />
    </div>
  )
}

/** It scrolls away with the list, and grows while that is pulled down. */
function Background({ offset, state }: { offset: ValueNotifier<number>; state: FindState }) {
  const { value } = useListen(offset)
  const { isRefresh } = useListen(state.list.controller)
  // During a refresh the stretch doesn't fall below the header's height, even when the finger has
  // let go and the offset is back at 0.
  const pull = Math.max(-value, isRefresh ? StyleUtil.w(REFRESH_HEADER) : 0)
  // At -50 the picture stays in place and grows by 50 pixels of its height; at 200 it moves up by
  // 200 and, without a refresh, keeps its size.
  const look = { translate: `0 ${-Math.max(0, value)}px`, scale: 1 + pull / StyleUtil.w(PICTURE_HEIGHT) }
  return <div className={styles.background} style={look} />
}

/** It fades in with the scroll, but for the search button, which is always there. */
function TopAppBar() {
  // The model starts out and is written elsewhere, so a negative value is cut to 0, which also
  // marks the bar as clear.
  const opacity = Math.max(0, useProvider(FindAppBarModel).operator)
  return (
    <div className={styles.bar} data-clear={opacity === 0 || undefined}>
      <div className={styles.barGround} style={{ opacity }} />
      <AppNavBar
        brightness="dark"
        bgColor="transparent"
        leading={null}
        titleView={
          <p className={styles.barTitle} style={{ opacity }} aria-hidden>
            <b>发现</b>
            RELEASE
          </p>
        }
        actions={<NavSearchButton onTap={() => G.pushNamed('/searchIndex')} />}
      />
    </div>
  )
}
