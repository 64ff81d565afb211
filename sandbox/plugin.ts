import type { Plugin, PreviewServer, ViteDevServer } from 'vite'
import { createSandbox } from './service.ts'

/** Serves the local service on the app's own port, in `dev` and in `preview`. */
export function sandboxPlugin(): Plugin {
  function mount({ config, middlewares, httpServer }: ViteDevServer | PreviewServer): void {
    if (!httpServer) return
    const { VITE_SIGN_KEY: signKey, VITE_APP_ORIGINS = '' } = config.env
    const sandbox = createSandbox({ signKey, appOrigins: VITE_APP_ORIGINS.match(/[^,\s]+/g) ?? [] })
    middlewares.use((request, _, next) => {
      // Compressing 32 MB anew for every phone costs more than it saves on the way to this machine.
      if (request.url?.endsWith('.wasm')) delete request.headers['accept-encoding']
      next()
    })
    middlewares.use(sandbox.middleware)
    sandbox.attach(httpServer)
    httpServer.once('close', sandbox.close)
  }

  return {
    name: 'sandbox',
    // Vite would answer for the service, and refuse the origins that it allows.
    config: () => ({ server: { cors: false } }),
    configureServer: mount,
    configurePreviewServer: mount,
  }
}
