import { readFileSync } from 'node:fs'
import { type Plugin, type PreviewServer, preview } from 'vite'
import { afterAll, beforeAll, inject } from 'vitest'
import { sandboxPlugin } from '../../sandbox/plugin'
import { control } from '../../test/control'

export interface Saved {
  /** A fresh install. Otherwise the guide has been seen and the terms accepted. */
  firstRun?: boolean
  /** Signs in the seeded user of this id; true takes the first one. */
  user?: string | true
  /** Preferences as the app saves them. */
  preferences?: Record<string, string>
}

/** The one that docs/server.md gives, for a service that isn't encrypted. */
function policy(): string {
  const [, lines] = /```\n(default-src[^`]*)```/.exec(readFileSync('docs/server.md', 'utf8')) ?? []
  return lines.replaceAll('\n', ' ').replaceAll('https:', 'http:').replaceAll('wss:', 'ws:')
}

/** Serves the built app together with a local service that has a world of its own. */
export function useService(plugins: Plugin[] = []) {
  let server: PreviewServer
  const origin = () => new URL(server.resolvedUrls?.local[0] ?? '').origin
  const send = control(origin)

  beforeAll(async () => {
    server = await preview({
      // The whole local service would be bundled with it, anew for each test file.
      configFile: false,
      logLevel: 'error',
      plugins: [sandboxPlugin(), ...plugins],
      build: { outDir: inject('outDir') },
      preview: {
        host: '127.0.0.1',
        port: 0,
        headers: {
          // A phone that starts the app again would ask for each of its files again.
          'Cache-Control': 'max-age=3600',
          'Content-Security-Policy': policy(),
        },
      },
    })
    // They would lie over every player. A test that wants some names them.
    await send('playerAdverts', { only: [] })
    await send('chatCrowd', { everyMs: 0 })
    await send('homeAdverts', { offered: false })
  })
  afterAll(() => server?.close())

  /** What a phone has saved when it starts. */
  async function storage({ firstRun, user, preferences }: Saved): Promise<Record<string, string>> {
    return {
      ...(!firstRun && {
        IsNotFirstLaunchApp: 'true',
        api_url: '{"checkProtocol":1}',
      }),
      // The daily prompt would cover a test at some hours and not at others.
      pop_notify_last_time: String(Date.now()),
      ...(user && { user: JSON.stringify(await send('signIn', user === true ? {} : { id: user })) }),
      ...preferences,
    }
  }

  return { origin, control: send, storage }
}
