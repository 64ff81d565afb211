/*
 * Runs one ffmpeg or ffprobe job for each message and posts its log lines, then either the outcome
 * or the text of what went wrong. Inputs become files in the core's own file system: small ones
 * are copied in, larger ones are fetched block by block while the program runs. The jobs share one
 * core, loaded once. After waiting for it a job runs to its end without yielding, so two jobs
 * never mix their files.
 */
import createCore from '@ffmpeg/core'
import wasmUrl from '@ffmpeg/core/wasm?url'
import type { Job, Outcome, WorkerMessage } from './job'

declare const FileReaderSync: new () => { readAsArrayBuffer(blob: Blob): ArrayBuffer }

interface Source {
  size: number
  read(start: number, end: number): ArrayBuffer
}

const BLOCK = 256 * 1024
const KEPT_BLOCKS = 8
const TIMEOUT_MS = 60_000

const _post = (message: WorkerMessage) => postMessage(message)

function _blobSource(blob: Blob): Source {
  return {
    size: blob.size,
    read: (start, end) => new FileReaderSync().readAsArrayBuffer(blob.slice(start, end)),
  }
}

/** FFmpeg reads without yielding, so the request has to block. */
function _request(method: string, url: string, range?: string): XMLHttpRequest {
  const request = new XMLHttpRequest()
  request.open(method, url, false)
  request.responseType = 'arraybuffer'
  request.timeout = TIMEOUT_MS
  if (range) request.setRequestHeader('range', `bytes=${range}`)
  request.send()
  if (request.status !== 200 && request.status !== 206) throw new Error(`HTTP ${request.status}`)
  return request
}

function _webSource(url: string): Source {
  // One byte is enough to learn whether the server keeps to ranges. A 200 means that it sent the
  // whole file instead, which then serves as a Blob.
  const first = _request('GET', url, '0-0')
  if (first.status === 200) return _blobSource(new Blob([first.response]))
  // Another origin need not let "content-range" be read.
  const size = Number(_request('HEAD', url).getResponseHeader('content-length'))
  // `end` is exclusive, as in `slice`, but a range header names its last byte: 0 to 262144 becomes
  // `bytes=0-262143`.
  return { size, read: (start, end) => _request('GET', url, `${start}-${end - 1}`).response }
}

const _loading = createCore({
  // The core takes the address of its code only in this form.
  mainScriptUrlOrBlob: `#${btoa(JSON.stringify({ wasmURL: wasmUrl }))}`,
})

/** A file whose content is fetched as FFmpeg asks for it, so that a long video never lies in memory. */
function _mount({ FS }: Awaited<typeof _loading>, name: string, source: Source): void {
  // FFmpeg maps a curve file into memory, which takes a real one.
  if (source.size <= BLOCK) {
    FS.writeFile(name, new Uint8Array(source.read(0, source.size)))
    return
  }
  const blocks = new Map<number, Uint8Array>()
  FS.writeFile(name, new Uint8Array())
  const { node } = FS.lookupPath(name)
  node.usedBytes = source.size
  // Copied, because the file system shares one such object among its files.
  node.stream_ops = {
    ...node.stream_ops,
    read(_: unknown, buffer: Int8Array, offset: number, length: number, position: number) {
      const end = Math.min(position + length, source.size)
      for (let at = position; at < end; ) {
        // A read may cross blocks: 100 bytes at 262100 take 44 from the block at 0, then 56 from
        // the block at 262144.
        const start = at - (at % BLOCK)
        const block =
          blocks.get(start) ?? new Uint8Array(source.read(start, Math.min(start + BLOCK, source.size)))
        blocks.set(start, block)
        // Setting a known key doesn't move it in a Map, so the block that was loaded first goes,
        // however recently it was used.
        if (blocks.size > KEPT_BLOCKS) blocks.delete([...blocks.keys()][0])
        const part = block.subarray(at - start, end - start)
        // An empty part would leave `at` where it is, and the loop would never end.
        if (!part.length) throw new Error('The file is shorter than it said')
        buffer.set(part, offset + at - position)
        at += part.length
      }
      return Math.max(0, end - position)
    },
  }
}

async function _run({ program, args, inputs, output }: Job): Promise<Outcome> {
  const core = await _loading
  core.setLogger(({ message }) => _post({ log: message }))
  for (const [name, input] of Object.entries(inputs)) {
    _mount(core, name, typeof input === 'string' ? _webSource(input) : _blobSource(input))
  }
  const code = program === 'ffmpeg' ? core.exec(...args) : core.ffprobe(...args)
  core.reset()
  const isWritten = core.FS.analyzePath(output).exists
  const content = isWritten ? new Blob([core.FS.readFile(output)]) : undefined
  // The core outlives the job, so its files would otherwise stay in memory and be found by the
  // next one.
  for (const name of [...Object.keys(inputs), ...(isWritten ? [output] : [])]) core.FS.unlink(name)
  return { code, output: content?.size ? content : undefined }
}

addEventListener('message', ({ data }: MessageEvent<Job>) => {
  _run(data).then(
    (done) => _post({ done }),
    (error) => _post({ crash: String(error?.message ?? error) }),
  )
})
