import type { ReactNode, SyntheticEvent } from 'react'
import { whileHere } from '@/platform/navigator'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { WebviewUtil } from '@/utils/web/webview_util'
import { splitRichText } from './rich_pieces'
import styles from './rich_text.module.css'

/** Not an anchor, so the browser itself never follows it; not a button, so it breaks across lines. */
export function TextLink({ onTap, children }: { onTap: () => void; children: ReactNode }) {
  const open = (event: SyntheticEvent) => {
    event.stopPropagation()
    onTap()
  }
  return (
    // biome-ignore lint/a11y/useSemanticElements: see above
    <span
      role="link"
      tabIndex={0}
      className={styles.link}
      onClick={open}
      onKeyDown={(event) => event.key === 'Enter' && open(event)}
    >
      {children}
    </span>
  )
}

/** A link that the app may have a screen for. */
export async function openInApp(link: string): Promise<void> {
  const pages = await whileHere(import('@/pages/webview/open_app'))
  if (link.startsWith('kvl:')) pages?.WebViewOpenApp.openAppViewByUrl(link)
  else await pages?.WebViewOpenApp.switchOpen(link, { type: 1, title: WebviewUtil.isKvlH5(link) ? '' : ' ' })
}

/** The text with the given kinds of marks as pictures and links. */
export function MarkedText({ text, marks }: { text: string; marks: Parameters<typeof splitRichText>[1] }) {
  return splitRichText(text, marks).map(({ kind, text }, index) => {
    if (kind === 'text') return text
    if (kind === 'emoji') {
      return <img key={index} className={styles.emoji} src={Res.getEmojiPath(text.slice(1, -1))} alt={text} />
    }
    const open = () => void (kind === 'topic' ? G.pushNamedCallBack('/circle', text) : openInApp(text))
    return (
      <TextLink key={index} onTap={open}>
        <MarkedText text={text} marks={['emoji']} />
      </TextLink>
    )
  })
}
