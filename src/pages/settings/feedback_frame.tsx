import { EmbeddedWebView } from '@/pages/webview/embedded_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'

const BAR = { title: '问题反馈', titleColor: '#FFFFFF', titleBgColor: '#3067FF' }

/** Embedded, so that the Back key leaves at once. */
export function FeedbackFrame({ url }: { url: string }) {
  return <EmbeddedWebView args={WebviewPageRouter.of({ ...BAR, url })} overlay />
}
