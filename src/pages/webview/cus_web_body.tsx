import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusLoadErrorView } from '@/components/lists/empty_views'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { HexColor } from '@/utils/look/hex_color'
import { StringTool } from '@/utils/text/string_tool'
import { parseUrl } from '@/utils/web/parse_url'
import styles from './cus_web_body.module.css'

/** A page of the app's own origin would otherwise own the app's storage. */
function _sandbox(url: string): string {
  const origin = parseUrl(url)?.origin
  const isForeign = origin !== undefined && origin !== location.origin
  return `allow-scripts allow-forms${isForeign ? ' allow-same-origin' : ''}`
}

export default function CusWebBody({ args }: { args?: WebviewPageRouter }) {
  const { title, url = '', titleColor, titleBgColor, statusBarBrightness } = args ?? {}
  return (
    <>
      <AppNavBar
        title={title}
        titleColor={titleColor && HexColor(titleColor)}
        bgColor={titleBgColor && HexColor(titleBgColor)}
        brightness={statusBarBrightness}
      />
      {StringTool.isHttpUrl(url) ? (
        <iframe className={styles.frame} title={title || '网页'} src={url} sandbox={_sandbox(url)} />
      ) : (
        <CusLoadErrorView />
      )}
    </>
  )
}
