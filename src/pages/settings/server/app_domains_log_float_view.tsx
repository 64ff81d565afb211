/*
 * Draws a window that can be dragged, lists the messages of `AppDomainsLogFloatViewEbModel` events
 * and edits two numbers of `RequestURLCached`. `show` and `hide` fill and empty `floatingWindow`;
 * the lines and the position live in the component and go with it.
 */
import { type PointerEvent, useEffect, useState } from 'react'
import { AppDomainsLogFloatViewEbModel } from '@/common/events'
import { floatingWindow } from '@/platform/overlay'
import { RequestURLCached } from '@/request/request_url_cached'
import { G } from '@/utils/g'
import styles from './server.module.css'

/** The testers' window on slow replies and the choice of the API host. It lies over every screen. */
export function AppDomainsLogFloatView() {
  // Newest first. The keys count from the old end, so a line keeps its key when another comes in
  // above it: three lines have 3, 2, 1, and the next one gets 4.
  const [lines, setLines] = useState<string[]>([])
  const [at, setAt] = useState({ left: 0, top: 0 })
  useEffect(
    () => G.eventBus.on(AppDomainsLogFloatViewEbModel, ({ msg }) => setLines((old) => [msg, ...old])),
    [],
  )

  const grab = (event: PointerEvent) => {
    // Fields, buttons and the log are left out, so that pressing them types, clicks or scrolls
    // instead of dragging the window.
    if (!(event.target as Element).closest('input, button, ol'))
      event.currentTarget.setPointerCapture(event.pointerId)
  }
  const updateOffset = (event: PointerEvent) => {
    // The capture taken in `grab` is the only sign that a drag is on; mere hovering ends here.
    if (!event.currentTarget.hasPointerCapture(event.pointerId)) return
    const { x, y, width, height } = event.currentTarget.getBoundingClientRect()
    // Brings the window's middle under the pointer. With `left` 0, `x` 10, a width of 200 and the
    // pointer at 150, `left` becomes 0 + 150 - 10 - 100 = 40.
    setAt({ left: at.left + event.clientX - x - width / 2, top: at.top + event.clientY - y - height / 2 })
  }

  return (
    <aside className={styles.window} style={at} onPointerDown={grab} onPointerMove={updateOffset}>
      <Tuning label="域名重新选优时间间隔(毫秒)：" name="updateAppDomainsTimeDiff" />
      <Tuning label="服务器响应时间阈值(毫秒),超过这个阈值重新筛选：" name="slowResponseThreshold" />
      <ol>
        {lines.map((line, index) => (
          <li key={lines.length - index}>{line}</li>
        ))}
      </ol>
      <footer>
        <button type="button" onClick={() => setLines([])}>
          清空日志
        </button>
        <button type="button" onClick={AppDomainsLogFloatView.hide}>
          关闭悬浮窗 X
        </button>
      </footer>
    </aside>
  )
}

AppDomainsLogFloatView.show = () => {
  // `??=` keeps a window that is already open, together with its lines and position.
  floatingWindow.value ??= <AppDomainsLogFloatView />
}

AppDomainsLogFloatView.hide = () => {
  floatingWindow.value = undefined
}

function Tuning({
  label,
  name,
}: {
  label: string
  name: 'updateAppDomainsTimeDiff' | 'slowResponseThreshold'
}) {
  // The typed text is kept apart from the stored number, so that the field can be empty for a
  // while.
  const [text, setText] = useState(String(RequestURLCached[name]))
  const edit = (typed: string) => {
    // Takes whole decimal numbers with an optional sign, and hexadecimal ones such as `0x1F`.
    // `12.5` and `1e3` become NaN and are not stored.
    const number = /^([+-]?\d+|0x[\da-f]+)$/i.test(typed.trim()) ? Number(typed) : Number.NaN
    const isRead = Number.isSafeInteger(number)
    if (isRead) RequestURLCached[name] = number
    // An emptied field stays empty while the setting keeps its last number. Other unreadable text
    // is replaced by the stored number: `12a` typed after `12` turns back into `12`.
    setText(isRead || !typed ? typed : String(RequestURLCached[name]))
  }
  return (
    <label>
      {label}
      <input value={text} inputMode="numeric" onChange={(event) => edit(event.target.value)} />
    </label>
  )
}
