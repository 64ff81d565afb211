// Runs FFmpeg commands off the main thread. Plain JavaScript, because Node starts it without the build.
import { readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { workerData } from 'node:worker_threads'

const { inputs, commands, folder } = workerData
// The core expects a browser's worker.
Object.assign(globalThis, { self: globalThis, location: { href: import.meta.url } })
const require = createRequire(import.meta.url)
const core = await require('@ffmpeg/core')({ wasmBinary: readFileSync(require.resolve('@ffmpeg/core/wasm')) })

const log = []
core.setLogger(({ message }) => log.push(message))
core.FS.mkdir('/in')
core.FS.mkdir('/out')
core.FS.chdir('/in')
for (const [name, bytes] of Object.entries(inputs)) core.FS.writeFile(name, bytes)
for (const command of commands) {
  if (core.exec('-v', 'error', ...command) !== 0) throw new Error(log.join('\n'))
  core.reset()
}
for (const name of core.FS.readdir('/out').filter((each) => !each.startsWith('.'))) {
  writeFileSync(join(folder, name), core.FS.readFile(`/out/${name}`))
}
