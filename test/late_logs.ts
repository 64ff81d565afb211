import { afterAll } from 'vitest'

/** Work that outlives its test may still log. A line on its way while the worker ends fails the whole run. */
afterAll(() => {
  for (const level of ['debug', 'info', 'log', 'warn', 'error'] as const) console[level] = () => {}
})
