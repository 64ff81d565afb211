/*
 * Checks that `fromUrl` decodes the query, stops at the fragment and copes with text that has no
 * query.
 */
import { expect, test } from 'vitest'
import { QRActionInfo } from './qr_action_info'

test('reads the query of a scanned address', () => {
  // `toEqual` ignores undefined properties, so `id=x` and the empty `stype` pass by yielding no
  // number.
  expect(QRActionInfo.fromUrl('https://a.test/q?act=10&tk=a%2Bb&id=x&stype=#top')).toEqual({
    act: 10,
    tk: 'a+b',
  })
  expect(QRActionInfo.fromUrl('no address')).toEqual({})
})
