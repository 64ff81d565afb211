// Numbers as people paste them: from contacts, messages and web pages.
import { ValidatePhoneNum } from './string_tool'

/** A mobile number, a landline with its area code, or a service line. */
const WHOLE_NUMBER = /^((1[3-9]|0[12]|0[3-9]\d?)\d{9}|[48]00\d{7})$/

/** The area codes of the largest cities are shorter, and numbers abroad longer. */
function _isTooLong(number: string): boolean {
  return number.length > (number.startsWith('00') ? 17 : /^0[3-9]/.test(number) ? 12 : 11)
}

/** Full-width digits are digits too. */
export const digitsOnly = (text: string) => text.normalize('NFKC').replace(/\D/g, '')

/** The number as it is dialled at home: without blanks, dashes and the country code; one abroad begins with 00. */
export function phoneDigits(text: string): string {
  const digits = digitsOnly(text.normalize('NFKC').replace(/^[^\d+]*\+/, '00'))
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
  const isTooLong = _isTooLong(number)
  // A stored text may hold several numbers: it can only be shortened.
  if (isTooLong && _isTooLong(phoneDigits(before))) return typed.length < before.length ? typed : before
  return _firstNumber(typed) ?? (isTooLong ? before : number)
}

/** Formats a field for the code of an SMS, of which the whole message may be pasted. */
export function codeIn(typed: string): string {
  const text = typed.replace(/\s/g, '')
  return /\d{4,}/.exec(text)?.[0] ?? text
}

/** Formats a field that takes a user's name or mobile number. */
export function nameOrPhone(typed: string): string {
  const number = phoneDigits(typed)
  const isNumber = /^[\d\s\p{Cf}\p{Pd}+()]+$/u.test(typed.normalize('NFKC'))
  return isNumber && ValidatePhoneNum.phoneNumber(number) ? number : typed
}
