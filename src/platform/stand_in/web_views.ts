/*
 * Replaces each web view with a box on the page that names the site and links to it. `views` keeps
 * the box under its id from `createWebView` until `disposeWebView`, and calls with an unknown id
 * do nothing.
 */
import type { Rect } from '../system'
import type { Methods } from './methods'
import styles from './web_views.module.css'

/** A browser has no web views but its tabs, and only a tap may open one: many sites refuse to be framed. */
export function webViewMethods(onLoad: (viewId: number) => void): Methods {
  const views = new Map<number, HTMLElement>()
  let lastId = 0

  return {
    createWebView({ url }: { url: string }) {
      const viewId = ++lastId
      const view = Object.assign(document.createElement('div'), { className: styles.view })
      const link = { href: url, target: '_blank', rel: 'noreferrer', textContent: '在新标签页中打开' }
      view.append(
        `这是外部网站 ${new URL(url).host} 的网页`,
        Object.assign(document.createElement('a'), link),
      )
      document.body.append(view)
      views.set(viewId, view)
      // Put off to a later task, so that `onLoad` can't run before this method has returned the
      // id.
      setTimeout(onLoad, 0, viewId)
      return viewId
    },

    placeWebView({ viewId, rect }: { viewId: number; rect: Rect | null }) {
      const style = views.get(viewId)?.style
      if (!style) return
      style.visibility = rect ? 'visible' : 'hidden'
      // A `left` of 10 becomes '10px'. Without a rectangle the box keeps its last place.
      for (const [side, pixels] of Object.entries(rect ?? {})) style.setProperty(side, `${pixels}px`)
    },

    disposeWebView({ viewId }: { viewId: number }) {
      views.get(viewId)?.remove()
      views.delete(viewId)
    },
  }
}
