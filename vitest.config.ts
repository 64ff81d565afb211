import { defineConfig } from 'vitest/config'

const inBrowser = {
  globalSetup: 'e2e/support/build.ts',
  testTimeout: 90_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 10_000 } },
}

export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: {
    env: { TZ: 'Asia/Shanghai' },
    silent: 'passed-only',
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,sandbox,tools}/**/*.test.{ts,tsx}'],
          setupFiles: 'test/setup.ts',
          restoreMocks: true,
          testTimeout: 20_000,
        },
      },
      { extends: true, test: { name: 'e2e', include: ['e2e/**/*.test.ts'], ...inBrowser } },
      {
        extends: true,
        test: { name: 'bench', include: ['bench/*.test.ts'], fileParallelism: false, ...inBrowser },
      },
    ],
  },
})
