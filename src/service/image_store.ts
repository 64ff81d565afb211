// What the picture view needs beyond the browser's own loading and cache.
import { CacheDioTool } from '@/cache/cache_dio_tool'
import { Provider } from '@/platform/notifier'
import { CachedImageEtagChangeNotifier } from '@/provider/cached_image_etag_change_notifier'
import { RequestTool } from '@/request/request_tool'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { EtagReqService } from './etag_req_service'

/** A picture that scrolls past sooner than this costs nothing. */
const SETTLE_MS = 1000
const RECHECK_MS = 60_000
const CHECKED_LIMIT = 1000

const _checkedAt = new Map<string, number>()
let _queue = Promise.resolve()

/** The copy that was kept for when the network fails. */
export function keptCopy(loadUrl: string): Promise<Blob> {
  return CacheDioTool.getFile(loadUrl)
}

/** Reports the fraction that has arrived, when the size is known. */
export async function download(
  url: string,
  onProgress: (fraction: number) => void,
  signal: AbortSignal,
): Promise<Blob> {
  const { ok, status, body, headers } = await fetch(url, { signal })
  if (!ok || !body) throw new Error(`HTTP ${status}`)
  const total = Number(headers.get('content-length'))
  let arrived = 0
  const counter = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, out) {
      arrived += chunk.length
      if (arrived <= total) onProgress(arrived / total)
      out.enqueue(chunk)
    },
  })
  return new Response(body.pipeThrough(counter), { headers }).blob()
}

/** Checks one picture at a time, behind the loading of the screen, and only while its view is there. */
export function checkWhenIdle(url: string, loadUrl: string, signal: AbortSignal): void {
  const isDue = () =>
    !signal.aborted && performance.now() - (_checkedAt.get(loadUrl) ?? Number.NEGATIVE_INFINITY) > RECHECK_MS
  const check = async () => {
    if (!isDue() || NetStateTool.isOffline) return
    if (_checkedAt.size >= CHECKED_LIMIT) _checkedAt.clear()
    _checkedAt.set(loadUrl, performance.now())
    // The picture is on screen already; a check that fails changes nothing.
    await revalidate(url, loadUrl).catch(() => {})
  }
  if (!isDue()) return
  const timer = setTimeout(() => {
    _queue = _queue.then(check)
  }, SETTLE_MS)
  signal.addEventListener('abort', () => clearTimeout(timer))
}

/** Keeps a copy of the picture, and fetches it anew when the server's ETag is no longer the recorded one. */
export async function revalidate(url: string, loadUrl: string): Promise<void> {
  const table = new EtagReqService()
  const stored = await table.getEtagByUrl(url)
  const latest = (await new RequestTool().imageCache.getImgEtagInfo(url))?.get('etag') ?? undefined
  if (stored?.etag && latest && stored.etag !== latest) {
    for (const address of new Set([loadUrl, stored.loadUrl ?? loadUrl])) {
      Provider.of(CachedImageEtagChangeNotifier).replace(address, await CacheDioTool.renewFile(address))
    }
  }
  if (!stored || (latest && latest !== stored.etag)) await table.updateOrInsertEtag(url, latest, loadUrl)
  await CacheDioTool.getFile(loadUrl)
}
