/*
 * Draws the bar for a web page that the host shows in its own view, and an empty room beneath it
 * for that view to cover. NativeWebViewState creates and places the view; this component tells it
 * where the room is and when sizes change.
 */
import { useCallback } from 'react'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import type { NativeWebViewRouter } from '@/utils/host/ios_tool'
import { parseUrl } from '@/utils/web/parse_url'
import { NativeWebViewState } from './native_web_state'
import { WebBar } from './view/web_bar'
import styles from './view/web_view.module.css'

interface Props {
  args?: NativeWebViewRouter
  /** How its opener wants the bar. */
  page?: WebviewPageRouter
}

export default function NativeWebBody({ page, ...props }: Props) {
  const state = useViewState(NativeWebViewState, props)
  // Taken from the address that was opened; it doesn't follow the site's later navigation.
  const host = parseUrl(props.args?.url)?.hostname
  // Kept by useCallback, since a new function on each render would make React detach and attach
  // the ref every time.
  const reserve = useCallback(
    (room: HTMLDivElement) => {
      // Measures when called, so place gets the room's current position.
      state.measure = () => {
        const { left, top, width, height } = room.getBoundingClientRect()
        return { left, top, width, height }
      }
      const observer = new ResizeObserver(() => state.place())
      observer.observe(room)
      // The room can move without changing its own size, so the document is watched as well.
      observer.observe(document.documentElement)
      return () => observer.disconnect()
    },
    [state],
  )
  return (
    <>
      <WebBar
        page={page}
        title={page?.title?.trim() || state.title}
        host={host}
        onBack={() => state.goBack()}
      >
        {state.pageIndex > 1 && (
          <button
            type="button"
            className={styles.closeButton}
            aria-label="关闭"
            onClick={() => state.close()}
          >
            <Icon name="close" />
          </button>
        )}
      </WebBar>
      {state.hasFailed ? (
        <CusLoadErrorView />
      ) : (
        <div ref={reserve} className={styles.room}>
          网页由 {host} 提供
        </div>
      )}
    </>
  )
}
