/** What an SMS verification code is asked for. */
export enum PhoneCodeType {
  register = 1,
  login = 2,
  password = 3,
  binding = 4,
  realName = 5,
  changebind = 13,
}
