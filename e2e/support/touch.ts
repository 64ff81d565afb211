import type { CDPSession, Locator, Page } from 'playwright-core'
import { expect } from 'vitest'

type Point = [x: number, y: number]

/** A screen that has just come, or is leaving, takes no touches. Only clicks wait for that by themselves. */
async function _finger(page: Page): Promise<CDPSession> {
  const takesTouches = () => {
    const names = document.getAnimations().map((each) => (each as CSSAnimation).animationName)
    return !names.some((name) => name?.includes('ignore-taps')) && !document.querySelector('[data-leaving]')
  }
  await expect.poll(() => page.evaluate(takesTouches), { interval: 20 }).toBe(true)
  return page.context().newCDPSession(page)
}

/** Drags a finger over the page. `whileHeld` runs before it is lifted, `beforeMove` before it moves. */
export async function drag(
  page: Page,
  from: Point,
  to: Point,
  whileHeld?: () => Promise<unknown>,
  beforeMove?: () => Promise<unknown>,
) {
  const session = await _finger(page)
  const at = (part: number) => [
    { x: from[0] + (to[0] - from[0]) * part, y: from[1] + (to[1] - from[1]) * part },
  ]
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })
  await beforeMove?.()
  for (let step = 1; step <= 10; step++) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 10) })
  }
  await whileHeld?.()
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await session.detach()
}

/** Holds a finger on the point until `opened` shows. */
export async function longPress(page: Page, [x, y]: Point, opened: Locator) {
  const session = await _finger(page)
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
  await opened.waitFor()
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await session.detach()
}

/** The touches are sent together, so that a busy machine can't stretch a tap or pull two apart. */
export async function quickTaps(page: Page, [x, y]: Point, count: number) {
  const session = await _finger(page)
  const tap = () => [
    session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] }),
    session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] }),
  ]
  await Promise.all(Array.from({ length: count }, tap).flat())
  await session.detach()
}

/** Two fingers beside the point, which go from one distance apart to another. */
export async function pinch(page: Page, [x, y]: Point, from: number, to: number) {
  const session = await _finger(page)
  const at = (part: number) =>
    [-0.5, 0.5].map((side, id) => ({ id, x: x + side * (from + (to - from) * part), y }))
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) })
  for (let step = 1; step <= 5; step++) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(step / 5) })
  }
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await session.detach()
}

/** The element's box, once the page has slid in and nothing glides any more. */
export async function restingBox(element: Locator) {
  await element.waitFor()
  return element.evaluate(async (node) => {
    await new Promise(requestAnimationFrame)
    const ending = document.getAnimations().filter((each) => each.effect?.getTiming().iterations === 1)
    await Promise.allSettled(ending.map((each) => each.finished))
    const { x, y, width, height } = node.getBoundingClientRect()
    return { x, y, width, height, centre: [x + width / 2, y + height / 2] as [number, number] }
  })
}
