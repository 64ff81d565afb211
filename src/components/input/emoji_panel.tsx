import { useState } from 'react'
import { EmojiTool } from '@/components/text/emoji_tool'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { Res } from '@/utils/look/res'
import type { CusInputController } from './cus_input_controller'
import styles from './emoji_panel.module.css'

const PER_PAGE = 20

/** Pages of emoji that edit the controller's text. */
export function EmojiPanel({ controller }: { controller: CusInputController }) {
  const [current, setCurrent] = useState(0)
  const names = EmojiTool.emojiList
  const pages = Array.from({ length: Math.ceil(names.length / PER_PAGE) }, (_, n) =>
    names.slice(n * PER_PAGE, (n + 1) * PER_PAGE),
  )
  const cell = (name: string, label: string, edit: () => void) => (
    <button key={name} type="button" onClick={() => TeenagerModeTool.isTeenagerMode() || edit()}>
      <img src={Res.getEmojiPath(name)} alt={label} loading="lazy" />
    </button>
  )
  return (
    <div className={styles.panel}>
      <div
        className={styles.pages}
        onScroll={({ currentTarget }) =>
          setCurrent(Math.round(currentTarget.scrollLeft / currentTarget.clientWidth))
        }
      >
        {pages.map((page) => (
          <div key={page[0]} className={styles.page}>
            {page.map((name) => cell(name, name, () => controller.insert(`[${name}]`)))}
            {cell('emoji_del', '删除', () => controller.manualDelete())}
          </div>
        ))}
      </div>
      <div className={styles.dots}>
        {pages.map((page, n) => (
          <i key={page[0]} data-current={n === current || undefined} />
        ))}
      </div>
    </div>
  )
}
