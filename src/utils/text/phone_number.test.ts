/*
 * Checks how pasted and typed phone numbers, SMS codes and names are tidied, above all that
 * surplus digits never turn one number into another.
 */
import { expect, test } from 'vitest'
import { codeIn, nameOrPhone, phoneDigits, phoneOnly } from './phone_number'

// '8654 3210' keeps its 86 because fewer than ten digits follow it. '+86 10 …' gets back the zero
// of its area code, whereas '(0)571' already has one and 400 needs none.
test.each([
  ['138 0000 0009', '13800000009'],
  ['+86 138 0000 0009', '13800000009'],
  ['86138-0000-0009', '13800000009'],
  ['0086 13800000009', '13800000009'],
  ['\u202D+86\u00A0138\u00A00000\u00A00009\u202C', '13800000009'],
  ['１３８００００００１９', '13800000019'],
  ['0571-87654321', '057187654321'],
  ['+86 (0)571 8765 4321', '057187654321'],
  ['+86 10 8765 4321', '01087654321'],
  ['+86 400 820 8820', '4008208820'],
  ['8654 3210', '86543210'],
  // Without its 00, it would be somebody's mobile number.
  ['+1 (415) 555-0100', '0014155550100'],
])('%s is dialled as %s', (pasted, number) => {
  expect([phoneDigits(pasted), phoneOnly(pasted)]).toEqual([number, number])
})

test('a number is never cut to another one', () => {
  // Imitates a field: each key is added to the formatter's last answer. A typed '+' turns into 00,
  // and once 0086 is complete the field is empty again.
  const type = (text: string, before = '') =>
    [...text].reduce((now, key) => phoneOnly(now + key, now), before)
  expect(type('+86 138 0000 0009')).toBe('13800000009')
  expect(type('0571-87654321')).toBe('057187654321')
  // Twelve digits are one too many for a mobile number, so the earlier text stays, or nothing if
  // there was none.
  expect(phoneOnly('138000000091', '13800000009')).toBe('13800000009')
  expect(phoneOnly('138000000091')).toBe('')
  const more = [
    '13800000009 / 13900000008',
    '+86 138-0000-0009-99',
    '0571-87654321-802',
    '010-8765-4321-8',
    '0316-2345678-1',
  ]
  expect(more.map((text) => phoneOnly(text, '13700000007'))).toEqual([
    '13800000009',
    '13800000009',
    '057187654321',
    '01087654321',
    '03162345678',
  ])
  // A stored pair of numbers loses only what is deleted.
  const pair = '0571-87654321、13800000009'
  // The pair has 23 digits. An added character is refused, a deletion is kept as typed, and a
  // single number pasted over it is formatted as usual.
  expect([phoneOnly(`${pair}1`, pair), phoneOnly(pair.slice(0, -1), pair)]).toEqual([pair, pair.slice(0, -1)])
  expect(phoneOnly('0571-87654321', pair)).toBe('057187654321')
})

test('a code is found in its message', () => {
  // In the message the first run of four or more digits wins, so the 5 of the minutes is passed
  // over.
  const typed = ['12', '482 913', '【Korvel】您的验证码是482913，5分钟内有效。']
  expect(typed.map(codeIn)).toEqual(['12', '482913', '482913'])
})

test('where a name may stand, only a mobile number is tidied', () => {
  const typed = ['+86 138 0000 0009', 'kvl 13800000009', '138 0000', ' 周一 ', 'a-1']
  expect(typed.map(nameOrPhone)).toEqual(['13800000009', ...typed.slice(1)])
})
