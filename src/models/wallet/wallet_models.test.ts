/*
 * Checks that a payment order is renamed from the server's keys to the host's, and that an
 * unreadable expiry time counts as expired.
 */
import { expect, test } from 'vitest'
import { FuncFeeExpireInfoModel } from './func_fee_models'
import { PayParamModel } from './pay_models'

test("an order reaches the host under the host's keys", () => {
  const order = {
    appid: 'a',
    partnerid: 'b',
    prepayid: 'c',
    package: 'd',
    noncestr: 'e',
    timestamp: 17,
    payType: 4,
  }
  // The number 17 must come out as text, while payType stays a number.
  expect(PayParamModel.fromJsonLower(order).toJson()).toMatchObject({
    appId: 'a',
    partnerId: 'b',
    prepayId: 'c',
    packageValue: 'd',
    nonceStr: 'e',
    timestamp: '17',
    payType: 4,
  })
})

test.each([
  ['2999-01-01 00:00:00', false],
  ['2020-01-01 00:00:00', true],
  ['forever', true],
  [undefined, true],
])('a feature paid until %s has expired: %s', (expireTime, expired) => {
  expect(FuncFeeExpireInfoModel.of({ expireTime }).isExpire).toBe(expired)
})
