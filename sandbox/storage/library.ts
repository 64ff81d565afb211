// What the stand-in's photo library starts with.
import type { Handlers } from '../core/call.ts'
import type { Resource } from '../core/http.ts'
import { samplePhotos } from './sample_photos.ts'

export const controls: Handlers = {
  librarySamples: () => [
    ...samplePhotos().map(({ name, type, content }) => ({
      id: `/storage/photos/${name}`,
      thumbUrl: `/storage/thumbnails/${name}`,
      kind: 'image',
      name,
      size: content.length,
      mimeType: type,
    })),
  ],
}

export function libraryFile(path: string): Resource | undefined {
  const [, folder, name] = /^(photos|thumbnails)\/(.+)$/.exec(path) ?? []
  const photo = name ? samplePhotos().find((it) => it.name === name) : undefined
  return photo && (folder === 'photos' ? photo : { type: 'image/jpeg', content: photo.thumbnail })
}
