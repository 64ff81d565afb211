import { type OwnThing, OwnThingEBModel } from '@/common/events'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'

export const CusWebView = {
  launch: (args: WebviewPageRouter) => G.pushNamedCallBack('/webViewPage', args),

  /**
   * For a page on which the user changes such a thing. Only the page knows whether they have, so the thing counts as
   * changed once it closes. Answers whether the page wants its opener to load again.
   */
  async launchForm(args: WebviewPageRouter, kind: OwnThing, id: number | undefined): Promise<boolean> {
    const result: unknown = await CusWebView.launch(args)
    G.eventBus.fire(OwnThingEBModel.of({ kind, id: id?.toString() }))
    return result === true || result === 'refresh'
  },
}
