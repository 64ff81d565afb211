import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

export const CusWebView = {
  launch: (args: WebviewPageRouter) => G.pushNamedCallBack('/webViewPage', args),

  /** Answers whether the page wants its opener to load again. */
  async launchForm(args: WebviewPageRouter): Promise<boolean> {
    const result: unknown = await CusWebView.launch(args)
    return result === true || result === 'refresh'
  },
}
