import { defineConfig } from 'vitest/config'

const ZONE = 'Asia/Shanghai'
const hour = new Date().toLocaleString('en-GB', { timeZone: ZONE, hour: '2-digit' })

const inBrowser = {
  // The tests of a file share one world, whose "today" must not end under them, however slow the machine.
  env: { TZ: hour >= '22' ? 'Asia/Karachi' : ZONE },
  globalSetup: ['test/samples.ts', 'e2e/support/build.ts'],
  // Ten times what a long journey takes on a quiet machine.
  testTimeout: 240_000,
  hookTimeout: 60_000,
  // As patient as a tap (`support/app.ts`).
  expect: { poll: { timeout: 60_000 } },
}

export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: {
    env: { TZ: ZONE },
    silent: 'passed-only',
    setupFiles: ['test/late_logs.ts'],
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,sandbox,tools}/**/*.test.{ts,tsx}'],
          globalSetup: 'test/samples.ts',
          setupFiles: ['test/setup.ts'],
          restoreMocks: true,
          // A busy machine is that late, above all with a file's first test.
          testTimeout: 60_000,
          hookTimeout: 60_000,
          expect: { poll: { timeout: 20_000 } },
        },
      },
      { extends: true, test: { name: 'e2e', include: ['e2e/**/*.test.ts'], ...inBrowser } },
      {
        extends: true,
        test: {
          name: 'bench',
          include: ['bench/*.test.ts'],
          fileParallelism: false,
          ...inBrowser,
          // A busy machine gives slow figures, not failures.
          testTimeout: 1_800_000,
        },
      },
    ],
  },
})
