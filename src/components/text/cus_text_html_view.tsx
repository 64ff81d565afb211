import { createElement, Fragment, type ReactNode, useMemo } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { cx } from '@/platform/class_names'
import { Platform } from '@/platform/host'
import { G } from '@/utils/g'
import { StringTool } from '@/utils/text/string_tool'
import { MarkedText, openInApp, TextLink } from './marked_text'
import styles from './rich_text.module.css'

const _tags = (names: string) => new Set(names.split(' '))
const BLOCKS = _tags(
  'p div section article figure figcaption blockquote pre h1 h2 h3 h4 h5 h6 ul ol li dl dt dd hr ' +
    'table caption thead tbody tfoot tr th td',
)
const INLINES = _tags('b strong i em u ins s del sub sup code br')
/** Left out with all they hold. Of any other unknown element the content is shown. */
const DROPPED = _tags('script style title noscript noembed noframes iframe object svg math select textarea')
const MAX_DEPTH = 40
/** Of a table, for one cell. A few hundred cells that each span thousands would freeze the page. */
const MAX_SLOTS = 50

/**
 * HTML from the server or from users. It is parsed in a template, which runs and loads nothing, and drawn
 * anew from a list of harmless elements: no attribute, style or markup of the source reaches the page.
 */
export function CusTextHtmlView({ data = '', className }: { data?: string; className?: string }) {
  const content = useMemo(() => {
    const template = document.createElement('template')
    template.innerHTML = data
    return _children(template.content, 0)
  }, [data])
  return <div className={cx(styles.html, className)}>{content}</div>
}

function _children(parent: Node, depth: number): ReactNode[] {
  return [...parent.childNodes].map((node, index) => (
    <Fragment key={index}>
      {node instanceof Text ? _text(node) : node instanceof Element && _element(node, depth + 1)}
    </Fragment>
  ))
}

function _text({ data, previousSibling, nextSibling, parentElement }: Text): ReactNode {
  // A newline is a line break, except where it only lays out the source.
  const isBlock = (node: Node | null) => node instanceof Element && BLOCKS.has(node.localName)
  if (/^[ \t\r\n]*$/.test(data) && (isBlock(previousSibling) || isBlock(nextSibling))) return undefined
  // Links come before topics, because the service's own links contain a "#".
  return (
    <MarkedText
      text={data}
      marks={parentElement?.closest('a[href]') ? ['emoji'] : ['link', 'topic', 'emoji']}
    />
  )
}

function _element(element: Element, depth: number): ReactNode {
  // The fields of a form can shadow its members, so it is told by its class and never read.
  if (element instanceof HTMLFormElement || DROPPED.has(element.localName)) return undefined
  const tag = element.localName
  if (depth > MAX_DEPTH) return element.textContent
  if (tag === 'br' || tag === 'hr') return createElement(tag)
  if (tag === 'img') return _picture(element)
  const children = _children(element, depth)
  if (tag === 'a') return _link(element.getAttribute('href')?.trim() ?? '', children)
  if (element instanceof HTMLTableCellElement) {
    const colSpan = Math.min(element.colSpan, MAX_SLOTS)
    const rowSpan = Math.min(element.rowSpan || MAX_SLOTS, Math.floor(MAX_SLOTS / colSpan))
    return createElement(tag, { colSpan, rowSpan }, children)
  }
  if (tag === 'table')
    return (
      <div className={styles.table}>
        <table>{children}</table>
      </div>
    )
  return BLOCKS.has(tag) || INLINES.has(tag) ? createElement(tag, undefined, children) : children
}

function _picture(element: Element): ReactNode {
  const url = element.getAttribute('src')?.trim() ?? ''
  if (!StringTool.isWebUrl(url)) return undefined
  const picture = (
    <CusImgCacheView
      url={url}
      alt={element.getAttribute('alt') ?? ''}
      borderRadius={4}
      defW={240}
      defH={240}
    />
  )
  if (element.closest('a[href]')) return <span className={styles.picture}>{picture}</span>
  return (
    <button
      type="button"
      className={styles.picture}
      aria-label="查看图片"
      onClick={(event) => {
        event.stopPropagation()
        void CusPhotoWidget.startMyself([url], 0)
      }}
    >
      {picture}
    </button>
  )
}

function _link(href: string, children: ReactNode): ReactNode {
  if (href.startsWith('kvl://')) return <TextLink onTap={() => void openInApp(href)}>{children}</TextLink>
  if (!/^(https?:\/\/|tel:|mailto:)/i.test(href)) return children
  return <TextLink onTap={() => void _launch(href)}>{children}</TextLink>
}

async function _launch(href: string): Promise<void> {
  // The app asks before it is left only on Android, but a link's text can disguise where it leads.
  if (Platform.isIOS && G.checkIsOpenWithSysBrowser(href)) {
    if (!(await G.showConfirmDialog('即将离开Korvel\n打开其他应用', undefined, { rightBtnText: '允许' })))
      return
  }
  await G.launchWebView(href, ' ')
}
