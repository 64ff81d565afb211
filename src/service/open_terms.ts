/*
 * Looks up one of three addresses in the start-up configuration and launches the web view with it,
 * in place of any `url` the caller's page fields held.
 */
import { StartUpAppCached } from '@/cache/start_up_app_cached'
import type { LaunchConfig } from '@/models/config/launch_page_model'
import { CusWebView } from '@/pages/webview/cus_web_view'
import { whileHere } from '@/platform/navigator'
import type { ActionRunner } from '@/platform/view_state'
import { WebviewPageRouter } from '@/routes/entity/page_routers'

type Terms = keyof LaunchConfig & ('serviceClauseUrl' | 'privacyClauseUrl' | 'rechargeAgreementUrl')

/** Opens a text whose address the server names at the start. */
export async function openTerms(
  action: ActionRunner,
  terms: Terms,
  page: Partial<WebviewPageRouter>,
): Promise<void> {
  const find = async () => {
    const url = (await StartUpAppCached.getKnown())?.configData?.[terms]
    // A missing or empty address is thrown, so that it ends like a failed lookup, with the
    // runner's failure text.
    if (!url) throw new Error(`No address for ${terms}`)
    return url
  }
  const url = await whileHere(action.run(find, { failure: '暂时无法打开，请检查网络' }))
  if (url) void CusWebView.launch(WebviewPageRouter.of({ ...page, url }))
}
