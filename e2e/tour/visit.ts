import type { Page, Response } from 'playwright-core'
import { generateRoute } from '@/routes/routers_config'
import { Code } from '../../sandbox/core/call'
import { endpointOf } from '../support/endpoints'
import { watchRest } from '../support/rest'
import { inspect } from './inspect'

const UNANSWERED: number[] = [Code.notFound, Code.failed, Code.badSignature]
/** Enough for a dialog or two over the screen. */
const BACK_PRESSES = 3

/** Before anybody has signed in, and what is set for the phone. */
const NOBODYS = ['/login', '/register', '/dioSetting', '/teenagerModePassword']

const named = (fault: string, details: string[]) => [...new Set(details)].map((it) => `${fault}: ${it}`)

async function faultOf(response: Response): Promise<string | undefined> {
  const endpoint = endpointOf(response.url())
  if (endpoint) {
    const reply = await response.json().catch(() => undefined)
    if (!response.ok() || UNANSWERED.includes(reply?.code))
      return `unanswered endpoint: ${endpoint} ${reply?.msg ?? response.status()}`
  } else if (response.request().resourceType() === 'image') {
    // A default picture hides these, and for a file that the app lacks the server sends its page.
    const isPage = response.headers()['content-type']?.includes('html')
    if (response.status() >= 400 || isPage) return `broken picture: ${response.url()}`
  }
}

/** Watches a page that is about to open a stop. Each check answers the faults that it finds. */
export function watchVisit(page: Page) {
  const rest = watchRest(page)
  const errors: string[] = []
  const replies: Promise<string | undefined>[] = []
  // What a view throws while it is drawn is caught by its route, and only logged.
  page.on(
    'console',
    (line) => line.type() === 'error' && /^\w*Error\b/.test(line.text()) && errors.push(line.text()),
  )
  page.on('response', (response) => replies.push(faultOf(response)))
  page.on('requestfailed', (request) => {
    const isLost = request.resourceType() === 'image' && request.failure()?.errorText !== 'net::ERR_ABORTED'
    if (isLost) replies.push(Promise.resolve(`broken picture: ${request.url()}`))
  })
  const hasLeft = () => page.evaluate(() => !!document.querySelector('#app > :not([inert]) [data-tour]'))

  return {
    /** What must hold whatever the server does. */
    async standing(patience?: number): Promise<string[]> {
      const loading = await rest(patience)
      let { isBlank } = await page.evaluate(inspect)
      if (isBlank) {
        // A list draws its rows some frames after they have come.
        await rest(patience)
        isBlank = (await page.evaluate(inspect)).isBlank
      }
      return [
        ...named('still loading', loading),
        ...named('error', errors.splice(0)),
        ...(isBlank ? ['blank page'] : []),
      ]
    },

    /** What must hold too when it answers well. */
    async looks(): Promise<string[]> {
      const { badWords, brokenPictures, tooWide, writtenOn } = await page.evaluate(inspect)
      return [
        ...((await hasLeft()) ? ['closed by itself'] : []),
        ...new Set((await Promise.all(replies)).filter((fault) => fault !== undefined)),
        ...named('broken picture', brokenPictures),
        ...named('bad text', badWords),
        ...named('wider than the screen', tooWide),
        ...named(
          'not declared as a form',
          writtenOn.filter((name) => !NOBODYS.includes(name) && !generateRoute(name)?.isForm),
        ),
      ]
    },

    /** What a user reads on it. */
    async texts(): Promise<string[]> {
      return (await page.evaluate(inspect)).texts
    },

    async leaving(): Promise<string[]> {
      let loading: string[] = []
      for (let press = 0; press < BACK_PRESSES && !(await hasLeft()); press++) {
        await page.evaluate(
          () =>
            new Promise((resolve) => {
              addEventListener('popstate', () => resolve(true), { once: true })
              history.back()
            }),
        )
        loading = await rest()
      }
      return [
        ...((await hasLeft()) ? [] : ['Back does not leave']),
        ...named('still loading after Back', loading),
        ...named('error', errors.splice(0)),
      ]
    },
  }
}
