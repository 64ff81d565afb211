/**
 * A ref for what fills a tab and has a bar at its foot. While the header of a `CollapsingView` shows, the
 * tab's lower end lies below the screen; the box stops short of it by as much.
 */
export function keepInView(box: HTMLElement | null): (() => void) | undefined {
  const scroller = box?.closest('[data-collapsing]')
  if (!box || !scroller) return undefined
  const fit = () => {
    box.style.marginBottom = `${Math.max(0, scroller.scrollHeight - scroller.clientHeight - scroller.scrollTop)}px`
  }
  const observer = new ResizeObserver(fit)
  for (const part of scroller.children) observer.observe(part)
  scroller.addEventListener('scroll', fit)
  return () => {
    observer.disconnect()
    scroller.removeEventListener('scroll', fit)
  }
}
