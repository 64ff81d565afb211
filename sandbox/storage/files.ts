/*
 * Answers paths below /storage/ from three sources in turn: artwork shipped with the app, drawings
 * made on request from the name in the path, and the files of the editing tools. pictureUrl,
 * isDrawn and drawn share the DRAWINGS table and one form of address, so a change to that form has
 * to reach all three.
 */
import { existsSync, readFileSync } from 'node:fs'
import { unescape as unescapeUrl } from 'node:querystring'
import type { Resource } from '../core/http.ts'
import { drawBanner, drawHeaderAdvert, drawPlayerAdvert, drawPoster, drawSideAdvert } from './adverts.ts'
import { drawBadge, drawLogo } from './crests.ts'
import { editingResource } from './editing.ts'
import { drawGoods } from './goods.ts'
import { drawFeedBanner, drawMenuIcon } from './home.ts'
import { drawAvatar, drawCover, drawRoomCover } from './people.ts'
import { drawQrCode } from './qr_code.ts'

/**
 * The keys are also path segments in the addresses, so they must consist of word characters.
 */
const DRAWINGS = {
  team: drawBadge,
  competition: drawLogo,
  avatar: drawAvatar,
  cover: drawCover,
  roomCover: drawRoomCover,
  poster: drawPoster,
  goods: drawGoods,
  qrCode: drawQrCode,
  banner: drawBanner,
  feedBanner: drawFeedBanner,
  menu: drawMenuIcon,
  headerAdvert: drawHeaderAdvert,
  playerAdvert: drawPlayerAdvert,
  sideAdvert: drawSideAdvert,
}
type PictureKind = keyof typeof DRAWINGS

export function pictureUrl(origin: string, kind: PictureKind, name: string): string {
  return `${origin}/storage/${kind}/${encodeURIComponent(name)}.svg`
}

/** Whether `pictureUrl` gives out such an address. */
export function isDrawn(address: unknown): boolean {
  // Without a match kind is undefined, which is no key of the table, so any value can be passed
  // in.
  const [, kind] = /\/storage\/(\w+)\/[^/?]+\.svg/.exec(String(address)) ?? []
  return Object.hasOwn(DRAWINGS, kind)
}

/** The file at a path below /storage/. */
export function storedFile(encodedPath: string): Resource | undefined {
  // Unlike decodeURIComponent, this does not throw on a malformed percent sequence.
  const path = unescapeUrl(encodedPath)
  const content = shipped(path) ?? drawn(path)
  return content === undefined ? editingResource(path) : { type: 'image/svg+xml', content }
}

function shipped(path: string): Buffer | undefined {
  // Folders between guide and the number are dropped: guide/a/3.jpg is served from guide/3.svg.
  const guide = /^guide\/(?:.+\/)?(\d+)\.jpg$/.exec(path)?.[1]
  const sticker = /^stickers\/([\p{L}\w]+)\.png$/u.exec(path)?.[1]
  const emoji = /^emoji\/([\p{L}\w]+)\.png$/u.exec(path)?.[1]
  const asset = (guide && `guide/${guide}`) || (sticker && `gif/${sticker}`) || (emoji && `emoji/${emoji}`)
  if (!asset) return undefined
  const file = new URL(`../../src/assets/${asset}.svg`, import.meta.url)
  // A missing file counts as no match, so storedFile goes on to the next source.
  return existsSync(file) ? readFileSync(file) : undefined
}

function drawn(path: string): string | undefined {
  const [, kind, name] = /^(\w+)\/(.+)\.svg$/.exec(path) ?? []
  return Object.hasOwn(DRAWINGS, kind) ? DRAWINGS[kind as PictureKind](name) : undefined
}
