/*
 * Maps paths below /web/ to files on disk and falls back to the built-in documents. Fixed paths
 * are checked first, then scripts and styles of the web app by name, and `undefined` means nothing
 * was found.
 */
import { existsSync, readFileSync } from 'node:fs'
import type { Resource } from '../core/http.ts'
import { documentPage } from './documents.ts'
import { appOrigins } from './origins.ts'

const TYPES: Record<string, string> = {
  js: 'text/javascript',
  mjs: 'text/javascript',
  css: 'text/css',
  html: 'text/html',
}

function file(path: string): Resource | undefined {
  // Paths resolve from this module's folder, so the working directory does not matter.
  const url = new URL(path, import.meta.url)
  const type = `${TYPES[path.split('.').at(-1) ?? '']}; charset=utf-8`
  return existsSync(url) ? { type, content: readFileSync(url, 'utf8') } : undefined
}

/** The file at a path below /web/. */
export function webFile(path: string, origin: string, others: string[] = []): Resource | undefined {
  if (path === 'tovaweb/' || path === 'tovaweb/index.html') {
    const page = file('app/index.html')
    // Fills the page's placeholder with a list of origins separated by blanks, after dropping
    // characters that such a list does not use.
    const origins = [...appOrigins(origin), ...others].join(' ').replace(/[^\w:/. -]/g, '')
    return page && { ...page, content: String(page.content).replace('{appOrigins}', origins) }
  }
  if (path === 'tovaweb/korvel_bridge.js') return file('../../src/assets/korvel_bridge.js')
  if (path === 'tv.html') return file('tv.html')
  if (path === 'tv/hls.js') return file('../../node_modules/hls.js/dist/hls.light.mjs')
  // Takes one plain name without folders: `tovaweb/kit.js` gives `app/kit.js`, while
  // `tovaweb/a/kit.js` goes on to the documents.
  const name = /^tovaweb\/(\w+\.(js|css))$/.exec(path)?.[1]
  return name ? file(`app/${name}`) : documentPage(path)
}

/** Somebody else's site, at any path below /site/. */
export const foreignSite = () => file('foreign_site.html')
