import { screen } from '@/platform/screen'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'

const Body = screen(() => import('./cus_web_body'))

/** A web page with its bridge inside another screen. It fills a flex column, or a box that has a height. */
export function EmbeddedWebView(props: { args: WebviewPageRouter; overlay?: boolean }) {
  return <Body {...props} embedded />
}
