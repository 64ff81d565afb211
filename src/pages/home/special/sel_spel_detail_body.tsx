/*
 * Shows one special: a banner, its title and a list of posts, under a bar that fades in while
 * scrolling. SelSpelDetailState holds the subject, the posts and two values that change with the
 * finger: overscroll, set by pulling the list, and barOpacity, which follows from the scroll
 * position. The banners and the bar listen to these values. Banner is placed twice, once inside
 * the list and once behind it, and just one of the two is visible at a time.
 */
import type { UIEvent } from 'react'
import { LoopPushTool } from '@/components/banner/loop_push_tool'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { ContentListView } from '@/components/content/content_list_view'
import type { ContentRowOptions } from '@/components/content/find_list_item_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useListen } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { SelSpelDetailState } from './sel_spel_detail_state'
import { SharePageButton } from './share_page_button'
import styles from './special.module.css'

const ROWS: ContentRowOptions = {
  savesHistory: false,
  // The promise settles only when jumpTo calls detailPopCallBack, so whoever waits for open waits
  // until then.
  open: (item) =>
    new Promise((done) => LoopPushTool.jumpTo(item, { detailPopCallBack: done, isCheckH5First: false })),
}

/** A selected special: its posts, under its banner and its title. */
export default function SelSpelDetailView(props: { args: DisDataModel }) {
  const state = useViewState(SelSpelDetailState, props)
  const { subject } = state
  // Attached for the capture phase, because scroll events from the list inside don't bubble up to
  // this page. That also brings in the events of other scrolling elements, so the target has to be
  // checked.
  const onScroll = ({ target }: UIEvent) => {
    const { scrollTop, scrollHeight, clientHeight } = target as HTMLElement
    // Carousels scroll too, but sideways.
    if (scrollHeight > clientHeight) state.onScroll(scrollTop)
  }
  const head = (
    <>
      <Banner state={state} />
      {subject && (
        <h2 className={styles.head}>
          <span aria-hidden>“</span>
          {subject.title}
        </h2>
      )}
    </>
  )
  return (
    <div className={styles.page} onScrollCapture={onScroll}>
      <SelSpeDetailNavView state={state} />
      <Banner state={state} isStretched />
      <ContentListView
        list={state.groups}
        rows={ROWS}
        head={head}
        onPull={(distance) => {
          state.overscroll.value = distance
        }}
      />
    </div>
  )
}

/** The banner scrolls with the list. While that is pulled down, a stretched one behind it takes over. */
function Banner({ state, isStretched = false }: { state: SelSpelDetailState; isStretched?: boolean }) {
  // The distance is added to the top padding of the stretched banner, so that it grows with the
  // pull.
  const pulled = useListen(state.overscroll).value
  const look = isStretched
    ? { position: 'absolute' as const, paddingTop: `calc(var(--safe-top) + ${pulled}px)` }
    : undefined
  // At a pull of 0 the stretched banner is marked unseen, at 30 the one in the list. The attribute
  // is left out rather than set to false, since React would write data-unseen="false" and a
  // selector for the attribute alone would match that as well.
  return (
    <div className={styles.banner} style={look} data-unseen={isStretched !== pulled > 0 || undefined}>
      <CusImgCacheView url={state.subject?.imgBanner} defImagePath="" />
    </div>
  )
}

function SelSpeDetailNavView({ state }: { state: SelSpelDetailState }) {
  // One value drives both the blue background and the title: at 0 the bar is clear and the banner
  // shows through, at 1 both are solid.
  const opacity = useListen(state.barOpacity).value
  const { subject } = state
  // Undefined until the subject is there, so the share button gets no page before that. The id
  // comes from the arguments the page was opened with and is encoded for the query.
  const page = subject && {
    path: '/pagesIndex/Recommend/SelectedTopicDeatils',
    query: `&topicid=${encodeURIComponent(state.props.args.contentID ?? '')}`,
    title: subject.title,
    text: subject.remark,
  }
  return (
    <div className={styles.bar}>
      <AppNavBar
        brightness="dark"
        titleColor="#fff"
        bgColor={`rgb(48 103 255 / ${opacity})`}
        titleView={
          <h1 className="ellipsis" style={{ opacity }}>
            {subject?.title}
          </h1>
        }
        actions={<SharePageButton page={page} />}
      />
    </div>
  )
}
