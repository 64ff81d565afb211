/*
 * Checks that building a `Registry` fails when two features export the same name.
 */
import { expect, test } from 'vitest'
import { Registry } from './registry.ts'

test('two handlers of one name are an error that names both features', () => {
  const feature = { handlers: { Cheer: () => 1 } }
  expect(() => new Registry({ chat: feature, gifts: feature }, 'handlers')).toThrow(/Cheer.*chat.*gifts/)
})
