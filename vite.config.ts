import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { sandboxPlugin } from './sandbox/plugin.ts'
import { budget } from './tools/budget.ts'
import { designUnit } from './tools/design_unit.ts'
import { licenses } from './tools/licenses.ts'
import { themeColors } from './tools/theme_colors.ts'

const SHORT_NAMES = {
  chunkFileNames: 'assets/[hash].js',
  assetFileNames: ({ names }: { names: string[] }) =>
    `assets/${names[0]?.endsWith('.css') ? '' : '[name]-'}[hash][extname]`,
}

/**
 * Left alone, the bundler writes a file for every set of modules that some screens share, and a start fetches
 * more than a hundred. Each line here becomes one file, with what few others need. The first file that can
 * take a module keeps it, so their order decides how much a screen loads that it doesn't need.
 */
const FETCHED_AT_START = [
  /request_match/,
  /mat_index_body/,
  /find_body|request_find/,
  /toolbar_body|home_rec_body/,
  /open_orders/,
  /start_up_chores/,
]
/** Small things of the tabs that other screens use too: from a tab's file they would bring the whole tab along. */
const PARTS_OF_TABS = [
  'utils/g/',
  'toolbar/my_view',
  'my_comp_view',
  'location_view',
  'hot_match_view',
  'forms.module',
  'text_emoji',
  'share_options',
  'app_bar_models',
  'li_room_detail_data',
]
const codeSplitting = {
  groups: [
    // Without the pages' own modules: whichever page loaded the file would run them all.
    { name: 'start', test: /\/src\/(?!main|gallery\/)/, tags: ['$initial' as const] },
    // Or the first of its views would keep it.
    { name: 'title_font', test: /title_font/ },
    // A higher count takes script off the start and adds it to later screens; `tools/budget.ts` weighs both.
    { name: 'shared', test: /^(?!.*stand_in)/, minShareCount: 33 },
    { name: 'parts_of_tabs', test: new RegExp(PARTS_OF_TABS.join('|')) },
    ...FETCHED_AT_START.map((test) => ({ name: test.source.split('|')[0], test })),
  ],
}

// The browser tests build in the mode "e2e", which adds the developers' gallery.
export default defineConfig(({ mode }) => ({
  plugins: [react(), sandboxPlugin(), licenses(), mode !== 'e2e' && budget()],
  publicDir: 'src/assets',
  resolve: { tsconfigPaths: true },
  css: { postcss: { plugins: [designUnit, themeColors] } },
  worker: { format: 'es', plugins: () => [licenses()] },
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm', '@ffmpeg/core'] },
  build: {
    // The oldest web views supported. Newer syntax and CSS are lowered or prefixed; functions are not.
    target: ['chrome111', 'safari16.4', 'ios16.4'],
    reportCompressedSize: false,
    rolldownOptions: {
      input: mode === 'e2e' ? ['index.html', 'gallery.html'] : 'index.html',
      // Every way to a screen lists the screen's files, so their names weigh on all the others. Browser tests
      // look for files by name.
      output: { codeSplitting, ...(mode !== 'e2e' && SHORT_NAMES) },
    },
  },
  server: { host: '127.0.0.1' },
  preview: { host: '127.0.0.1' },
}))
