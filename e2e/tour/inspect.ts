/** Runs in the page: what is wrong with the top page and whatever lies over it. */
export function inspect() {
  const layers = [...document.querySelectorAll<HTMLElement>('#app > :not([data-covered], [data-leaving])')]
  const isShown = (element: Element) =>
    element.checkVisibility({ visibilityProperty: true, opacityProperty: true })
  const elements = layers.flatMap((layer) => [...layer.querySelectorAll('*')]).filter(isShown)
  const describe = (element: Element) =>
    `<${element.localName} class="${element.getAttribute('class') ?? ''}"> ${element.textContent.slice(0, 30)}`

  const texts = elements.flatMap((element) =>
    [...element.childNodes]
      .filter((node) => node instanceof Text && node.data.trim())
      .map((node) => {
        const range = new Range()
        range.selectNode(node)
        return { element, text: node.textContent ?? '', box: range.getBoundingClientRect() }
      }),
  )

  const words = [
    ...texts.map(({ text }) => text),
    ...elements.flatMap((element) =>
      ['alt', 'aria-label', 'placeholder'].map((name) => element.getAttribute(name) ?? ''),
    ),
    ...elements
      .filter((element) => element.matches('input, textarea'))
      .map((field) => (field as HTMLInputElement).value),
    ...(window.shownToasts ?? []).map(({ text }) => text),
  ]

  /** Whether the nearest box that cuts it off means to: a sideways scroller, or a frame smaller than a page. */
  function isCutOnPurpose(from: Element | null): boolean {
    if (!from || layers.includes(from as HTMLElement)) return false
    const { overflowX, overflowY } = getComputedStyle(from)
    if (overflowX === 'visible') return isCutOnPurpose(from.parentElement)
    // `overflow-y: auto` alone makes both "auto", so that is a list which has become too wide.
    if (overflowX === 'scroll' || (overflowX === 'auto' && overflowY === 'hidden')) return true
    const isSmall = from.clientHeight < innerHeight / 2
    return overflowY === 'hidden' || overflowY === 'clip'
      ? isSmall
      : isSmall && from.scrollHeight <= from.clientHeight
  }
  const width = document.documentElement.clientWidth
  const crossesEdge = ({ left, right, height }: DOMRect) =>
    height > 0 && ((left < -1 && right > 1) || (left < width - 1 && right > width + 1))
  const tooWide = [
    ...elements.filter(
      (element) => crossesEdge(element.getBoundingClientRect()) && !isCutOnPurpose(element.parentElement),
    ),
    ...texts
      .filter(({ element, box }) => crossesEdge(box) && !isCutOnPurpose(element))
      .map(({ element }) => element),
  ]

  const content = [
    ...texts,
    ...elements
      .filter((element) => element.matches('img, svg, canvas, video, iframe, input, textarea'))
      .map((element) => ({ element, box: element.getBoundingClientRect() })),
  ].filter(({ element, box }) => {
    const inView = box.width > 0 && box.right > 0 && box.left < width && box.top < innerHeight
    const isInTopBar = (element.closest('header')?.getBoundingClientRect().bottom ?? innerHeight) < 100
    return inView && !isInTopBar && !element.closest('nav, [data-gravity]')
  })

  const inView = ({ element, box }: (typeof texts)[number]) =>
    box.height > 0 && box.bottom > 0 && box.top < innerHeight && !element.closest('[data-gravity]')

  return {
    /** What the user reads, also in what slides past sideways. */
    texts: texts.filter(inView).map(({ text }) => text.trim()),
    isBlank: !content.length,
    badWords: words.filter((text) => /undefined|null|NaN|\[object |Invalid Date/.test(text)),
    brokenPictures: elements.flatMap((it) =>
      it instanceof HTMLImageElement && it.complete && !it.naturalWidth ? it.src : [],
    ),
    /** Pages with fields in which something is written. Search fields are emptied for the next user. */
    writtenOn: elements
      .filter((element) =>
        element.matches('textarea, input:not([type=search], [type=range], [type=checkbox], [type=radio])'),
      )
      .flatMap((field) => field.closest<HTMLElement>('[data-route]')?.dataset.route ?? []),
    tooWide: tooWide.filter((element) => !tooWide.includes(element.parentElement as Element)).map(describe),
  }
}
