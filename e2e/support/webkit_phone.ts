import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { expect } from 'vitest'

/** The whole text or label of what is meant, or a pattern for a part of it. */
type Name = string | RegExp
type Point = [x: number, y: number]

const WIDTH = 375
const HEIGHT = 812

const patternOf = (name: Name) =>
  name instanceof RegExp ? name.source : `^${name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}$`

/** Runs in the page: the middle of the uppermost thing of that name, if it rests and a finger reaches it there. */
async function locate(pattern: string, within: string, mayScroll: boolean): Promise<Point | undefined> {
  const name = new RegExp(pattern)
  const label = (element: Element) =>
    element.ariaLabel ??
    element.getAttribute('alt') ??
    element.getAttribute('placeholder') ??
    element.textContent
  const found = [...document.querySelectorAll(within)]
    .flatMap((root) => [root, ...root.querySelectorAll('*')])
    .filter((element) => name.test(label(element).replaceAll('\u200b', '').trim()))
    .reverse()
  const middle = (element: Element): Point => {
    const { x, y, width, height } = element.getBoundingClientRect()
    return [Math.round(x + width / 2), Math.round(y + height / 2)]
  }
  const isReached = (element: Element) => {
    // A card has an empty button over its texts.
    const isSeen = (hit: Element) => hit === element || !hit.matches('button:empty')
    const hit = document.elementsFromPoint(...middle(element)).find(isSeen)
    return !!hit && element.contains(hit)
  }

  const reached = found.find(isReached)
  if (!reached) {
    if (mayScroll) found.find((element) => !element.closest('[inert]'))?.scrollIntoView({ block: 'center' })
    return
  }
  const before = middle(reached)
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)))
  return String(middle(reached)) === String(before) && isReached(reached) ? before : undefined
}

/** What a user does with a phone, and sees on it. */
export class WebKitPhone {
  private constructor(private readonly session: string) {}

  static async start(driver: string): Promise<WebKitPhone> {
    const browser = { args: ['--automation', '--full-screen', '--autoplay-policy=allow'] }
    const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': browser } }
    const { sessionId } = await call<{ sessionId: string }>(`${driver}/session`, { capabilities })
    const phone = new WebKitPhone(`${driver}/session/${sessionId}`)
    await phone.send('window/rect', { x: 0, y: 0, width: WIDTH, height: HEIGHT })
    return phone
  }

  goto = (url: string) => this.send('url', { url })
  /** The browser's own. */
  back = () => this.send('back')
  close = () => call(this.session, undefined, 'DELETE')

  run<Args extends unknown[], Answer>(script: (...args: Args) => Answer, ...args: Args) {
    return this.send<Awaited<Answer>>('execute/sync', { script: `return (${script})(...arguments)`, args })
  }

  /** Where it can be touched now. `within` is a selector. */
  find = (name: Name, within = 'body') => this.run(locate, patternOf(name), within, false)

  /** As `look.ts` does. */
  look = () => this.run(() => void dispatchEvent(new PointerEvent('pointercancel')))

  /** Waits until the user sees it. */
  async sees(name: Name, within?: string): Promise<void> {
    await expect.poll(() => this.find(name, within), { message: `sees ${name}` }).toBeTruthy()
  }

  async tap(name: Name, within = 'body'): Promise<void> {
    let point: Point | undefined
    const isFound = async () => {
      point = await this.run(locate, patternOf(name), within, true)
      return !!point
    }
    await expect.poll(isFound, { message: `taps ${name}` }).toBe(true)
    if (point) await this.drag(point)
  }

  /** Presses the first point, and goes to the others before it lets go. */
  drag(...[[x, y], ...others]: [Point, ...Point[]]) {
    return this.act('pointer', [
      { type: 'pointerMove', x, y, duration: 0 },
      { type: 'pointerDown', button: 0 },
      ...others.map(([x, y]) => ({ type: 'pointerMove', x, y, duration: 100 })),
      { type: 'pointerUp', button: 0 },
    ])
  }

  /** Into what has the focus. */
  type(text: string) {
    const press = (value: string) => ['keyDown', 'keyUp'].map((type) => ({ type, value }))
    return this.act('key', [...text].flatMap(press))
  }

  /** Saves a screenshot when SHOTS names a folder. */
  async shot(name: string): Promise<void> {
    if (!process.env.SHOTS) return
    const picture = await call<string>(`${this.session}/screenshot`, undefined, 'GET')
    await writeFile(join(process.env.SHOTS, `${name}.png`), picture, 'base64')
  }

  private act = (type: string, actions: object[]) =>
    this.send('actions', { actions: [{ type, id: type, actions }] })
  private send = <Answer>(command: string, body: object = {}) =>
    call<Answer>(`${this.session}/${command}`, body)
}

async function call<Answer>(url: string, body?: object, method = 'POST'): Promise<Answer> {
  const response = await fetch(url, { method, body: body && JSON.stringify(body) })
  const { value } = await response.json()
  if (value?.error) throw new Error(`${value.error}: ${value.message}`)
  return value
}
