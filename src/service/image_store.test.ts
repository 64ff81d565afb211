/*
 * Runs the picture store against a stubbed fetch, checking when a kept picture gives way to a new
 * one and when a download reports progress. The steps of the first test share one address, its
 * recorded ETag and its kept copy, so their order matters.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { Provider } from '@/platform/notifier'
import { CachedImageEtagChangeNotifier } from '@/provider/cached_image_etag_change_notifier'
import { EtagReqService } from './etag_req_service'
import { download, keptCopy, revalidate } from './image_store'

/**
 * Takes a function, not a finished Response, because a body can be read once and a single check
 * may fetch several times.
 */
function serve(answer: () => Response) {
  vi.stubGlobal('fetch', async () => answer())
  onTestFinished(() => void vi.unstubAllGlobals())
}

test('a picture is fetched anew only when its ETag has changed, and a failed check changes nothing', async () => {
  const [url, loadUrl] = ['https://pictures.test/a.png', 'https://pictures.test/a.png?small']
  const { replacements } = Provider.of(CachedImageEtagChangeNotifier)
  const check = async (body: string, init: ResponseInit) => {
    serve(() => new Response(body, init))
    await revalidate(url, loadUrl).catch(() => {})
    const row = await new EtagReqService().getEtagByUrl(url)
    return [row?.etag, await (await keptCopy(loadUrl)).text(), replacements.has(loadUrl)]
  }

  expect(await check('old', {})).toEqual([undefined, 'old', false])
  // With no earlier ETag to compare, 'E' is recorded but nothing is renewed.
  expect(await check('old', { headers: { etag: 'E' } })).toEqual(['E', 'old', false])
  expect(await check('new', { headers: { etag: 'F' }, status: 500 })).toEqual(['E', 'old', false])
  expect(await check('new', {})).toEqual(['E', 'old', false])
  expect(await check('new', { headers: { etag: 'F' } })).toEqual(['F', 'new', true])
})

test('a download tells its progress only when its size is known', async () => {
  const progressWith = async (headers: HeadersInit) => {
    serve(() => new Response(new Blob(['abc']), { headers }))
    const fractions: number[] = []
    await download('https://pictures.test/b.png', (it) => fractions.push(it), new AbortController().signal)
    return fractions
  }
  // Three bytes of twelve have arrived: 3 / 12 = 0.25.
  expect(await progressWith({ 'content-length': '12' })).toEqual([0.25])
  // A missing header becomes a total of 0, and 3 <= 0 is false, so nothing is reported.
  expect(await progressWith({})).toEqual([])
})
