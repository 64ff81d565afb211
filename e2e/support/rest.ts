import type { Page, Request } from 'playwright-core'
import { endpointOf } from './endpoints'

/** Runs in the page: ends the transitions of routes, and tells what still shows that it is loading. */
async function loadingSigns(): Promise<string[]> {
  for (const element of document.querySelectorAll('#app > *, [role=dialog]')) {
    for (const animation of element.getAnimations()) animation.finish()
  }
  await new Promise(requestAnimationFrame)
  await new Promise((resolve) => requestIdleCallback(resolve, { timeout: 200 }))
  const signs = '[aria-busy=true], [role=progressbar]:not([aria-valuenow]), [alt=加载中], [data-tour=opening]'
  return [...document.querySelectorAll(signs)]
    .filter((element) => {
      const { left, right, top, bottom } = element.getBoundingClientRect()
      const inView = right > 1 && left < innerWidth - 1 && bottom > 0 && top < innerHeight
      return inView && element.checkVisibility({ visibilityProperty: true, opacityProperty: true })
    })
    .map((element) => (element.cloneNode() as Element).outerHTML)
}

/**
 * Follows a page's requests from now on. The function that it answers waits until none is under way and
 * nothing shows as loading, and tells what was left when its patience ended. The page may go on changing:
 * carousels, clocks and pushes never rest.
 */
export function watchRest(page: Page) {
  const pending = new Set<Request>()
  let started = 0
  page.on('request', (request) => {
    if (request.resourceType() === 'media' || request.url().startsWith('blob:')) return
    pending.add(request)
    started++
  })
  page.on('response', (response) => {
    // It may be a stream without an end.
    const isDownload = ['fetch', 'xhr', 'eventsource'].includes(response.request().resourceType())
    if (isDownload && !endpointOf(response.url())) pending.delete(response.request())
  })
  page.on('requestfinished', (request) => pending.delete(request))
  page.on('requestfailed', (request) => pending.delete(request))

  return async (patience = 20_000): Promise<string[]> => {
    const end = Date.now() + patience
    // Twice in a row, because one reply often leads to the next request.
    for (let quiet = 0; quiet < 2; ) {
      const before = pending.size ? -1 : started
      const left = [...(await page.evaluate(loadingSigns)), ...[...pending].map((request) => request.url())]
      quiet = !left.length && started === before ? quiet + 1 : 0
      if (Date.now() > end) return left
    }
    return []
  }
}
