import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

const FIRST_SCREEN_KB = 200
const ONE_MORE_KB = 100
/** Libraries that load at first use and have an allowance of their own, in kB, by their folder in node_modules. */
const ENGINE_KB = { 'hls.js': 130, 'mpegts.js': 80 }
/** Loaded on demand, but before anything can be shown in a browser. */
const AT_START = /\/src\/platform\/stand_in\/stand_in_host\./

/** Fails the build when there is too much script before the first screen, or for one more. */
export function budget(): Plugin {
  return {
    name: 'budget',
    apply: 'build',
    writeBundle(_, bundle) {
      const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
      const sizes = new Map(chunks.map((chunk) => [chunk.fileName, gzipSync(chunk.code).length / 1000]))
      const withImports = (roots: string[]) => {
        const names = new Set(roots)
        for (const name of names) {
          for (const other of chunks.find((chunk) => chunk.fileName === name)?.imports ?? []) names.add(other)
        }
        return [...names]
      }
      const kb = (names: string[]) => Math.ceil(names.reduce((sum, name) => sum + (sizes.get(name) ?? 0), 0))

      const roots = chunks.filter((chunk) => chunk.isEntry || chunk.moduleIds.some((id) => AT_START.test(id)))
      const first = withImports(roots.map((chunk) => chunk.fileName))
      // Only what an `import()` names is an engine: a screen that imports one outright pays for it.
      const engines = Object.entries(ENGINE_KB).flatMap(([name, allowed]) => {
        const files = chunks
          .filter((chunk) => chunk.isDynamicEntry)
          .filter((chunk) => chunk.moduleIds.some((id) => id.includes(`/node_modules/${name}/`)))
          .filter((chunk) => !chunk.moduleIds.some((id) => /\.tsx?$/.test(id)))
          .map((chunk) => chunk.fileName)
        return files.length ? [{ name, allowed, files, size: kb(files) }] : []
      })
      const [largest] = chunks
        .filter(
          (chunk) => chunk.isDynamicEntry && !engines.some(({ files }) => files.includes(chunk.fileName)),
        )
        .map(({ name, fileName }) => ({
          name,
          size: kb(withImports([fileName]).filter((each) => !first.includes(each))),
        }))
        .sort((a, b) => b.size - a.size)

      const report =
        `script before the first screen: ${kb(first)} of ${FIRST_SCREEN_KB} kB gzipped; ` +
        `largest further screen (${largest.name}): ${largest.size} of ${ONE_MORE_KB} kB` +
        engines.map(({ name, size, allowed }) => `; ${name}: ${size} of ${allowed} kB`).join('')
      const isEngineOver = engines.some(({ size, allowed }) => size > allowed)
      if (kb(first) > FIRST_SCREEN_KB || largest.size > ONE_MORE_KB || isEngineOver) this.error(report)
      console.log(report)
    },
  }
}
