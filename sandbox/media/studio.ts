import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { existsSync, readFileSync } from 'node:fs'
import { mkdir, mkdtemp, rename, rm } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { Worker } from 'node:worker_threads'

/** FFmpeg commands that read `inputs` and write into /out. */
export interface Recipe {
  inputs: Record<string, Uint8Array>
  commands: string[][]
}

const CACHE = fileURLToPath(new URL('../../node_modules/.cache/korvel-media', import.meta.url))
const lanes: Promise<unknown>[] = [Promise.resolve(), Promise.resolve(), Promise.resolve()]

/** The folder with what a recipe makes. A changed `order`, or a change to scene.ts, has it made anew. */
export async function produce<T>(order: T, recipeFor: (order: T) => Recipe): Promise<string> {
  const source = readFileSync(new URL('./scene.ts', import.meta.url))
  const folder = join(CACHE, createHash('md5').update(source).update(JSON.stringify(order)).digest('hex'))
  if (existsSync(folder)) return folder

  const made = Promise.resolve(lanes.shift()).then(() => make(recipeFor(order), folder))
  lanes.push(made.catch(() => {}))
  await made
  return folder
}

/** The folder appears whole or not at all, so several processes may make it at once. */
async function make(recipe: Recipe, folder: string): Promise<void> {
  if (existsSync(folder)) return
  await mkdir(CACHE, { recursive: true })
  const draft = await mkdtemp(`${folder}-`)
  try {
    const options = { workerData: { ...recipe, folder: draft }, execArgv: [] }
    const [code] = await once(new Worker(new URL('./ffmpeg_worker.mjs', import.meta.url), options), 'exit')
    if (code !== 0) throw new Error(`FFmpeg ended with ${code}`)
    await rename(draft, folder)
  } catch (error) {
    if (!existsSync(folder)) throw error
  } finally {
    await rm(draft, { recursive: true, force: true })
  }
}
