import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { Icon } from '@/components/pictures/icons'
import type { WebviewPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { HexColor } from '@/utils/look/hex_color'
import { WebviewUtil } from '@/utils/web/webview_util'
import styles from './web_view.module.css'

/** A white title stands on a dark bar. */
const WHITE = /^#?(ff)?f{6}$/i
const COLOUR = /^#?([\da-f]{6}|[\da-f]{8})$/i

/** A page may name anything. What is no colour would hide the back arrow. */
const _colour = (text = '') => (COLOUR.test(text) ? HexColor(text) : undefined)

function _share({ title, url = '' }: WebviewPageRouter): void {
  G.showShareMenu({ url: WebviewUtil.removeToken(url), title, text: title, imageUrl: '' })
}

interface Props {
  page?: WebviewPageRouter
  title?: string
  /** Whose page it is, if it isn't the service's own. Always shown, so that it can't pass for the app. */
  host?: string
  onBack?: () => unknown
  /** More buttons at its end. */
  children?: ReactNode
}

/** The app's bar over a web page, as whoever opened the page wants it. */
export function WebBar({ page, title, host, onBack, children }: Props) {
  const { titleColor, titleBgColor, showShare } = page ?? {}
  const text = title?.trim()
  return (
    <AppNavBar
      title={title}
      titleView={
        host && (
          <div className={styles.title}>
            <h1 className="ellipsis">{text || host}</h1>
            {text && <small className="ellipsis">{host}</small>}
          </div>
        )
      }
      titleColor={_colour(titleColor)}
      bgColor={_colour(titleBgColor)}
      brightness={WHITE.test(titleColor ?? '') ? 'dark' : 'light'}
      onBack={onBack}
      actions={
        <>
          {page && showShare && (
            <button type="button" className={styles.more} aria-label="分享" onClick={() => _share(page)}>
              <Icon name="more" />
            </button>
          )}
          {children}
        </>
      }
    />
  )
}
