import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'

/** Embedded, the page is not asked before Back closes it. */
export default function CompSponsorWebView({ args: { title, url } }: { args: WebviewPageRouter }) {
  // Any title, even a blank, brings the web view's bar, which also names a foreign host.
  return <EmbeddedWebView args={WebviewPageRouter.of({ title: title || ' ', url })} />
}
