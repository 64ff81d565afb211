// The phone's photo library: what has been saved or added here, then the local service's samples.
import { files } from '../files'
import { encodeImage, videoFrame } from '../images'
import type { LibraryItem, MediaKind } from '../photo_library'
import type { Methods } from './methods'

interface Entry extends Omit<LibraryItem, 'thumbPath'> {
  kind: MediaKind
  /** Of a sample, whose id is its address. Every id ends in the item's name. */
  thumbUrl?: string
}

/** Outside the app's folders, so that clearing its cache leaves the library alone. */
const OWN = '/stand_in/library/'
/**
 * One JSON record for each item added here, named by its key. Listings are built from these, not
 * from the stored files.
 */
const RECORDS = '/stand_in/records/'
const THUMB_SIDE = 200

/**
 * Each item gets a folder of its own: '/stand_in/library/17_ab/x.png' becomes
 * '_stand_in_library_17_ab_x_png'. Being under the temporary folder, a thumbnail may vanish, and
 * `_item` then makes it again.
 */
const _thumbPath = (id: string) =>
  `${files.temporaryDir}/resouceImageCache/library/${id.replace(/\W/g, '_')}/.thumb.jpg`

async function _fetch(url: string, init?: RequestInit): Promise<Response> {
  const response = await fetch(url, init)
  // `fetch` resolves on an HTTP error too; throwing lets callers treat it like a failed
  // connection.
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return response
}

const _samples: Partial<Record<MediaKind, Entry[]>> = {}

async function _ofKind(kind: MediaKind): Promise<Entry[]> {
  // Keys begin with the time, so a listing in name order is turned to newest first.
  const records = (await files.list(RECORDS)).reverse()
  const own = await Promise.all(
    records.map(async ({ path }) => JSON.parse(await (await files.read(path)).text())),
  )
  // Samples are asked for once per kind. A failure stores undefined, so the next call tries again,
  // while an empty list is kept.
  _samples[kind] ??= await _fetch('/sandbox/librarySamples', {
    method: 'POST',
    body: JSON.stringify({ kind }),
  })
    .then(async (response) => (await response.json()).data ?? undefined)
    .catch(() => undefined)
  return [...own.filter((entry) => entry.kind === kind), ...(_samples[kind] ?? [])]
}

/** The picture, or the video at its first second. */
async function _look(data: Blob, kind: MediaKind): Promise<{ image: ImageBitmap; duration?: number }> {
  if (kind === 'video') return videoFrame(data, 1)
  // Through an element, which also reads SVG.
  const src = URL.createObjectURL(data)
  // The URL must stay valid until the picture is decoded, and is released even if that fails.
  try {
    const picture = Object.assign(new Image(), { src })
    await picture.decode()
    return { image: await createImageBitmap(picture) }
  } finally {
    URL.revokeObjectURL(src)
  }
}

async function _thumbnail(image: ImageBitmap): Promise<Blob> {
  // Brings the shorter side to 200 and never enlarges: 4000 by 3000 is scaled by 1/15 to about 267
  // by 200, while 150 by 100 stays as it is.
  const scale = Math.min(1, THUMB_SIDE / Math.min(image.width, image.height))
  // Closes the caller's bitmap, also when encoding fails.
  return encodeImage(image, 'image/jpeg', scale).finally(() => image.close())
}

async function _item({ kind, thumbUrl, ...item }: Entry): Promise<LibraryItem> {
  const thumbPath = _thumbPath(item.id)
  if (await files.exists(thumbPath)) return { ...item, thumbPath }
  // An item whose thumbnail fails is returned without one, so that it doesn't fail the whole page
  // of `libraryItems`.
  try {
    const thumbnail = thumbUrl
      ? await (await _fetch(thumbUrl)).blob()
      : await _thumbnail((await _look(await _original(item.id), kind)).image)
    await files.write(thumbPath, thumbnail)
    return { ...item, thumbPath }
  } catch {
    return item
  }
}

/**
 * Ids under `OWN` are paths in the app's files; others are addresses to fetch.
 */
const _original = async (id: string) => (id.startsWith(OWN) ? files.read(id) : (await _fetch(id)).blob())

/**
 * The random part keeps apart items saved in the same millisecond.
 */
const _newKey = () => `${Date.now()}_${Math.random().toString(36).slice(2, 8)}`

/** Answers the new item's id. */
export async function addToLibrary(data: Blob, name: string): Promise<string> {
  // The name decides when the data carries no video type, as with a Blob made from bare bytes.
  const isVideo = data.type.startsWith('video/') || /\.(mp4|m4v|mov|webm|flv)$/i.test(name)
  const kind = isVideo ? 'video' : 'image'
  const key = _newKey()
  const id = `${OWN}${key}/${name}`
  // Data that cannot be decoded is still saved, only without its measures.
  const { image, duration } = (await _look(data, kind).catch(() => undefined)) ?? {}
  const { width, height } = image ?? {}
  image?.close()
  const entry: Entry = { id, kind, name, size: data.size, mimeType: data.type, duration, width, height }
  // The data goes before the record, so that a failed write leaves no listed item without its
  // file.
  await files.write(id, data)
  await files.write(RECORDS + key, JSON.stringify(entry))
  return id
}

/** `name` takes the place of the file's own, and keeps its extension. */
export async function saveToLibrary(path: string, name?: string): Promise<string> {
  const own = path.slice(path.lastIndexOf('/') + 1)
  // With the path '/a/b.mp4', the name 'trip' gives 'trip.mp4', and no name gives 'b.mp4'.
  return addToLibrary(await files.read(path), name ? name + (/\.\w+$/.exec(own) ?? '') : own)
}

function _chooseFiles(): Promise<File[]> {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', multiple: true, accept: 'image/*,video/*' })
  return new Promise((resolve) => {
    // Cancelling also resolves, with an empty list if nothing was chosen, so the caller doesn't
    // wait forever.
    input.onchange = input.oncancel = () => resolve([...(input.files ?? [])])
    input.click()
  })
}

export const libraryMethods: Methods = {
  libraryAlbums: async ({ kind }: { kind: MediaKind }) => [
    { id: 'all', name: '最近项目', count: (await _ofKind(kind)).length },
  ],
  // `from` is included and `to` is not. Only this slice has its thumbnails made.
  libraryItems: async ({ kind, from, to }: { kind: MediaKind; from: number; to: number }) =>
    Promise.all((await _ofKind(kind)).slice(from, to).map(_item)),
  async libraryFile({ id }: { id: string }) {
    // Whoever asked for a copy deletes it, and may not be the only one.
    const path = `${files.temporaryDir}/videoCache/${_newKey()}/${id.slice(id.lastIndexOf('/') + 1)}`
    await files.write(path, await _original(id))
    return path
  },
  librarySaveVideo: ({ path, name }: { path: string; name: string }) => saveToLibrary(path, name),
  libraryCanAdd: () => true,
  async libraryAdd() {
    // One after another in the chosen order; a failure stops the rest but keeps those already
    // added.
    for (const file of await _chooseFiles()) await addToLibrary(file, file.name)
  },
}
