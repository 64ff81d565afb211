import { createHmac, randomBytes } from 'node:crypto'
import { perWorld, type World } from '../world/world.ts'

const VALID_MS = 6 * 3600_000
const secret = perWorld(() => ({ bytes: randomBytes(16) }))

/** The extension is left out: a player turns ".m3u8" into ".flv" after the signing. */
function signature(world: World, { pathname, searchParams }: URL): string {
  const signed = [pathname.replace(/\.\w+$/, ''), searchParams.get('expires'), searchParams.get('nonce')]
  return createHmac('md5', secret(world).bytes).update(signed.join('\n')).digest('hex')
}

/** All that have been given out, as if hours had passed. */
export function expireAddresses(world: World): void {
  secret(world).bytes = randomBytes(16)
}

/** A new address each time. */
export function signAddress(world: World, address: string): string {
  const url = new URL(address)
  url.searchParams.set('expires', String(Date.now() + VALID_MS))
  url.searchParams.set('nonce', randomBytes(4).toString('hex'))
  url.searchParams.set('sign', signature(world, url))
  return url.href
}

export function isSigned(world: World, url: URL): boolean {
  const { searchParams } = url
  return (
    searchParams.get('sign') === signature(world, url) && Number(searchParams.get('expires')) > Date.now()
  )
}
