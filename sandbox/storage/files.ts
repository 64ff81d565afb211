import { existsSync, readFileSync } from 'node:fs'
import type { Resource } from '../core/http.ts'
import { drawBadge, drawLogo } from './crests.ts'
import { drawAvatar, drawCover } from './people.ts'

const DRAWINGS = { team: drawBadge, competition: drawLogo, avatar: drawAvatar, cover: drawCover }
type PictureKind = keyof typeof DRAWINGS

export function pictureUrl(origin: string, kind: PictureKind, name: string): string {
  return `${origin}/storage/${kind}/${encodeURIComponent(name)}.svg`
}

/** The file at a path below /storage/. */
export function storedFile(path: string): Resource | undefined {
  const content = shipped(path) ?? drawn(path)
  return content === undefined ? undefined : { type: 'image/svg+xml', content }
}

function shipped(path: string): Buffer | undefined {
  const found = /^(guide)\/(?:.+\/)?(\d+)\.jpg$/.exec(path) ?? /^(stickers)\/([\w-]+)\.png$/.exec(path)
  if (!found) return undefined
  const file = new URL(`../../src/assets/${found[1]}/${found[2]}.svg`, import.meta.url)
  return existsSync(file) ? readFileSync(file) : undefined
}

function drawn(path: string): string | undefined {
  const [, kind, name] = /^(\w+)\/(.+)\.svg$/.exec(path) ?? []
  if (!Object.hasOwn(DRAWINGS, kind)) return undefined
  try {
    return DRAWINGS[kind as PictureKind](decodeURIComponent(name))
  } catch (error) {
    if (error instanceof URIError) return undefined
    throw error
  }
}
