import { screen } from '@/platform/screen'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

export const CusWebView = screen(() => import('./cus_web_body'), {
  launch: (args: WebviewPageRouter) => G.pushNamedCallBack('/webViewPage', args),
})
