import { NavMoreButton } from '@/components/bars/app_nav_bar'
import { ShareMenuDisplayStatus } from '@/components/share/share_options'
import { G } from '@/utils/g'
import { WEB_APP, WebviewUtil } from '@/utils/web/webview_util'

export interface SharedPage {
  /** Of the web app's page that shows the same. */
  path: string
  query?: string
  title: string
  text: string
}

/** A bar's share button, once there is a page to share. */
export function SharePageButton({ page }: { page?: SharedPage }) {
  const share = ({ path, query = '', title, text }: SharedPage) =>
    G.showShareMenu({
      url: WebviewUtil.getUrl(WEB_APP + path) + query,
      title,
      text,
      menuDisplayStatus: ShareMenuDisplayStatus.of({ showQrCode: false, showCopyLink: false }),
    })
  return page && <NavMoreButton onTap={() => share(page)} />
}
