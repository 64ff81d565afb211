// FFmpeg has no network here, so the segments of a playlist are fetched for it.

const TIMEOUT_MS = 60_000

export const isPlaylist = (address: string) => /^https?:[^?#]*\.m3u8(?:[?#]|$)/i.test(address)

async function _get(url: string | URL): Promise<Response> {
  const response = await fetch(url, { signal: AbortSignal.timeout(TIMEOUT_MS) })
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return response
}

interface Stretch {
  /** The segments that cover it, joined. */
  content: Blob
  /** Seconds of `content` that lie before it. */
  lead: number
  /** Seconds of the whole playlist. */
  total: number
}

export async function fetchStretch(address: string, start: number, length: number): Promise<Stretch> {
  let response = await _get(address)
  let list = await response.text()
  const variant = /^#EXT-X-STREAM-INF.*\s+(\S+)/m.exec(list)?.[1]
  if (variant) {
    response = await _get(new URL(variant, response.url))
    list = await response.text()
  }
  if (/^#EXT-X-(?:BYTERANGE|KEY:(?!METHOD=NONE))/m.test(list)) throw new Error('Unsupported playlist')

  let total = 0
  const covering = [...list.matchAll(/^#EXTINF:([\d.]+).*\s+(?:#.*\s+)*(\S+)/gm)]
    .map(([, seconds, uri]) => {
      const from = total
      total += Number(seconds)
      return { uri, from, to: total }
    })
    .filter(({ from, to }) => to > start && from < start + length)
  if (!covering.length) throw new Error('The playlist has nothing at that time')

  const header = /^#EXT-X-MAP:.*URI="([^"]+)"/m.exec(list)?.slice(1) ?? []
  const parts: Blob[] = []
  for (const uri of [...header, ...covering.map((segment) => segment.uri)]) {
    parts.push(await (await _get(new URL(uri, response.url))).blob())
  }
  return { content: new Blob(parts), lead: start - covering[0].from, total }
}
