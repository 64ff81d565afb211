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
  const guide = /^guide\/(?:.+\/)?(\d+)\.jpg$/.exec(path)?.[1]
  // A sticker's name is letters, digits and percent-encoded Chinese characters.
  const sticker = /^stickers\/((?:\w|%E[4-9](?:%[89AB][\dA-F]){2})+)\.png$/.exec(path)?.[1]
  if (!guide && !sticker) return undefined
  const file = new URL(`../../src/assets/${guide ? `guide/${guide}` : `gif/${sticker}`}.svg`, import.meta.url)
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
