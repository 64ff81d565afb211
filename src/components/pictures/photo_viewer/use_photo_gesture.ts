import { type PointerEvent, type RefObject, useEffect, useState } from 'react'
import { claimDrags } from '@/components/gestures/claim_drags'
import { useListen } from '@/platform/notifier'
import { type Finger, PhotoGesture, type PhotoPager } from './photo_gesture'

/** So many pixels of a mouse wheel double the zoom. */
const WHEEL_DOUBLES = 400

/** In the stage's own pixels, also when it is shown smaller than it is. */
function _pointOn(stage: HTMLElement, { clientX, clientY }: { clientX: number; clientY: number }) {
  const { left, top, width } = stage.getBoundingClientRect()
  const scale = stage.offsetWidth / width
  return { x: (clientX - left) * scale, y: (clientY - top) * scale }
}

function _finger(event: PointerEvent<HTMLElement>): Finger {
  return { id: event.pointerId, ..._pointOn(event.currentTarget, event), time: event.timeStamp }
}

/** Fingers and the mouse on `stage`, which takes the `handlers`. The first `pager` given is kept. */
export function usePhotoGesture(stage: RefObject<HTMLElement | null>, pager: PhotoPager) {
  const [gesture] = useState(() => new PhotoGesture(pager))
  const { zoom } = useListen(gesture)

  useEffect(() => {
    const box = stage.current
    if (!box) return
    const onWheel = (event: WheelEvent) => {
      event.preventDefault()
      gesture.zoomBy(2 ** (-event.deltaY / WHEEL_DOUBLES), _pointOn(box, event))
    }
    box.addEventListener('wheel', onWheel, { passive: false })
    const release = claimDrags(box)
    return () => {
      box.removeEventListener('wheel', onWheel)
      release()
      gesture.forgetTap()
    }
  }, [stage, gesture])

  const handlers = {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      if (event.button !== 0) return
      event.currentTarget.setPointerCapture(event.pointerId)
      gesture.down(_finger(event))
    },
    onPointerMove: (event: PointerEvent<HTMLElement>) => gesture.move(_finger(event)),
    onPointerUp: (event: PointerEvent<HTMLElement>) => gesture.up(_finger(event)),
    onPointerCancel: () => gesture.cancel(),
  }
  return { gesture, handlers, transform: `translate(${zoom.x}px, ${zoom.y}px) scale(${zoom.scale})` }
}
