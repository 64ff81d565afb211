import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { TestProject } from 'vitest/node'

declare module 'vitest' {
  interface ProvidedContext {
    outDir: string
  }
}

/** Builds the app once for all the browser tests of a run. */
export default function setup(project: TestProject) {
  const outDir = mkdtempSync(join(tmpdir(), 'korvel-'))
  const remove = () => rmSync(outDir, { recursive: true, force: true })
  // Each run builds into a folder of its own, so it needn't wait for another build's lock.
  const args = ['build', '--mode=e2e', `--outDir=${outDir}`, '--emptyOutDir', '--bypass-lock', '-l', 'error']
  try {
    execFileSync(process.execPath, ['node_modules/vite/bin/vite.js', ...args], {
      stdio: 'inherit',
      env: { ...process.env, NODE_ENV: 'production' },
    })
  } catch (error) {
    remove()
    throw error
  }
  project.provide('outDir', outDir)
  return remove
}
