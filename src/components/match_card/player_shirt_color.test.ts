/*
 * Checks which colour codes share a picture, by comparing the picture texts with each other or
 * with the empty one.
 */
import { expect, test } from 'vitest'
import { PlayerShirtColor } from './player_shirt_color'

const { getShirtColorImg: large, getShirtColorS2Img: small } = PlayerShirtColor

test('41 small shirts differ, 0 depends on the side, and other texts have none', () => {
  expect(new Set(Array.from({ length: 41 }, (_, at) => small(String(at + 1), true))).size).toBe(41)
  expect([small('0', true), small('0', false)]).toEqual([small('2', false), small('4', true)])
  expect(['42', '01', '', undefined].map((text) => small(text, true))).toEqual(['', '', '', ''])
})

test('large shirts fall back to white, and "light" is grey', () => {
  expect(new Set(['1', '12', '0', '18', undefined].map(large)).size).toBe(1)
  expect(large('14')).toBe(large('11'))
})
