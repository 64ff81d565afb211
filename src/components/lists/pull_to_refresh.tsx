/*
 * Draws the pull header and the loading footer around scrolling content and turns gestures into
 * loads. `watchPulls` reports a pull to `PullToRefresh`, which shifts the sheet and, if it is let
 * go far enough out, starts a refresh or a load of more through the controller. The controller
 * holds the status of both ends, and whoever loads the rows must end there what was begun here.
 * The footer gets its handler through a context and loads when seen, tapped or pulled.
 */
import { createContext, type ReactNode, useContext, useEffect, useEffectEvent, useRef, useState } from 'react'
import { scrollByMouse } from '@/components/gestures/scroll_by_mouse'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { useListen } from '@/platform/notifier'
import { G } from '@/utils/g'
import { StyleUtil } from '@/utils/look/style_util'
import { type PullEnd, watchPulls } from './pull_gesture'
import type { HeaderStatus, RefreshController } from './refresh_controller'
import styles from './refresher.module.css'
import { type FooterStyle, RefresherStyle } from './refresher_style'

const HEADER_HEIGHT = 120
const FOOTER_PULL = 50
const COMPLETED_MS = 500

export interface PullProps {
  controller: RefreshController
  /** Without it the list can't be pulled down. */
  onRefresh?: () => void
  /** Told how many pixels it is pulled down; 0 when it is let go. */
  onPull?: (distance: number) => void
  /** Without it there is no footer. */
  onLoading?: () => void
  footer?: FooterStyle
  className?: string
}

const PullContext = createContext<(PullProps & { armed?: PullEnd; load(): void }) | undefined>(undefined)

/** The gesture and the header around something that scrolls. Screens use `RefreshList` or `RefreshScroll`. */
export function PullToRefresh({ children, ...props }: PullProps & { children: ReactNode }) {
  const { controller, onRefresh, onLoading } = props
  const status = useListen(controller).headerStatus
  const frame = useRef<HTMLDivElement>(null)
  const sheet = useRef<HTMLDivElement>(null)
  const [pull, setPull] = useState<{ end: PullEnd; armed: boolean }>()
  const [isOpen, setOpen] = useState(false)

  // Seeing, tapping and pulling the footer all end up here. `beginLoading` answers false during a
  // load and after `noMore`, so they can't start a second request between them.
  const load = () => {
    if (onLoading && controller.beginLoading()) onLoading()
  }
  // An effect event, because `watchPulls` is set up once and would otherwise keep the first
  // render's props and `isOpen`.
  const allows = useEffectEvent((end: PullEnd) =>
    end === 'top' ? !!onRefresh && !isOpen : !!onLoading && /idle|failed/.test(controller.footerStatus),
  )
  const onPull = useEffectEvent((distance: number) => props.onPull?.(distance))
  const trigger = useEffectEvent((end: PullEnd) => {
    if (end === 'bottom') load()
    else if (controller.beginRefresh()) {
      // Batched with `setPull(undefined)` from `release`, so no render in between has the header
      // closed.
      setOpen(true)
      onRefresh?.()
    }
  })

  useEffect(() => {
    if (!frame.current) return
    const isFar = (end: PullEnd, distance: number) =>
      distance >= StyleUtil.w(end === 'top' ? HEADER_HEIGHT : FOOTER_PULL)
    return watchPulls(frame.current, {
      allows: (end) => allows(end),
      move(end, distance) {
        const armed = isFar(end, distance)
        // Written straight to the element, so that following the finger needs no render; the state
        // below changes only when the pull begins or crosses the threshold.
        sheet.current?.style.setProperty('translate', `0 ${end === 'top' ? distance : -distance}px`)
        if (end === 'top') onPull(distance)
        setPull((old) => (old?.armed === armed ? old : { end, armed }))
      },
      release(end, distance) {
        setPull(undefined)
        onPull(0)
        if (isFar(end, distance)) trigger(end)
      },
    })
  }, [])

  useEffect(() => scrollByMouse(frame.current), [])

  // An inline `translate` outranks the style sheet's, so it has to go once the pull is over. As an
  // effect it runs after the class names have changed.
  useEffect(() => {
    if (!pull) sheet.current?.style.removeProperty('translate')
  }, [pull])

  // Opens the header for a refresh that was begun elsewhere too, and keeps it open for 500 ms
  // after the end so that the result can be read. A refresh that starts within that time clears
  // the timer.
  useEffect(() => {
    if (status === 'refreshing') return setOpen(true)
    if (!isOpen) return
    const timer = setTimeout(() => setOpen(false), COMPLETED_MS)
    return () => clearTimeout(timer)
  }, [status, isOpen])

  const armed = pull?.armed ? pull.end : undefined
  return (
    <div ref={frame} className={cx(styles.frame, props.className)} data-fills>
      <div ref={sheet} className={cx(styles.sheet, isOpen && styles.open, pull && styles.pulled)}>
        {onRefresh && (
          <LrHeader status={armed === 'top' ? 'armed' : pull ? 'idle' : status} on={isOpen || !!pull} />
        )}
        <PullContext value={{ ...props, armed, load }}>{children}</PullContext>
      </div>
    </div>
  )
}

