import { useCallback, useLayoutEffect } from 'react'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import { G } from '@/utils/g'
import { parseUrl } from '@/utils/web/parse_url'
import { WebviewUtil } from '@/utils/web/webview_util'
import { isWebAddress } from '../bridge/links'
import styles from './web_view.module.css'
import type { WebViewContainerState } from './web_view_container_state'

/** A page of the app's origin would own the app's storage, and an upload the web app's. */
function _sandbox(url: string): string {
  const origin = parseUrl(url)?.origin ?? ''
  const isUpload = WebviewUtil.isOwnOrigin(origin) && !WebviewUtil.isOwnH5(url)
  if (isUpload) return ''
  return `allow-scripts allow-forms${origin === location.origin ? '' : ' allow-same-origin'}`
}

export function WebViewContainer({ state, title }: { state: WebViewContainerState; title?: string }) {
  useLayoutEffect(() => {
    const listener = (event: MessageEvent) => state.onMessage(event)
    addEventListener('message', listener)
    return () => removeEventListener('message', listener)
  }, [state])
  const attach = useCallback(
    (frame: HTMLIFrameElement | null) => {
      state.frame = frame?.contentWindow ?? undefined
    },
    [state],
  )

  if (!isWebAddress(state.src)) return <CusLoadErrorView />
  if (state.hasFailed) return <CusLoadErrorView showButton onTap={() => state.reloadWebView()} />
  // Parsed first, so that the frame loads the very address that the gate and the bar have judged.
  const src = G.encodeLink(new URL(state.src).href)
  return (
    <iframe
      key={state.frameKey}
      ref={attach}
      className={styles.frame}
      title={title?.trim() || '网页'}
      src={src}
      sandbox={_sandbox(state.src)}
      allow="fullscreen"
      onLoad={() => state.onFrameLoad()}
    />
  )
}
