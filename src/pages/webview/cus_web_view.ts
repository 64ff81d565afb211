import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

export const CusWebView = {
  launch: (args: WebviewPageRouter) => G.pushNamedCallBack('/webViewPage', args),
}
