interface Size {
  width: number
  height: number
}

export interface MenuSpace {
  screen: Size
  /** The middle of the anchor's top edge. */
  anchor: { x: number; y: number }
  content: Size
  /** From the anchor's top edge to the content: the gap and the arrow. */
  distance: number
  sideMargin: number
}

/** Below the anchor's top edge where the content fits, else above it; never off the screen. */
export function placeMenu({ screen, anchor, content, distance, sideMargin }: MenuSpace) {
  const isAbove = anchor.y + distance + content.height > screen.height
  const left = Math.min(anchor.x - content.width / 2, screen.width - sideMargin - content.width)
  const top = isAbove ? anchor.y - distance - content.height : anchor.y + distance
  return { left: Math.max(sideMargin, left), top: Math.max(0, top), isAbove }
}
