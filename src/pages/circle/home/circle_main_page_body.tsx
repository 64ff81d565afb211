/*
 * Draws the page of a circle or topic: a collapsing header with picture, name and follow button,
 * then the order switch and the posts. CircleMainPageState holds the data and makes the requests,
 * while the components here read it and pass taps on to it. Scroll progress takes a separate path,
 * through a notifier that Bar listens to. Publishing and sharing are offered only once a circle
 * has loaded.
 */
import { useRef, useState } from 'react'
import { AppNavBar, NavMoreButton } from '@/components/bars/app_nav_bar'
import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { CollapsingView } from '@/components/collapsing/collapsing_view'
import { ContentListView } from '@/components/content/content_list_view'
import { TabBar } from '@/components/tabs/tab_bar'
import { useListen, ValueNotifier } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { TopicPicture } from '../topic_picture'
import styles from './circle_main_page.module.css'
import { CircleMainPageState } from './circle_main_page_state'

/**
 * The position of a label is the orderType that is sent, so these two can't change places on their
 * own.
 */
const ORDERS = ['最新', '最热']
const OPAQUE = 255

export default function CircleMainPageBody(props: { args: string }) {
  const state = useViewState(CircleMainPageState, props)
  // Only the bar listens, so scrolling draws no rows again.
  const [barOpacity] = useState(() => new ValueNotifier(0))
  const page = useRef<HTMLDivElement>(null)
  // Loads header and posts anew and jumps back to the top. The scrolling element is looked up by
  // its data-collapsing attribute inside this page.
  const refresh = () => {
    state.onRefreshTap()
    page.current?.querySelector('[data-collapsing]')?.scrollTo(0, 0)
  }
  return (
    <div ref={page} className={styles.page}>
      <CollapsingView
        floorOpacity={false}
        header={<CircelMainPageHeaderView state={state} />}
        appBar={<Bar state={state} opacity={barOpacity} />}
        callback={(progress) => {
          // Progress 0.5 gives 127, and anything past 1 is capped at 255.
          barOpacity.value = Math.trunc(Math.min(progress, 1) * OPAQUE)
        }}
      >
        <div className={styles.orderRow}>
          <h2>全部</h2>
          <TabBar
            look="pill"
            className={styles.orders}
            tabs={ORDERS}
            index={state.orderType}
            onChange={(index) => state.onOrderTap(index)}
          />
        </div>
        <ContentListView list={state.list} rows={{ savesHistory: false }} />
      </CollapsingView>
      <CusPlazaRefView onTap={refresh} onPublish={state.circle && (() => state.publish())} />
    </div>
  )
}

/**
 * Tests header.value and not circle, because a refused header is an empty model: the block is then
 * drawn with circle undefined, hence the optional reads.
 */
function CircelMainPageHeaderView({ state }: { state: CircleMainPageState }) {
  const { circle, header } = state
  return (
    <div className={styles.header} style={{ backgroundImage: `url(${Res.png('circle_main_page_bg')})` }}>
      {header.value && (
        <>
          <TopicPicture url={circle?.circlePic} size={112} />
          <h2 className="clamp">{circle?.circleName}</h2>
          <FollowBtniew
            className={styles.follow}
            unText="+ 关注"
            favoriteID={circle?.circleID}
            favType={state.favType}
            send={(isFollow) => state.follow(isFollow)}
          />
        </>
      )}
    </div>
  )
}

/**
 * At 0 the bar is see-through, with white colouring and no title. From 1 upwards it shows the name
 * in black over a white that grows denser: 127 gives an alpha of about 0.5.
 */
function Bar({ state, opacity }: { state: CircleMainPageState; opacity: ValueNotifier<number> }) {
  const { value } = useListen(opacity)
  const isClear = value === 0
  return (
    <AppNavBar
      title={isClear ? '' : state.circle?.circleName}
      titleColor={isClear ? '#fff' : '#000'}
      bgColor={`rgb(255 255 255 / ${value / OPAQUE})`}
      brightness={isClear ? 'dark' : 'light'}
      actions={state.circle && <NavMoreButton onTap={() => state.share()} />}
    />
  )
}
