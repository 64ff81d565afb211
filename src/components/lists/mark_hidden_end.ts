/**
 * A ref for what scrolls sideways: while more lies to its right, it has `data-more`, and fades out there unless its
 * sheet says otherwise.
 */
export function markHiddenEnd(box: HTMLElement | null): (() => void) | undefined {
  if (!box) return undefined
  const mark = () => box.toggleAttribute('data-more', box.scrollWidth - box.clientWidth - box.scrollLeft > 1)
  const observer = new ResizeObserver(mark)
  for (const part of [box, ...box.children]) observer.observe(part)
  box.addEventListener('scroll', mark)
  return () => {
    observer.disconnect()
    box.removeEventListener('scroll', mark)
  }
}
