// What the calls of the Android and the iOS host have in common.
import type { CallHandler } from '@/platform/host'
import { isJson, type Json } from '@/platform/model'
import { G } from '@/utils/g'

/** Hosts send their records as JSON texts. */
export function decodeObject(args: unknown): Json {
  const value = typeof args === 'string' ? JSON.parse(args) : args
  if (!isJson(value)) throw new TypeError('expected an object')
  return value
}

/** Answers the host at once and with nothing. An unknown or malformed call changes nothing. */
export function hostCallHandler(calls: Record<string, (args: unknown) => unknown>): CallHandler {
  const run = async (method: string, args: unknown) => calls[method](args)
  return (method, args) => {
    if (!Object.hasOwn(calls, method)) return
    run(method, args).catch((error) => console.warn(`Dropped the host call ${method}`, error))
  }
}

export function recordCall(name: keyof typeof import('./host_records')): (args: unknown) => Promise<void> {
  return async (args) => (await import('./host_records'))[name](decodeObject(args))
}

export function linkCall(link: unknown): Promise<void> | undefined {
  return typeof link === 'string' ? G.openHostLink(link) : undefined
}
