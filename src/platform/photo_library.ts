import { SYSTEM_CHANNEL } from './channel_names'
import { HostError, MethodChannel } from './host'

export type MediaKind = 'image' | 'video'

export interface LibraryAlbum {
  id: string
  name: string
  count: number
}

export interface LibraryItem {
  id: string
  name: string
  /** Bytes. */
  size: number
  mimeType?: string
  /** A small picture among the app's files. None when the item's file is missing. */
  thumbPath?: string
  /** Milliseconds. */
  duration?: number
  width?: number
  height?: number
}

const _channel = new MethodChannel(SYSTEM_CHANNEL)

/** The phone's photos and videos, which only the host can reach. */
export const PhotoLibrary = {
  albums: async (kind: MediaKind) => (await _channel.invoke<LibraryAlbum[]>('libraryAlbums', { kind })) ?? [],

  /** Newest first, without the one at `to`. */
  items: async (album: string, kind: MediaKind, from: number, to: number) =>
    (await _channel.invoke<LibraryItem[]>('libraryItems', { album, kind, from, to })) ?? [],

  /** Copies an item into the app's files and answers the path. `id` may be what saving a video answered. */
  async file(id: string): Promise<string> {
    const path = await _channel.invoke<string | undefined>('libraryFile', { id })
    if (!path) throw new HostError('unavailable', `Not in the library: ${id}`)
    return path
  },

  /** iOS. Answers the new item's id. */
  saveVideo: (path: string, name: string) => _channel.tryInvoke<string>('librarySaveVideo', { path, name }),

  /** Whether the app sees only items that the user has chosen for it. */
  canAdd: async () => (await _channel.tryInvoke<boolean>('libraryCanAdd')) === true,
  /** Lets the user choose more of them. */
  add: () => _channel.invoke('libraryAdd'),
}
