/*
 * Shows the controller's own video element inside a div, so the element on screen is the one that
 * pictures are taken from.
 */
import { useLayoutEffect, useRef } from 'react'
import type { CameraController } from './camera'

interface Props {
  controller: CameraController
  fit?: 'contain' | 'cover'
  /** Gives the size. */
  className?: string
}

export function CameraPreview({ controller: { video }, fit = 'contain', className }: Props) {
  const frame = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    Object.assign(video.style, { display: 'block', width: '100%', height: '100%', objectFit: fit })
    frame.current?.append(video)
    // Leaving the document has paused it.
    if (video.srcObject) video.play().catch(() => {})
    // React didn't render this element, so without this it would stay beside the next
    // controller's.
    return () => video.remove()
  }, [video, fit])
  return <div ref={frame} className={className} />
}
