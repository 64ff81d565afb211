/*
 * Checks the import boundaries between the folders of src by linting a small temporary project.
 * Each case becomes a file with one import per line, allowed paths first; Biome's reported line
 * numbers are turned back into paths and compared with the refused ones. The comparison is exact,
 * so it fails for a refused path that passes as well as for an allowed one that is reported.
 */
import { spawnSync } from 'node:child_process'
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { expect, onTestFinished, test } from 'vitest'

/** For a file of src/: what it may import, and what it may not. */
const CASES: Record<string, [allowed: string[], refused: string[]]> = {
  'platform/a/x.ts': [
    ['react', '../model', '@/platform/model'],
    ['@/common/settings', '../../cache/x'],
  ],
  'common/x.ts': [['@/utils/look/res'], ['@/request/x', '@/models/x', '@/utils/look/style_util']],
  'models/a/x.ts': [
    ['../b/x', '@/common/a/x', '@/utils/text/time_tool'],
    ['@/cache/x', '@/utils/g', '../../utils/g'],
  ],
  'utils/text/time_tool.ts': [['@/platform/loose'], ['react', '@/platform/files', './x', '@/utils/g']],
  'txplayer/x.ts': [
    ['@/pages/a/x_view', '@/pages/a/x_dialog', '@/pages/a/open_x'],
    ['@/pages/a/x_state', '@/pages/a/inner/x_view', '../pages/a/x_state'],
  ],
  'routes/x.ts': [['@/pages/a/x_view'], ['@/pages/a/x_state']],
  'pages/a/x.ts': [
    ['@/pages/a/inner/x', '@/pages/b/x_view'],
    ['@/pages/ab/x_body', '../b/x_body'],
  ],
  'pages/a/inner/x.ts': [['../x_state'], ['../../b/x_state']],
  'pages/a/inner/deep/x.ts': [['../../x_state'], ['../../../b/x_state']],
  'pages/a/x.test.ts': [['@/pages/b/x_state'], []],
  'common/x.gallery.tsx': [['@/pages/b/x_body'], []],
}

// A pattern that matches nothing passes in silence, so the rules are tried on a small project.
test.each([
  ['static', (path: string) => `export * from '${path}'`],
  ['dynamic', (path: string) => `void import('${path}')`],
])('the linter holds the rooms apart: %s imports', (_, line) => {
  const root = mkdtempSync(join(tmpdir(), 'rooms-'))
  onTestFinished(() => rmSync(root, { recursive: true }))
  // The linter runs inside the temporary folder, so it needs its own copy of the configuration and
  // of the import rule.
  for (const file of ['biome.json', '.gitignore', 'tools/doors.grit']) cpSync(file, join(root, file))
  for (const [file, paths] of Object.entries(CASES)) {
    // Several cases share a folder or nest in one, which the recursive option accepts.
    mkdirSync(dirname(join(root, 'src', file)), { recursive: true })
    writeFileSync(join(root, 'src', file), paths.flat().map(line).join('\n'))
  }

  const biome = resolve('node_modules/@biomejs/biome/bin/biome')
  const { stdout } = spawnSync(process.execPath, [biome, 'lint', '--reporter=github'], { cwd: root })
  const found = [...String(stdout).matchAll(/file=[^,]*?src\/([^,]+),line=(\d+)/g)].map(
    ([, file, number]) => `${file}: ${CASES[file].flat()[Number(number) - 1]}`,
  )
  const refused = Object.entries(CASES).flatMap(([file, [, paths]]) =>
    paths.map((path) => `${file}: ${path}`),
  )
  // Sorted on both sides, because the order of the linter's reports doesn't matter here.
  expect(found.sort()).toEqual(refused.sort())
})
