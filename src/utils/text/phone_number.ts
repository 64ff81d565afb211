// Numbers as people paste them: from contacts, messages and web pages.
import { ValidatePhoneNum } from './string_tool'

/** A mobile number, or a landline with its area code. */
const WHOLE_NUMBER = /^(1[3-9]|0[12]|0[3-9]\d?)\d{9}$/
/** The area codes of the largest cities are shorter. */
const _isTooLong = (number: string) => number.length > (/^0[3-9]/.test(number) ? 12 : 11)

/** Full-width digits are digits too. */
export const digitsOnly = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** The number as it is dialled at home: without blanks, dashes and the country code. */
export function phoneDigits(text: string): string {
  const digits = digitsOnly(text)
  const number = digits.replace(/^(0086|86(?=\d{10}))/, '')
  // Behind the country code, an area code has lost its zero.
  const isLandline = number !== digits && /^(?!1[3-9]|0|[48]00)\d/.test(number)
  return isLandline ? `0${number}` : number
}

/** The one that an extension or another number follows. */
function _firstNumber(text: string): string | undefined {
  const plain = text.normalize('NFKC')
  const ends = Array.from(plain.matchAll(/\D+/g), ({ index }) => index).reverse()
  return ends.map((end) => phoneDigits(plain.slice(0, end))).find((number) => WHOLE_NUMBER.test(number))
}

/**
 * Formats a field that holds a number. Digits that are too many aren't taken: a number that is
 * cut to fit is somebody else's.
 */
export function phoneOnly(typed: string, before = ''): string {
  const number = phoneDigits(typed)
  if (!_isTooLong(number)) return number
  // A stored text may hold several numbers: it can only be shortened.
  if (_isTooLong(phoneDigits(before))) return typed.length < before.length ? typed : before
  return _firstNumber(typed) ?? before
}

/** Formats a field that takes a user's name or mobile number. */
export function nameOrPhone(typed: string): string {
  const number = phoneDigits(typed)
  const isNumber = /^[\d\s\p{Cf}\p{Pd}+()]+$/u.test(typed.normalize('NFKC'))
  return isNumber && ValidatePhoneNum.phoneNumber(number) ? number : typed
}
