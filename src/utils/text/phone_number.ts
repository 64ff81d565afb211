// Numbers as people paste them: from contacts, messages and web pages.
import { ValidatePhoneNum } from './string_tool'

const MOBILE_LENGTH = 11
/** An area code of four digits and a number of eight. */
const LANDLINE_LENGTH = 12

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

/**
 * Formats a field that holds a number. An edit that would make it too long isn't taken: cut to
 * fit, it would be somebody else's. Only deleting shortens a stored text that is no single number.
 */
export function phoneOnly(typed: string, before = ''): string {
  const number = phoneDigits(typed)
  if (number.length <= (number.startsWith('0') ? LANDLINE_LENGTH : MOBILE_LENGTH)) return number
  return typed.length < before.length ? typed : before
}

/** Formats a field that takes a user's name or mobile number. */
export function nameOrPhone(typed: string): string {
  const number = phoneDigits(typed)
  const isNumber = /^[\d\s\p{Cf}\p{Pd}+()]+$/u.test(typed.normalize('NFKC'))
  return isNumber && ValidatePhoneNum.phoneNumber(number) ? number : typed
}