const HEADER_TEXTS = {
  idle: '下拉刷新',
  armed: '松手刷新',
  refreshing: '正在刷新...',
  completed: '刷新完成',
  failed: '下拉刷新',
}

function LrHeader({ status, on }: { status: HeaderStatus | 'armed'; on: boolean }) {
  return (
    <div className={cx(styles.header, on && styles.on)} role="status">
      <img src={G.sportIndicator()} alt="" />
      {HEADER_TEXTS[status]}
    </div>
  )
}

/** Loads more when it comes into view, and again if it is still in view once the list has changed. */
export function LoadFooter({ itemCount }: { itemCount?: number }) {
  const pull = useContext(PullContext)
  const status = useListen(pull?.controller)?.footerStatus ?? 'idle'
  const { isRefresh, loads, jump } = pull?.controller ?? {}
  const box = useRef<HTMLButtonElement>(null)
  // After a failure the footer waits for a tap or a pull; loading on sight would repeat a failing
  // request for as long as it is in view.
  const onSeen = useEffectEvent(() => {
    if (status === 'idle') pull?.load()
  })

  // A new observer reports once right after `observe`, so making a new one when the rows, `loads`
  // or `jump` change loads again if the footer is still in view. Without rows, or during a
  // refresh, nothing is observed.
  useEffect(() => {
    if (!box.current || itemCount === 0 || isRefresh) return
    const observer = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && onSeen())
    observer.observe(box.current)
    return () => observer.disconnect()
  }, [itemCount, isRefresh, loads, jump])

  if (!pull?.onLoading) return null
  const { shown, texts, plain }: FooterStyle = pull.footer ?? RefresherStyle.classicFooter
  const isArmed = pull.armed === 'bottom'
  // A footer that isn't shown is still rendered, since the observer needs its box.
  const isShown = shown === 'always' || (shown === 'whileLoading' && status === 'loading')
  const text = itemCount === 0 && status === 'idle' && !isArmed ? '' : texts[isArmed ? 'armed' : status]
  const icon = isArmed ? 'renew' : status === 'failed' ? 'error' : status === 'idle' && 'up'
  return (
    <button
      ref={box}
      type="button"
      className={cx(styles.footer, plain && styles.plain, !isShown && styles.unseen)}
      data-status={status}
      disabled={!text || !isShown || status === 'loading' || status === 'noMore'}
      onClick={pull.load}
    >
      <span className={styles.note}>
        {status === 'loading' && <span className={styles.spinner} />}
        {icon && text && !plain && <Icon name={icon} className={styles.icon} />}
        {text}
      </span>
    </button>
  )
}

/** Pulling for content of any shape that is short enough to be drawn whole. */
export function RefreshScroll(props: PullProps & { itemCount?: number; children: ReactNode }) {
  // Without `itemCount` the footer can't tell that there are no rows, nor look again when their
  // number changes.
  const { children, itemCount, ...pull } = props
  return (
    <PullToRefresh {...pull}>
      <div className={cx(styles.scroller, styles.whole)}>
        {children}
        <LoadFooter itemCount={itemCount} />
      </div>
    </PullToRefresh>
  )
}
