import { CusWebView } from '@/pages/webview/cus_web_view'
import { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { WebviewUtil } from './webview_util'

/** The sports insurance. Screens offer it while `G.insuranceUrl`, the home menu's address, is known. */
export function openInsurance(address: string | undefined): void {
  if (!address) {
    G.toast('地址不存在')
    return
  }
  const url = WebviewUtil.addParam(address, WebviewUtil.getUrlBaseParams(address))
  void CusWebView.launch(WebviewPageRouter.of({ url, statusBarBrightness: 'dark' }))
}
