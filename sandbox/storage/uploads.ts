// The object storage: temporary credentials, and the form post that they allow.
import { createHmac, randomUUID } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { extname } from 'node:path'
import { unescape as unescapeUrl } from 'node:querystring'
import { buffer } from 'node:stream/consumers'
import { type Call, type Handlers, Refusal } from '../core/call.ts'
import { header, type Resource } from '../core/http.ts'
import { perWorld, type World } from '../world/world.ts'
import { isDrawn } from './files.ts'

const LIFETIME_MS = 15 * 60_000
/** Anything else is served as plain bytes, so that no upload can run as a page of this origin. */
const TYPES: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
}

const grants = perWorld(
  () => new Map<string, { key: string; secret: string; token: string; until: number }>(),
)
const objects = perWorld(() => new Map<string, Resource>())

export const handlers: Handlers = {
  GetAssumeRole(call) {
    call.requireUser()
    const [id, secret, token] = [`STS.${randomUUID()}`, randomUUID(), randomUUID()]
    const until = Date.now() + LIFETIME_MS
    grants(call.world).set(id, { key: call.requireText('path'), secret, token, until })
    return {
      accessKeyId: id,
      accessKeySecret: secret,
      securityToken: token,
      expiration: new Date(until).toISOString(),
      region: 'local',
      bucket: 'korvel',
      useToken: true,
    }
  },
}

export function uploadedFile(world: World, encodedKey: string): Resource | undefined {
  return objects(world).get(unescapeUrl(encodedKey))
}

/** The file at an address that a client sends, such as a cover's. */
export function requireUpload({ world }: Call, address: unknown): string {
  const [, key] = /\/storage\/([^?]+)/.exec(String(address)) ?? []
  if (!key || !uploadedFile(world, key)) throw new Refusal('图片未上传')
  return String(address)
}

/** What is kept of the picture that a form sends back: nothing of one drawn from a name, which may have changed. */
export const ownPicture = (call: Call, address: unknown): string | undefined =>
  isDrawn(address) ? undefined : requireUpload(call, address)

/** Answers the status of success, and throws the reason of a refusal. */
async function store(world: World, req: IncomingMessage): Promise<number> {
  const headers = { 'content-type': header(req, 'content-type') }
  const form = await new Response(new Uint8Array(await buffer(req)), { headers }).formData()
  const [key, policy, file] = [String(form.get('key')), String(form.get('policy')), form.get('file')]
  const grant = grants(world).get(String(form.get('OSSAccessKeyId')))
  if (!grant || grant.token !== form.get('x-oss-security-token')) throw new Error('InvalidAccessKeyId')
  if (grant.key !== key) throw new Error('AccessDenied')
  if (createHmac('sha1', grant.secret).update(policy).digest('base64') !== form.get('signature'))
    throw new Error('SignatureDoesNotMatch')
  const { expiration, conditions } = JSON.parse(atob(policy))
  if (!(Date.now() < Math.min(grant.until, Date.parse(expiration)))) throw new Error('PolicyExpired')
  if (!(file instanceof Blob)) throw new Error('MissingFile')
  for (const [rule, least, most] of conditions) {
    if (rule === 'content-length-range' && (file.size < least || file.size > most))
      throw new Error('WrongSize')
  }
  const type = TYPES[extname(key).toLowerCase()] ?? 'application/octet-stream'
  objects(world).set(key, { type, content: Buffer.from(await file.arrayBuffer()) })
  return form.get('success_action_status') === '200' ? 200 : 204
}

export function receiveUpload(world: World, req: IncomingMessage, res: ServerResponse): void {
  res.setHeader('access-control-allow-origin', '*')
  store(world, req).then(
    (status) => res.writeHead(status).end(),
    (error: Error) => res.writeHead(403).end(error.message),
  )
}
