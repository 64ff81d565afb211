import type { Rect } from '../system'
import type { Methods } from './methods'
import styles from './web_views.module.css'

/** Frames stand in for the host's web views. A site may refuse them unnoticed, hence the link. */
export function webViewMethods(onLoad: (viewId: number) => void): Methods {
  const views = new Map<number, HTMLElement>()
  let lastId = 0

  return {
    createWebView({ url }: { url: string }) {
      const viewId = ++lastId
      const frame = Object.assign(document.createElement('iframe'), { title: '外部网页', src: url })
      const isForeign = new URL(url).origin !== location.origin
      frame.setAttribute('sandbox', `allow-scripts allow-forms${isForeign ? ' allow-same-origin' : ''}`)
      frame.addEventListener('load', () => onLoad(viewId))
      const link = Object.assign(document.createElement('a'), {
        href: url,
        target: '_blank',
        rel: 'noreferrer',
      })
      link.textContent = '页面打不开？在新标签页中打开'
      const view = Object.assign(document.createElement('div'), { className: styles.view })
      view.append(frame, link)
      document.body.append(view)
      views.set(viewId, view)
      return viewId
    },

    placeWebView({ viewId, rect }: { viewId: number; rect: Rect | null }) {
      const style = views.get(viewId)?.style
      if (!style) return
      style.visibility = rect ? 'visible' : 'hidden'
      for (const [side, pixels] of Object.entries(rect ?? {})) style.setProperty(side, `${pixels}px`)
    },

    disposeWebView({ viewId }: { viewId: number }) {
      views.get(viewId)?.remove()
      views.delete(viewId)
    },
  }
}
