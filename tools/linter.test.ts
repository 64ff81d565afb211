/*
 * Tries the project's lint rules on throwaway projects, to show that they refuse what they should
 * and let the rest pass. Each test writes one statement or function per line, so a line number
 * stands for one example. The shared helper copies the real configuration and rules next to those
 * files, runs Biome there and returns the refused lines, which the tests compare with the lines
 * they expect.
 */
import { spawnSync } from 'node:child_process'
import { cpSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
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

/** Lints a small project of these files, and answers `file:line` of what is refused. */
function refusals(files: Record<string, string>): string[] {
  const root = mkdtempSync(join(tmpdir(), 'linter-'))
  // Registered right after the folder is made, so it is removed even when the copying, the linting
  // or the expectation fails.
  onTestFinished(() => rmSync(root, { recursive: true }))
  // Picks up every rule file by its ending, so a new .grit file in tools is copied without a
  // change here.
  const rules = readdirSync('tools').filter((name) => name.endsWith('.grit'))
  for (const file of ['biome.json', '.gitignore', ...rules.map((name) => `tools/${name}`)])
    cpSync(file, join(root, file))
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(dirname(join(root, 'src', file)), { recursive: true })
    writeFileSync(join(root, 'src', file), text)
  }
  // Made absolute, because the linter runs with the temporary folder as its working directory and
  // nothing is installed there.
  const biome = resolve('node_modules/@biomejs/biome/bin/biome')
  const { stdout } = spawnSync(process.execPath, [biome, 'lint', '--reporter=github'], { cwd: root })
  // Reads the file and line out of GitHub-style annotations: "file=src/pages/x.ts,line=9" becomes
  // "pages/x.ts:9". The exit status isn't looked at; a run that prints nothing fails the tests
  // because they all expect refusals.
  return [...String(stdout).matchAll(/file=[^,]*?src\/([^,]+),line=(\d+)/g)]
    .map(([, file, line]) => `${file}:${line}`)
    .sort()
}

// A pattern that matches nothing passes in silence, so the rules are tried out.
test.each([
  ['static', (path: string) => `export * from '${path}'`],
  ['dynamic', (path: string) => `void import('${path}')`],
])('the linter holds the rooms apart: %s imports', (_, line) => {
  const files = Object.entries(CASES).map(([file, paths]) => [file, paths.flat().map(line).join('\n')])
  const refused = Object.entries(CASES).flatMap(([file, [allowed, paths]]) =>
    paths.map((_, at) => `${file}:${allowed.length + at + 1}`),
  )
  expect(refusals(Object.fromEntries(files))).toEqual(refused.sort())
})

test('the linter sees what opens or closes after a wait without asking where the user is', () => {
  const allowed = [
    "if (await whileHere(load())) G.pushNamed('/a')",
    "if (await showSheet<string>(view)) G.pushNamed('/a')",
    "if (await PermissionTool.request('camera')) openScanner()",
    "G.pushNamed('/a'); await load()",
    "await load(); later(() => G.pushNamed('/a'))",
    'await load(); this.close()',
    'void whileHere(load()).then(() => showSheet(view))',
    "if (await whenInView(page)) G.pushNamed('/a')",
  ]
  const refused = [
    "await load(); G.pushNamed('/a')",
    "if (await load()) G.pushNamed('/a')",
    'const row = await load(); if (row) { void MatDetailView.startMyself(row) }',
    'const row = await whileHere(load()); await sign(row); void showDialog(view)',
    'await this.latest(load()); G.pop()',
    'void load().then((row) => openTeam(row))',
    'void load().finally(() => G.pop())',
    "return (await load()) ? G.pushNamed('/a') : undefined",
  ]
  // Each body must stay on one line, since the expected numbers are counted from its place in the
  // two lists. The index in the function name keeps the exports distinct.
  const text = [...allowed, ...refused]
    .map((body, at) => `export async function f${at}() { ${body} }`)
    .join('\n')
  const lines = refused.map((_, at) => `pages/x.ts:${allowed.length + at + 1}`)
  // Sets, because one line may break a rule more than once and still counts as one refusal.
  expect(new Set(refusals({ 'pages/x.ts': text }))).toEqual(new Set(lines))
})

test('the linter holds ids to one spelling, but for the names of others', () => {
  const allowed = [
    'export interface A { matchID: number; ids: number[]; deleteByIds(ids: number[]): void }',
    'export const b = ({ pointerId: pointerID }: PointerEvent) => ({ viewId: pointerID })',
  ]
  // One example for each place an id can be declared: an interface member, a private field, a
  // destructured parameter and a plain parameter.
  const refused = [
    'export interface C { matchId: number }',
    'export class D { private _teamIds = [1] }',
    'export function e({ userId }: { userID: string }) { return userId }',
    'export const f = (roomId: string) => roomId',
  ]
  const text = [...allowed, ...refused].join('\n')
  const lines = refused.map((_, at) => `pages/x.ts:${allowed.length + at + 1}`)
  expect(new Set(refusals({ 'pages/x.ts': text }))).toEqual(new Set(lines))
})
