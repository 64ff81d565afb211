import { defineConfig } from 'vitest/config'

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
          restoreMocks: true,
          testTimeout: 20_000,
        },
      },
    ],
  },
})
