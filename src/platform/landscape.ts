// The app on its side. Where the screen itself won't turn, the stand-in host turns the app instead.

const _has = (flag: string) => globalThis.document?.documentElement?.hasAttribute(flag) === true

/** In landscape the app fills the window instead of its upright column. */
export function setLandscape(landscape: boolean): void {
  globalThis.document?.documentElement?.toggleAttribute('data-landscape', landscape)
}

export function isLandscape(): boolean {
  return _has('data-landscape')
}

export function isTurned(): boolean {
  return isLandscape() && _has('data-turns-app') && innerHeight >= innerWidth
}

/** Where a pointer is inside the element, along the app's own axes, also while the app is turned. */
export function pointIn(
  { clientX, clientY }: { clientX: number; clientY: number },
  element: Element = document.documentElement,
): { x: number; y: number } {
  const { left, top, right } = element.getBoundingClientRect()
  return isTurned() ? { x: clientY - top, y: right - clientX } : { x: clientX - left, y: clientY - top }
}
