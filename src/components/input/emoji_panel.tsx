/*
 * Shows emoji, and on request stickers, as pages that are swiped sideways, with dots for the
 * current page. A tapped emoji goes into the controller's text, while a tapped sticker goes
 * straight to the host's callback. The open tab and the page of each kind are kept in the
 * controller's `panel` object, so they outlast this component. Names are cut into pages first,
 * then turned into buttons, and one pager draws whichever kind is chosen.
 */
import { type CSSProperties, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { turnOnePage } from '@/components/gestures/turn_one_page'
import { EmojiTool } from '@/components/text/emoji_tool'
import { cx } from '@/platform/class_names'
import { TeenagerModeTool } from '@/utils/account/teenager_mode_tool'
import { Res } from '@/utils/look/res'
import type { CusInputController } from './cus_input_controller'
import { keepFocus } from './editable_field'
import styles from './emoji_panel.module.css'

/**
 * Two rows of the four columns that stickers are laid out in.
 */
const GIFS_PER_PAGE = 8

interface Props {
  controller: CusInputController
  perPage?: number
  columns?: number
  /** Adds the tab of the stickers. */
  needGif?: boolean
  onSendGif?: (message: string) => void
  /** Stands below the pages, at the right. */
  action?: ReactNode
}

/** Pages of emoji that edit the controller's text, and of stickers that are sent at once. */
export function EmojiPanel({ controller, perPage = 20, columns = 7, needGif, onSendGif, action }: Props) {
  // Without the sticker tab the panel starts with emoji, even if the controller was left on
  // stickers by another bar; there would be no tab to switch back.
  const [isGif, setIsGif] = useState(Boolean(needGif) && controller.panel.isGif)
  const tab = (label: string, gif: boolean, icon: string) => (
    <button
      type="button"
      role="tab"
      aria-selected={gif === isGif}
      onClick={() => {
        // Writing to `panel` notifies nobody, so the state beside it is what redraws. The
        // controller's copy is for the next time the panel is mounted.
        controller.panel.isGif = gif
        setIsGif(gif)
      }}
    >
      <img src={icon} alt="" />
      {label}
    </button>
  )
  // The delete button is added after paging, so each page holds one cell more than `perPage`: the
  // default 20 makes 21, three full rows of seven.
  const emojiPage = (names: string[]) => [
    ...names.map((name) => _cell(name, Res.getEmojiPath(name), () => controller.insertEmoji(`[${name}]`))),
    _cell('删除', Res.getEmojiPath('emoji_del'), () => controller.manualDelete()),
  ]
  const gifPage = (names: string[]) =>
    names.map((name) => _cell(name, Res.getGifPathWhite(name), () => onSendGif?.(`[GIF${name}]`)))
  // Also the key of `Pages`: a change of tab mounts a new pager, which takes up the page stored
  // for that kind.
  const kind = isGif ? 'gif' : 'emoji'
  return (
    <div
      role="none"
      className={cx(styles.panel, Boolean(action) && styles.withAction)}
      onMouseDown={keepFocus}
    >
      <Pages
        key={kind}
        kind={kind}
        positions={controller.panel}
        columns={isGif ? 4 : columns}
        pages={
          isGif
            ? _paged(EmojiTool.gifList, GIFS_PER_PAGE).map(gifPage)
            : _paged(EmojiTool.emojiList, perPage).map(emojiPage)
        }
      />
      {action && <div className={styles.action}>{action}</div>}
      {needGif && (
        <div role="tablist" className={styles.tabs}>
          {tab('表情', false, Res.png(isGif ? 'tab_emoji_off' : 'tab_emoji_on'))}
          {tab('动画', true, Res.png(isGif ? 'tab_gif_on' : 'tab_gif_off'))}
        </div>
      )}
    </div>
  )
}

/**
 * 45 names at a size of 20 give three pages, the last with 5. No names give no pages.
 */
function _paged(names: readonly string[], size: number): string[][] {
  return Array.from({ length: Math.ceil(names.length / size) }, (_, n) =>
    names.slice(n * size, (n + 1) * size),
  )
}

/**
 * In teenager mode a tap does nothing, and that holds for the delete button too.
 */
function _cell(name: string, picture: string, act: () => void) {
  return (
    <button key={name} type="button" onClick={() => TeenagerModeTool.isTeenagerMode() || act()}>
      <img src={picture} alt={name} loading="lazy" />
    </button>
  )
}

interface PagesProps {
  kind: 'emoji' | 'gif'
  positions: CusInputController['panel']
  columns: number
  pages: ReactNode[][]
}

function Pages({ kind, positions, columns, pages }: PagesProps) {
  // The stored page may come from a panel with more emoji per page or fewer: page 4 of a pager
  // that now has three pages becomes 2, the last index.
  const [current, setCurrent] = useState(Math.min(positions[kind], pages.length - 1))
  const scroller = useRef<HTMLDivElement>(null)
  // Scrolls before the browser paints, so the first page doesn't flash up when a later one is
  // restored.
  useLayoutEffect(() => {
    scroller.current?.scrollTo(positions[kind] * scroller.current.clientWidth, 0)
  }, [positions, kind])
  // Rows are counted on the first page, which is never shorter than the others, so a short last
  // page keeps the same grid. There must be at least one page.
  const grid = { '--columns': columns, '--rows': Math.ceil(pages[0].length / columns) } as CSSProperties
  return (
    <>
      <div
        ref={scroller}
        className={cx(styles.pages, kind === 'gif' && styles.gifs)}
        style={grid}
        data-costs={kind === 'gif' || undefined}
        onPointerDown={turnOnePage}
        onScroll={({ currentTarget }) => {
          // The nearest page counts as current, even in the middle of a swipe: 460 pixels at a
          // width of 300 is 1.53, so page 2.
          positions[kind] = Math.round(currentTarget.scrollLeft / currentTarget.clientWidth)
          setCurrent(positions[kind])
        }}
      >
        {pages.map((cells, n) => (
          <div key={n} className={styles.page}>
            {cells}
          </div>
        ))}
      </div>
      <div className={styles.dots}>
        {pages.map((_, n) => (
          <i key={n} data-current={n === current || undefined} />
        ))}
      </div>
    </>
  )
}
