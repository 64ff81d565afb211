/*
 * Draws the feed as a column of full pages in a scroll box and passes what the user does to
 * `ShortVideoViewState`, which decides what plays. Scroll, press and release reach it as positions
 * counted in pages; the list, current index and tips come back from it for drawing. Pull to
 * refresh, Back, sharing and retry go the same way.
 */
import type { UIEvent } from 'react'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { turnOnePage } from '@/components/gestures/turn_one_page'
import { PullToRefresh } from '@/components/lists/pull_to_refresh'
import { Icon } from '@/components/pictures/icons'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { useViewState } from '@/platform/view_state'
import { LoadingView } from '../loading_view'
import { ShortVideoListItemView } from './item_view'
import styles from './short_video_body.module.css'
import { ShortVideoViewState } from './short_video_state'

/**
 * Scroll offset divided by the height of one page: with 5 slots of 800 px, an offset of 1200 gives
 * 1.5. This needs slots of equal height and no other children in the box. An empty list still has
 * its notice as one child, so the divisor is not zero.
 */
const _position = ({ currentTarget: box }: UIEvent) =>
  box.scrollTop / (box.scrollHeight / box.children.length)

/**
 * Every clip keeps its slot, or the positions would shift, but only the current one and its
 * neighbours mount an item. A new `generation` replaces the scroll box, so after a refresh it
 * starts at the top, in step with index 0. Letting go is reported by pointer and by touch, since a
 * browser that takes over a touch scroll cancels the pointer instead of lifting it.
 */
export default function ShortVideoBody(props: { args: DisDataModel[] }) {
  const state = useViewState(ShortVideoViewState, props)
  useStatusBar('light')
  return (
    <div className={styles.page}>
      <PullToRefresh
        controller={state.refreshController}
        onRefresh={() => state.onRefresh()}
        onLoading={() => state.onLoading()}
      >
        <div
          key={state.generation}
          className={styles.pages}
          data-pages
          onScroll={(event) => state.onScroll(_position(event))}
          onPointerDown={(event) => {
            turnOnePage(event)
            // Ends any glide still going on, so that further scrolling is judged as a drag.
            state.onGrab()
          }}
          onPointerUp={(event) => state.onLetGo(_position(event))}
          onTouchEnd={(event) => state.onLetGo(_position(event))}
        >
          {state.videoList.map((clip, index) => (
            <div
              key={clip.data.contentID ?? index}
              className={styles.slot}
              inert={index !== state.currentIndex}
            >
              {state.isNear(index) && (
                <ShortVideoListItemView
                  clip={clip}
                  onPlay={() => state.resume()}
                  onShare={() => state.onShareClicked(clip.data, false)}
                  onTips={(tips) => state.onTips(tips)}
                />
              )}
            </div>
          ))}
          {state.videoList.length === 0 && (
            <div className={styles.empty}>
              {state.isFilling ? (
                <LoadingView width="60%" height={1} duration={800} color="#fff" />
              ) : (
                '暂无可播放的视频，下拉刷新试试'
              )}
            </div>
          )}
        </div>
      </PullToRefresh>
      <button type="button" className={styles.back} aria-label="返回" onClick={() => state.onBackPressed()}>
        <Icon name="back" />
      </button>
      <button
        type="button"
        className={styles.more}
        aria-label="更多"
        onClick={() => state.onShareClicked(state.currentData, true)}
      >
        <Icon name="more" />
      </button>
      {state.isShow && (
        <div className={styles.tips} role="alert">
          <p className="clamp">{state.tipsContent}</p>
          <div>
            <button type="button" onClick={() => state.onBackPressed()}>
              返回
            </button>
            <button type="button" onClick={() => state.retry()}>
              重试
            </button>
          </div>
        </div>
      )}
    </div>
  )
}
