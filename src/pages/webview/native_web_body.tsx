import { useCallback } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import { Icon } from '@/components/pictures/icons'
import { useViewState } from '@/platform/view_state'
import type { NativeWebViewRouter } from '@/utils/host/ios_tool'
import { parseUrl } from '@/utils/web/parse_url'
import { NativeWebViewState } from './native_web_state'
import { WebTitle } from './view/web_title'
import styles from './view/web_view.module.css'

export default function NativeWebBody(props: { args?: NativeWebViewRouter }) {
  const state = useViewState(NativeWebViewState, props)
  const host = parseUrl(props.args?.url)?.hostname
  const reserve = useCallback(
    (room: HTMLDivElement) => {
      state.measure = () => {
        const { left, top, width, height } = room.getBoundingClientRect()
        return { left, top, width, height }
      }
      const observer = new ResizeObserver(() => state.place())
      observer.observe(room)
      observer.observe(document.documentElement)
      return () => observer.disconnect()
    },
    [state],
  )
  return (
    <>
      <AppNavBar
        titleView={<WebTitle title={state.title} host={host} />}
        onBack={() => void state.goBack()}
        actions={
          state.pageIndex > 1 && (
            <button
              type="button"
              className={styles.closeButton}
              aria-label="关闭"
              onClick={() => state.close()}
            >
              <Icon name="close" />
            </button>
          )
        }
      />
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
