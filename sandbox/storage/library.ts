// What the stand-in's photo library starts with.
import type { Handlers } from '../core/call.ts'
import type { Resource } from '../core/http.ts'
import { CLIPS, LIBRARY_CLIPS, sampleBytes, videoCoverUrl, videoUrl } from '../media/samples.ts'
import { samplePhotos } from './sample_photos.ts'

/**
 * The ids are paths without an origin, in the form that libraryFile answers once /storage/ is
 * taken off.
 */
const photos = () =>
  samplePhotos().map(({ name, type, content }) => ({
    id: `/storage/photos/${name}`,
    thumbUrl: `/storage/thumbnails/${name}`,
    kind: 'image',
    name,
    size: content.length,
    mimeType: type,
  }))

/**
 * Each clip's bytes are loaded just to report the size, so unlike photos this returns a promise.
 */
const videos = () =>
  Promise.all(
    LIBRARY_CLIPS.map(async (clip) => ({
      id: videoUrl('', clip),
      thumbUrl: videoCoverUrl('', clip),
      kind: 'video',
      name: `${clip}.mp4`,
      size: (await sampleBytes(clip)).length,
      mimeType: 'video/mp4',
      duration: CLIPS[clip].seconds * 1000,
      width: CLIPS[clip].width,
      height: CLIPS[clip].height,
    })),
  )

export const controls: Handlers = {
  // Every kind other than "video" gets the photos.
  librarySamples: (call) => (call.text('kind') === 'video' ? videos() : photos()),
}

export function libraryFile(path: string): Resource | undefined {
  const [, folder, name] = /^(photos|thumbnails)\/(.+)$/.exec(path) ?? []
  const photo = name ? samplePhotos().find((it) => it.name === name) : undefined
  // A photo already has the type and content of a resource, so it is returned as it is. Thumbnails
  // are JPEG even when the photo is a GIF.
  return photo && (folder === 'photos' ? photo : { type: 'image/jpeg', content: photo.thumbnail })
}
