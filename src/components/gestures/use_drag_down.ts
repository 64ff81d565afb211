import { type ComponentProps, useRef, useState } from 'react'
import { claimDrags } from './claim_drags'

/** A finger that has moved less than this is still tapping. */
const SLOP = 8
const CLOSING_SHARE = 0.25

/** Props for a sheet that follows a finger down, and closes when it is let go low enough. */
export function useDragDown(onClose: () => void) {
  const start = useRef<number>(undefined)
  const [offset, setOffset] = useState(0)
  const settle = () => {
    start.current = undefined
    setOffset(0)
  }
  return {
    ref: claimDrags,
    style: {
      touchAction: 'none',
      translate: `0 ${offset}px`,
      transition: offset ? 'none' : 'translate 160ms',
    },
    onPointerDown({ clientY }) {
      start.current = clientY
    },
    onPointerMove(event) {
      if (start.current === undefined || !event.buttons) return
      const distance = Math.max(0, event.clientY - start.current)
      if (!offset && distance < SLOP) return
      event.currentTarget.setPointerCapture(event.pointerId)
      setOffset(distance)
    },
    onPointerUp({ currentTarget }) {
      if (offset < currentTarget.offsetHeight * CLOSING_SHARE) return settle()
      start.current = undefined
      onClose()
    },
    onPointerCancel: settle,
  } satisfies ComponentProps<'section'>
}
