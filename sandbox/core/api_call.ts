/*
 * Turns a raw HTTP request into a `Call` and hands it to the endpoint of that name. Headers and
 * signature are checked first, then the token, and only then are the parameters parsed, so a
 * handler never sees a request that failed a check.
 */
import type { IncomingMessage } from 'node:http'
import { signRequest } from '../../src/request/signature.ts'
import * as features from '../api/features.ts'
import type { World } from '../world/world.ts'
import { Call, Code, Refusal, signedOut } from './call.ts'
import { header, originOf, parseBody, readBody } from './http.ts'
import { Registry } from './registry.ts'

export const endpoints = new Registry(features, 'handlers')

interface ApiRequest {
  req: IncomingMessage
  endpoint: string
  query: URLSearchParams
}

/** Checks the signature and the access token, then lets the endpoint's handler answer. */
export async function answerApiCall(world: World, signKey: string, { req, endpoint, query }: ApiRequest) {
  // The signature covers the body's exact text, so it is read as text here and parsed later.
  const body = await readBody(req)
  const deviceID = header(req, 'deviceid')
  const token = header(req, 'token')
  const timestamp = header(req, 'timestamp')

  const missing = ['deviceid', 'product', 'timestamp'].find((name) => !header(req, name))
  if (missing) throw new Refusal(`缺少请求头 ${missing}`, Code.badSignature)
  if (header(req, 'sign') !== signRequest(signKey, { endpoint, timestamp, deviceID, token, body })) {
    throw new Refusal('请求签名无效', Code.badSignature)
  }

  const user = token ? world.users.byToken(token) : undefined
  // No token means a guest, but a token that matches no user is refused and not treated as one.
  if (token && !user) throw signedOut()

  const params = req.method === 'GET' ? Object.fromEntries(query) : parseBody(body)
  const isYoung = header(req, 'young') === '1'
  return endpoints.answer(
    endpoint,
    new Call(params, { world, origin: originOf(req), deviceID, user, isYoung }),
  )
}
