/*
 * Pins down how numbers are shortened for display, where cutting and rounding give different
 * texts, and where long numbers may wrap.
 */
import { expect, test } from 'vitest'
import { breakWordForNumber, formatNumToStr, formatNumToStrRemoveEndZero, formatPopularity } from './text'

test.each([
  [3.1, 2, '3.10'],
  [2.999, 2, '2.99'],
  [3, 0, '3'],
  [3, 1, '3.0'],
  [1.15, 2, '1.15'],
  [-1.99, 1, '-1.9'],
  [1.5e-7, 2, '0.00'],
])('%d cut to %i decimals is %s', (value, digits, text) => {
  expect(formatNumToStr(value, digits)).toBe(text)
})

test('only zeros behind the point are dropped', () => {
  // 0.004 is first cut to 0.00 and then loses its point too; the zeros of 100 stay.
  expect([100, 3.1, 0.004, 10.05].map(formatNumToStrRemoveEndZero)).toEqual(['100', '3.1', '0', '10.05'])
})

test('popularity is rounded to tenths of ten thousand', () => {
  // 11500 gives 11.5 tenths, rounded to 12.
  expect([undefined, 9999, 9999.6, 10000, 11500, 99999, 123456789].map(formatPopularity)).toEqual([
    '0',
    '9,999',
    '10,000',
    '1.0W',
    '1.2W',
    '10.0W',
    '12,345.7W',
  ])
})

test('a break follows each digit', () => {
  expect(breakWordForNumber('第12轮')).toBe('第1\u200B2\u200B轮')
})
