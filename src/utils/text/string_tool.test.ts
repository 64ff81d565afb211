/*
 * Checks the text helpers: loose parsing, scores, numerals, stream addresses, cutting by visible
 * characters, blanks and mobile numbers. Most tests run a list of inputs through one function and
 * compare the answers.
 */
import { expect, test } from 'vitest'
import { FixWordWrap, isBlank, StringTool, trimTexts, ValidatePhoneNum } from './string_tool'

test('loose values', () => {
  expect([true, 1, 'true', '1', 'TRUE', null].map(StringTool.parseBool).map(Number)).toEqual([
    1, 1, 1, 0, 0, 0,
  ])
  expect(['', '-12', 3.9, true, []].map(StringTool.parseInt)).toEqual([undefined, -12, 3, 1, undefined])
  // `getInt` turns nothing into 0 but throws on a text that is no whole number, unlike `parseInt`,
  // which gives undefined for an empty text.
  expect(['', null].map(StringTool.getInt)).toEqual([0, 0])
  expect(() => StringTool.getInt('1.5')).toThrow()
  expect(() => StringTool.parseToDouble('')).toThrow()
  expect([null, '', 2.26, 7, '3/4'].map(StringTool.getTableValue)).toEqual(['-', '-', '2.3', '7', '3/4'])
})

test.each([
  [{ score: undefined }, 'W'],
  [{ score: undefined, winOutTeamID: 8 }, '0'],
  [{ teamID: undefined, winOutTeamID: undefined }, '20'],
  [{ rules: 5 }, '20'],
  [{ sportType: 0 }, '20'],
  [{ status: 9 }, '20'],
])('only a three-a-side basketball walkover shows W: %j', (other, shown) => {
  // The base case shows "W", and each row spoils one condition or changes the score. An undefined
  // in a row overrides the base, so two missing team IDs are equal and still must not count as a
  // winner.
  const walkover = { score: 20, rules: 3, sportType: 1, status: 18, teamID: 7, winOutTeamID: 7 }
  expect(StringTool.checkScore({ ...walkover, ...other })).toBe(shown)
})

test('Chinese numerals', () => {
  // 10 and 11 have no 一 before 十. The numbers 0 and 100 are out of range and give empty texts,
  // seen as the bare commas at both ends.
  expect([0, 7, 10, 11, 20, 99, 100].map(StringTool.numToChinese).join()).toBe(',七,十,十一,二十,九十九,')
})

// A known suffix is replaced or removed; otherwise the new one goes before the extension. The dot
// in `k=1.5` must not be taken for that of the extension, and an address without an extension
// stays as it is.
test.each([
  ['https://a.test/live_sd.flv', 'hd', 'https://a.test/live_hd.flv'],
  ['https://a.test/live_speedpp.flv', undefined, 'https://a.test/live.flv'],
  ['https://a.test/live.flv?k=1.5', 'hdl', 'https://a.test/live_hdl.flv?k=1.5'],
  ['https://a.test/live.flv', undefined, 'https://a.test/live.flv'],
  ['rtmp://a.test/live', 'hd', 'rtmp://a.test/live'],
])('%s in the definition %s', (url, templete, expected) => {
  expect(StringTool.liveUrlWithTemplete(url, templete)).toBe(expected)
})

test('a time-shift address replaces the query', () => {
  expect(StringTool.liveToDelayUrl('https://a.test:81/live/a.flv?k=1#x', 30)).toBe(
    'https://a.test:81/live/a.m3u8?txTimeshift=on&tsDelay=30',
  )
  expect(StringTool.liveToDelayUrl('no address', 30)).toBeUndefined()
})

test('cutting and wrapping leave emoji whole', () => {
  // Eight Latin characters are as wide as four Chinese ones, so 'Tigers A' fits. Wider texts keep
  // a width of three, which leaves room for the dots.
  expect(
    ['一二三四', '一二三😀五', 'Tigers A', '👨‍👩‍👧🇨🇳👍🏽❤️', '一👨‍👩‍👧🇨🇳👍🏽❤️', undefined].map((text) =>
      StringTool.shorten(text, 4),
    ),
  ).toEqual(['一二三四', '一二三…', 'Tigers A', '👨‍👩‍👧🇨🇳👍🏽❤️', '一👨‍👩‍👧🇨🇳…', ''])
  expect(StringTool.getByMaxLen('a'.repeat(39))).toHaveLength(38)
  // The emoji takes two UTF-16 units: 37 + 2 exceeds 38, so it is dropped whole. The family takes
  // eight, and 33 + 8 is too many as well.
  expect(StringTool.getByMaxLen(`${'a'.repeat(37)}😀`)).toBe('a'.repeat(37))
  expect(StringTool.getByMaxLen(`${'a'.repeat(33)}👨‍👩‍👧`)).toBe('a'.repeat(33))
  expect(FixWordWrap.fixAutoLineBreak('a👍🏽好')).toBe('a\u200B👍🏽\u200B好')
})

test('a text that cannot be seen is blank', () => {
  const texts = ['', '   ', '\u3000\u00A0', '\u200B\u2060', '\u3164', '\u2800', undefined, ' 周 ', '❤️', '0']
  expect(texts.filter((text) => !isBlank(text))).toEqual([' 周 ', '❤️', '0'])
  // Blanks inside a text stay, the zero-width space counts as nothing, and the named paragraph
  // keeps its indent.
  const form = { name: ' 周 一 ', nick: '\u200B', profile: '　　守门', age: 3 }
  trimTexts(form, 'profile')
  expect(form).toEqual({ name: '周 一', nick: '', age: 3, profile: '　　守门' })
})

test('mobile numbers', () => {
  // The fourth number ends in a line break, which the pattern must not overlook.
  const numbers = ['19912345678', '12912345678', '199123456789', '19912345678\n', undefined]
  expect(numbers.filter(ValidatePhoneNum.phoneNumber)).toEqual(['19912345678'])
})
