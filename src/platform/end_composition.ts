/**
 * A tap beside a field ends what is being spelt in it. Chromium then scrolls the field into view, from under
 * the finger, so that the tap is lost; Safari leaves the text unfinished, so that it isn't sent.
 */
export function endCompositionOnTap(): void {
  let composing: HTMLElement | undefined
  addEventListener('compositionstart', ({ target }) => {
    composing = target as HTMLElement
  })
  addEventListener('compositionend', () => {
    composing = undefined
  })
  addEventListener('mousedown', ({ target, defaultPrevented }) => {
    if (!composing || defaultPrevented || composing.contains(target as Node)) return
    const places: [Element, number][] = []
    for (let box = composing.parentElement; box; box = box.parentElement) places.push([box, box.scrollTop])
    composing.blur()
    for (const [box, top] of places) box.scrollTop = top
  })
}
