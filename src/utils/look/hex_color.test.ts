/*
 * Pins down how hex texts become CSS colours, and what unusable ones fall back to.
 */
import { expect, test } from 'vitest'
import { DefThemeColor } from './def_theme_color'
import { HexColor } from './hex_color'

// Alpha moves from front to back. #FFF pads to 00000FFF, so its alpha 00 comes last.
test.each([
  ['#ededed', '#EDEDED'],
  ['##CCCCCC', '#CCCCCC'],
  ['3067FF', '#3067FF'],
  ['#88101123', '#10112388'],
  ['#FFF', '#000FFF00'],
  ['red;top:0', 'transparent'],
  ['', 'transparent'],
])('HexColor of %s is %s', (text, css) => {
  expect(HexColor(text)).toBe(css)
})

test('a level without a usable colour gets the usual badge', () => {
  const ends = ['#FF8800', undefined, 'gold'].map((color) => DefThemeColor.getBgColorByLevel(color)[1])
  expect(ends).toEqual(['#FF8800', '#4A91F7', '#4A91F7'])
})
