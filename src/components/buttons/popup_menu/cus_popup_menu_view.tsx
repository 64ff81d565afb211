import { type ReactNode, type SyntheticEvent, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { useLongPress } from '@/components/gestures/use_long_press'
import { cx } from '@/platform/class_names'
import { ChangeNotifier } from '@/platform/notifier'
import { useViewState, ViewState } from '@/platform/view_state'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './cus_popup_menu_view.module.css'
import { placeMenu } from './menu_layout'

const SIDE_MARGIN = 20
const ARROW_BOX = 30

/** Lets the owner of a menu close it. */
export class CusPopupMenuNotifier extends ChangeNotifier {
  hideMenu(): void {
    this.notifyListeners()
  }
}

interface Props {
  notifier: CusPopupMenuNotifier
  menuContent: () => ReactNode
  /** From the anchor's top edge to the arrow, in design units. */
  anchorGap?: number
  className?: string
  children: ReactNode
}

/** A long press on the children opens a menu whose arrow points at them. */
export function CusPopupMenuView({ notifier, menuContent, anchorGap = 8, className, children }: Props) {
  const anchor = useRef<HTMLDivElement>(null)
  const [isOpen, setOpen] = useState(false)
  const press = useLongPress(() => setOpen(true))
  useEffect(() => notifier.addListener(() => setOpen(false)), [notifier])
  return (
    <>
      <div ref={anchor} className={cx(styles.anchor, className)} {...press}>
        {children}
      </div>
      {isOpen && anchor.current && (
        <Menu anchor={anchor.current} gap={anchorGap} hide={() => setOpen(false)}>
          {menuContent()}
        </Menu>
      )}
    </>
  )
}

interface MenuProps {
  anchor: HTMLElement
  gap: number
  hide: () => void
  children: ReactNode
}

/** The menu floats above the navigator, so it must go when its page does. */
class MenuState extends ViewState<MenuProps> {
  didPushNext() {
    this.props.hide()
  }

  onWillPop() {
    this.props.hide()
    return true
  }
}

function Menu(props: MenuProps) {
  const { anchor, gap, hide, children } = props
  useViewState(MenuState, props)
  const app = document.getElementById('app') ?? document.body
  const menu = useRef<HTMLDivElement>(null)
  const [place, setPlace] = useState<ReturnType<typeof placeMenu> & { arrowX: number }>()

  useLayoutEffect(() => {
    if (!menu.current) return
    const screen = app.getBoundingClientRect()
    const box = anchor.getBoundingClientRect()
    const x = box.left + box.width / 2 - screen.left
    const found = placeMenu({
      screen,
      anchor: { x, y: box.top - screen.top },
      content: menu.current.getBoundingClientRect(),
      distance: StyleUtil.w(gap + ARROW_BOX),
      sideMargin: StyleUtil.w(SIDE_MARGIN),
    })
    setPlace({ ...found, arrowX: x - found.left })
  }, [app, anchor, gap])

  // Ahead of the navigator, which would close the sheet below as well.
  useEffect(() => {
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return
      event.preventDefault()
      hide()
    }
    addEventListener('keydown', onKeyDown, true)
    return () => removeEventListener('keydown', onKeyDown, true)
  }, [hide])

  // Events bubble out of a portal to the views around the anchor, which have taps of their own.
  const keep = (event: SyntheticEvent) => event.stopPropagation()
  return createPortal(
    // biome-ignore lint/a11y: it only stops events
    <div className={styles.layer} onClick={keep} onPointerDown={keep}>
      <button type="button" className={styles.mask} aria-label="关闭菜单" onClick={hide} />
      <div ref={menu} role="menu" className={styles.menu} style={{ left: place?.left, top: place?.top }}>
        <i className={cx(styles.arrow, place?.isAbove && styles.down)} style={{ left: place?.arrowX }} />
        {children}
      </div>
    </div>,
    app,
  )
}
