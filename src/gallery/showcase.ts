import { files } from '@/platform/files'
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

/** Copies what is at the address into the app's files, as the picker does, and answers the path. */
export async function fileOf(address: string): Promise<string> {
  const path = `${files.temporaryDir}/gallery${new URL(address, origin).pathname}`
  await files.write(path, await (await fetch(address)).blob())
  return path
}
