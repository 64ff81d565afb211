import type { Json } from '@/platform/model'

/** Things of the local service's world that are worth a look, by name, as its replies spell them. */
export type Showcase = Record<string, Json>

/** Sends one of the local service's controls. */
export async function control<T = Json>(command: string, body: Json = {}): Promise<T> {
  const reply = await fetch(`/sandbox/${command}`, { method: 'POST', body: JSON.stringify(body) })
  const { data, msg } = await reply.json()
  if (data == null) throw new Error(`${command}: ${msg}`)
  return data
}
