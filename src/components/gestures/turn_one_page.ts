import type { PointerEvent } from 'react'

const SLACK = 1

const _freeOnWheel = ({ currentTarget }: Event) => freePages(currentTarget as HTMLElement)

/**
 * A browser seeks the page to stop at from where the finger has left, and a fast swipe is past the next one
 * by then. So while a finger leads, only the neighbours of the page it came down on can hold the glide.
 */
export function turnOnePage({ currentTarget: box, pointerType }: PointerEvent<HTMLElement>): void {
  if (pointerType === 'mouse') {
    freePages(box)
    return
  }
  box.addEventListener('wheel', _freeOnWheel, { once: true, passive: true })
  const pages = [...box.children] as HTMLElement[]
  const across = box.scrollWidth > box.clientWidth + SLACK
  const [offset, length] = across ? [box.scrollLeft, box.scrollWidth] : [box.scrollTop, box.scrollHeight]
  const from = Math.round((offset / length) * pages.length)
  for (const [at, page] of pages.entries()) page.style.scrollSnapAlign = Math.abs(at - from) > 1 ? 'none' : ''
}

/** Before code turns to a page that may lie further away. */
export function freePages(box: HTMLElement): void {
  for (const page of box.children) (page as HTMLElement).style.scrollSnapAlign = ''
}
