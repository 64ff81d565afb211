/*
 * Opens a small menu of gift counts beside an element. The static method measures the anchor and
 * the app's root along the same axes, `_place` turns the two boxes into inline styles and class
 * names, and the view spreads these onto its outer element. The position is worked out once,
 * before the popup is shown, so it doesn't follow an anchor that moves afterwards.
 */
import type { CSSProperties } from 'react'
import { cx } from '@/platform/class_names'
import { pointIn } from '@/platform/landscape'
import { showPopup } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './brn_popup_list_window.module.css'

/** With fewer pixels below its anchor, the list opens above it. */
const LEAST_ROOM = 50

/** Answers true to keep the list open. */
type OnItem = (index: number, label: string) => unknown

/** The element's box along the app's own axes, also while the app is turned. */
function _boxIn(element: Element, app: Element): DOMRect {
  const { left, top, right, bottom } = element.getBoundingClientRect()
  // Both corners are mapped because a turned app can reverse their vertical order; hence the
  // smaller y and the absolute height below.
  const from = pointIn({ clientX: left, clientY: top }, app)
  const to = pointIn({ clientX: right, clientY: bottom }, app)
  return new DOMRect(from.x, Math.min(from.y, to.y), to.x - from.x, Math.abs(to.y - from.y))
}

function _place(anchor: DOMRect, screen: DOMRect, gap: number) {
  const isLeft = anchor.left + anchor.width / 2 < screen.left + screen.width / 2
  const isAbove = screen.bottom - anchor.bottom - gap < LEAST_ROOM
  // The inset counts from the edge the list is pinned to. On a screen from 0 to 800 with an anchor
  // from 700 to 760 and a gap of 10, only 30 pixels remain below, so the list opens above with a
  // bottom inset of 110 and a `--room` of 690.
  const inset = isAbove ? screen.bottom - anchor.top + gap : anchor.bottom - screen.top + gap
  const style = {
    [isLeft ? 'left' : 'right']: isLeft ? anchor.left - screen.left : screen.right - anchor.right,
    [isAbove ? 'bottom' : 'top']: inset,
    '--room': `${screen.height - inset}px`,
    '--anchor': `${anchor.width}px`,
  } as CSSProperties
  return { style, className: cx(styles.box, isAbove && styles.above, !isLeft && styles.right) }
}

interface Props {
  place: ReturnType<typeof _place>
  counts: readonly number[]
  onItem?: OnItem
}

function BrPopupView({ place, counts, onItem }: Props) {
  const close = useClose()
  return (
    <div {...place}>
      <div role="menu" className={styles.rows} data-costs>
        {counts.map((count, at) => {
          const label = count === 1 ? '一心一意' : `赠送${count}个`
          // Only a strict true keeps the list open; a missing callback or a promise closes it.
          const choose = () => onItem?.(counts.indexOf(count), label) === true || close()
          return (
            <button key={at} type="button" role="menuitem" onClick={choose}>
              <b>{count}</b>
              <span className="ellipsis">{label}</span>
            </button>
          )
        })}
      </div>
    </div>
  )
}

export class BrnPopupListWindow {
  /** Lists gift counts beside the anchor, `offset` design units away. */
  static showGiftNumListWindow(
    anchor: Element | null | undefined,
    counts: readonly number[],
    offset: number,
    onItem?: OnItem,
  ): void {
    const screen = anchor?.closest('#app')
    if (!anchor || !screen || counts.length === 0) return
    const place = _place(_boxIn(anchor, screen), _boxIn(screen, screen), StyleUtil.w(offset))
    void showPopup(<BrPopupView place={place} counts={counts} onItem={onItem} />)
  }
}
