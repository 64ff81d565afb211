import type { ReactNode } from 'react'
import { keepInView } from '@/components/collapsing/keep_in_view'
import { cx } from '@/platform/class_names'
import styles from './floating_buttons.module.css'

interface Props {
  /** Puts them elsewhere than the lower right. */
  className?: string
  /** They float so far above the foot that room for them would be a hole. They stay aside at the end. */
  isHigh?: boolean
  children: ReactNode
}

/**
 * Buttons over the foot of the list that lies in the same parent. It keeps room for them at its end, and they
 * step aside while it is scrolled down.
 */
export function FloatingButtons({ className, isHigh, children }: Props) {
  return (
    <div ref={_float} className={cx(styles.buttons, className)} data-high={isHigh}>
      {children}
    </div>
  )
}

/** In pixels. */
const LEAST_MOVE = 16
/** Lists also scroll by themselves: they open somewhere, get rows above, or follow a chat. */
const BY_HAND_MS = 500
const HAND = ['touchmove', 'wheel']

function _float(box: HTMLElement | null): (() => void) | undefined {
  const parent = box?.parentElement
  if (!box || !parent) return undefined
  const { high: isHigh } = box.dataset
  const offsets = new WeakMap<Element, number>()
  let scrolled: Element | undefined
  let lastMove = Number.NEGATIVE_INFINITY

  const onHand = ({ timeStamp }: Event) => {
    lastMove = timeStamp
  }
  const onScroll = ({ target, timeStamp }: Event) => {
    if (!(target instanceof Element) || target.matches('[data-collapsing]')) return
    const { scrollTop, clientHeight, scrollHeight } = target
    const moved = scrollTop - (offsets.get(target) ?? 0)
    const isAtEnd = !isHigh && scrollTop + clientHeight > scrollHeight - LEAST_MOVE
    // A strip within the list scrolls sideways.
    if (moved === 0 || (Math.abs(moved) < LEAST_MOVE && !isAtEnd)) return
    offsets.set(target, scrollTop)
    if (moved < 0) return box.removeAttribute('data-aside')
    if (timeStamp - lastMove > BY_HAND_MS && !box.hasAttribute('data-aside')) return
    box.setAttribute('data-aside', isAtEnd ? 'end' : 'down')
    scrolled = target
    sizes.observe(target)
  }

  const sizes = new ResizeObserver(() => {
    const { offsetHeight: height } = box
    const room = height && !isHigh ? height + Number.parseFloat(getComputedStyle(box).bottom) : 0
    parent.style.setProperty('--floating-room', `${room}px`)
    if (!scrolled || scrolled.clientHeight) return
    // Another list has taken its place, and may be too short to be scrolled.
    sizes.unobserve(scrolled)
    scrolled = undefined
    box.removeAttribute('data-aside')
  })
  sizes.observe(box)
  for (const name of HAND) parent.addEventListener(name, onHand, { passive: true })
  parent.addEventListener('scroll', onScroll, { capture: true, passive: true })
  const letGo = keepInView(box)
  return () => {
    letGo?.()
    sizes.disconnect()
    for (const name of HAND) parent.removeEventListener(name, onHand)
    parent.removeEventListener('scroll', onScroll, { capture: true })
    parent.style.removeProperty('--floating-room')
  }
}
