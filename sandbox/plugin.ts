import type { Plugin, PreviewServer, ViteDevServer } from 'vite'
import { createSandbox } from './service.ts'

/** Serves the local service on the app's own port, in `dev` and in `preview`. */
export function sandboxPlugin(): Plugin {
  function mount({ config, middlewares, httpServer }: ViteDevServer | PreviewServer): void {
    if (!httpServer) return
    const sandbox = createSandbox({ signKey: config.env.VITE_SIGN_KEY })
    middlewares.use(sandbox.middleware)
    sandbox.attach(httpServer)
    httpServer.once('close', sandbox.close)
  }

  return { name: 'sandbox', configureServer: mount, configurePreviewServer: mount }
}
