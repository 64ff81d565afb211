/**
 * For an element that follows fingers itself. With `touch-action: none` alone the browser still
 * starts an invisible fling after a quick drag, and the next tap only stops that.
 */
export function claimDrags(element: HTMLElement | null): () => void {
  const claim = (event: TouchEvent) => event.preventDefault()
  element?.addEventListener('touchmove', claim, { passive: false })
  return () => element?.removeEventListener('touchmove', claim)
}
