import { afterAll, vi } from 'vitest'

/** Work that outlives its test may still log. A line on its way while the worker ends fails the whole run. */
afterAll(() => {
  // Vitest does so after this, and would give a spied console its voice back.
  vi.restoreAllMocks()
  for (const level of ['debug', 'info', 'log', 'warn', 'error'] as const) console[level] = () => {}
})
