/*
 * Places the controller's own DOM element inside a div that React renders without children, so
 * redraws leave it in place.
 */
import { useLayoutEffect, useRef } from 'react'
import { cx } from '../class_names'
import type { VideoController } from './video_controller'
import styles from './video_surface.module.css'

interface Props {
  controller: VideoController | undefined
  fit?: 'contain' | 'cover' | 'fill'
  className?: string
}

/** The controller's picture, over the whole of the positioned parent. */
export function VideoSurface({ controller, fit = 'contain', className }: Props) {
  const box = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    // Runs before the browser paints; an undefined controller empties the box instead of leaving
    // the former picture.
    box.current?.replaceChildren(...(controller ? [controller.element] : []))
  }, [controller])
  return <div ref={box} className={cx(styles.surface, className)} style={{ objectFit: fit }} />
}
