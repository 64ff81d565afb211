/*
 * Signs in through the quick login handler with a token from the control route, and checks which
 * attempts are refused.
 */
import { startLocalService } from '@test/local_service'
import { expect, test } from 'vitest'
import { Call, type Json } from './core/call.ts'
import { handlers } from './stand_in.ts'

test("the carrier's token signs its own number in, once", async () => {
  const { world, origin, control } = await startLocalService()
  const login = (body: Json) => handlers.UserLoginQuick(new Call(body, { world, origin, deviceID: '' }))
  const { token, requestId } = await control('carrierToken', { phoneNo: '13800000002' })
  // The mismatch comes first, so the success after it also shows that a wrong outId does not use
  // up the token.
  expect(() => login({ accessToken: token, outId: 'another' })).toThrow('已失效')
  expect(login({ accessToken: token, outId: requestId })).toMatchObject({ id: '1002' })
  expect(() => login({ accessToken: token, outId: requestId })).toThrow('已失效')
})
