/*
 * Tests a service's media addresses over HTTP: signed replays with byte ranges, password-protected
 * streams, the live playlist and the FLV stream. Each test starts its own service and asks it for
 * addresses through `call`. The live tests pin `Date.now`, because what is streamed depends on the
 * clock, and can so expect exact segment numbers and times.
 */
import { expect, test, vi } from 'vitest'
import { startService } from '../test_client.ts'
import { liveUrl, sampleBytes, videoUrl } from './samples.ts'

const statusOf = async (url: string) => (await fetch(url, { method: 'HEAD' })).status

test('a replay needs its own signature, and is served in ranges', async () => {
  const { origin, call } = await startService()
  const sign = async (videoUrl: string) => (await call<string>('VideoUrl', { videoUrl })).data
  const address = videoUrl(origin, 'short', { shelf: 'replay' })
  const signed = await sign(address)
  expect(await sign(address)).not.toBe(signed)
  const archived = await sign(videoUrl(origin, 'short', { shelf: 'archived' }))
  // In order: the signed address, the same one unsigned, a signature carried over to another
  // video, and an archived replay, which can be signed but isn't found.
  const addresses = [signed, address, signed.replace('short', 'wide'), archived]
  expect(await Promise.all(addresses.map(statusOf))).toEqual([200, 403, 403, 404])

  const file = await sampleBytes('short')
  const read = async (url: string, range: string) => {
    const reply = await fetch(url, { headers: { range: `bytes=${range}` } })
    return [reply.status, Buffer.from(await reply.arrayBuffer()).toString('hex')]
  }
  // The range includes its last byte while `toString` excludes its end, so 4-7 matches 4 to 8.
  expect(await read(signed, '4-7')).toEqual([206, file.toString('hex', 4, 8)])
  expect(await read(signed, '-5')).toEqual([206, file.toString('hex', file.length - 5)])
  // Starts one past the last byte, so nothing can be served.
  expect(await read(signed, `${file.length}-`)).toEqual([416, ''])
  // The 'plain' shelf ignores the range and sends the whole file.
  expect(await read(videoUrl(origin, 'short', { shelf: 'plain' }), '4-7')).toEqual([
    200,
    file.toString('hex'),
  ])
})

test("a protected match's stream asks for the password", async () => {
  const { origin, call, world } = await startService()
  const Liveurl = liveUrl(origin, world.showcase.protected.id)
  expect((await call('LiveSource', { Liveurl })).code).toBe(403)
  expect((await call('LiveSource', { Liveurl, AccessPassword: '1234' })).code).toBe(200)
})

test('the live playlist slides `tsDelay` behind the clock and marks the wrap', async () => {
  const { origin, call } = await startService()
  vi.spyOn(Date, 'now').mockReturnValue(Date.UTC(2030, 0, 1, 0, 0, 30))
  const { data } = await call<string>('LiveSource', { Liveurl: `${liveUrl(origin, 'a_sdp')}?tsDelay=30` })
  const list = await (await fetch(data)).text()
  // The `$` keeps out tags that merely begin with DISCONTINUITY, such as the one for its sequence
  // number.
  expect(list.match(/(?<=live_sd-)\d+|DISCONTINUITY$/gm)?.join()).toBe('27,28,29,DISCONTINUITY,0,1,2')
  expect(await statusOf(new URL('../segment/live_sd-29.ts', data).href)).toBe(200)
})

test('FLV runs on over the wrap with rising times, until it is dropped or ended', async () => {
  const { origin, call, control } = await startService()
  const now = vi.spyOn(Date, 'now').mockReturnValue(Date.UTC(2030, 0, 1, 0, 0, 59))
  const { data } = await call<string>('LiveSource', { Liveurl: liveUrl(origin, 'a_speed') })
  const address = data.replace('.m3u8', '.flv')

  // The expectation is set up before the drop and awaited after it. Awaiting it here would block
  // the test, as the body fails only once the stream is dropped.
  const dropped = expect((await fetch(address)).arrayBuffer()).rejects.toThrow()
  await control('dropStream', { stream: 'a' })
  await dropped

  // `Date.now()` is the mocked clock, so this moves it from 59 to 59.9 seconds past midnight.
  now.mockReturnValue(Date.now() + 900)
  const reply = await fetch(address)
  await control('endStream', { stream: 'a' })
  const flv = Buffer.from(await reply.arrayBuffer())
  const times: number[] = []
  // Skips the 9-byte header and the first 4-byte tag size. A tag then takes 11 bytes of header,
  // its data and 4 bytes of size, hence 15 plus the length read from its header.
  for (let at = 13; at < flv.length; at += 15 + flv.readUIntBE(at + 1, 3)) {
    // Keeps video tags (9) that hold frames (1), leaving out the decoder's configuration.
    if (flv[at] === 9 && flv[at + 12] === 1) times.push(flv.readUIntBE(at + 4, 3))
  }
  expect(times.length).toBeGreaterThan(25)
  // Frames must start at 0 and come every 100 ms, so a jump at the wrap would fail here.
  expect(times).toEqual(times.map((_, n) => n * 100))
  expect(await statusOf(address)).toBe(404)
})
