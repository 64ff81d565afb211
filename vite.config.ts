import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { sandboxPlugin } from './sandbox/plugin.ts'
import { budget } from './tools/budget.ts'
import { designUnit } from './tools/design_unit.ts'
import { themeColors } from './tools/theme_colors.ts'

const SHORT_NAMES = {
  chunkFileNames: 'assets/[hash].js',
  assetFileNames: ({ names }: { names: string[] }) =>
    `assets/${names[0]?.endsWith('.css') ? '' : '[name]-'}[hash][extname]`,
}

// The browser tests build in the mode "e2e", which adds the developers' gallery.
export default defineConfig(({ mode }) => ({
  plugins: [react(), sandboxPlugin(), mode !== 'e2e' && budget()],
  publicDir: 'src/assets',
  resolve: { tsconfigPaths: true },
  css: { postcss: { plugins: [designUnit, themeColors] } },
  worker: { format: 'es' },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm', '@ffmpeg/core'] },
  build: {
    // The oldest web views supported. Newer syntax and CSS are lowered or prefixed; functions are not.
    target: ['chrome111', 'safari16.4', 'ios16.4'],
    reportCompressedSize: false,
    rolldownOptions: {
      input: mode === 'e2e' ? ['index.html', 'gallery.html'] : 'index.html',
      // Every way to a screen lists the screen's files, so their names weigh on all the others. Browser tests
      // look for files by name.
      output: mode === 'e2e' ? {} : SHORT_NAMES,
    },
  },
  server: { host: '127.0.0.1' },
  preview: { host: '127.0.0.1' },
}))
