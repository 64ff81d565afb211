// FFmpeg and FFprobe on the app's files and on web addresses.
import { files } from '../files'
import type { Json } from '../model'
import { runJob } from './engine'
import { fetchStretch, isPlaylist } from './hls'
import type { Job } from './job'

export interface MediaInformation {
  format: Json
  streams: Json[]
}

const _extension = (path: string) =>
  /\.\w+$/.exec(path.replace(/^(https?:[^?#]*).*/, '$1'))?.[0].toLowerCase() ?? ''
const _isPhoto = (path: string) => /^\.(?:jpe?g|png|webp)$/.test(_extension(path))
const _source = async (path: string) => (/^https?:/i.test(path) ? path : files.read(path))

/** Removes an option from the arguments and answers its value, a time, in seconds. */
function _takeTime(args: string[], option: string): number | undefined {
  const at = args.indexOf(option)
  if (at < 0) return undefined
  const [, time] = args.splice(at, 2)
  return time.split(':').reduce((sum, part) => sum * 60 + Number(part), 0)
}

/** Every file gets a plain name, so that no path needs quoting. */
async function _prepare(command: string[], outputPath: string): Promise<Job> {
  const inputs: Job['inputs'] = {}
  const add = (content: Blob | string, extension: string) => {
    const name = `in${Object.keys(inputs).length}${extension}`
    inputs[name] = content
    return name
  }
  const addFile = async (path: string) => add(await _source(path), _extension(path))

  // The level of logging outlasts a run, and a probe lowers it.
  const args = ['-hide_banner', '-v', 'info']
  for (let at = 0; at < command.length; at++) {
    const arg = command[at]
    if (arg === '-vf') {
      const graph = command[++at]
      const path = /(?<=psfile='|movie=)[^'[]+/.exec(graph)?.[0]
      args.push(arg, path ? graph.replace(path, await addFile(path)) : graph)
    } else if (arg === '-i') {
      const path = command[++at]
      if (path.startsWith('concat:')) {
        const parts = await Promise.all(
          path
            .slice('concat:'.length)
            .split('|')
            .map((part) => files.read(part)),
        )
        args.push(arg, add(new Blob(parts), _extension(path)))
      } else if (isPlaylist(path)) {
        const [start = 0, length] = [_takeTime(args, '-ss'), _takeTime(args, '-t')]
        const { content, lead } = await fetchStretch(path, start, length ?? Infinity)
        // Seeking in a transport stream misses the key frame, so the lead is decoded and dropped.
        args.push(arg, add(content, ''), '-ss', lead.toFixed(3), ...(length ? ['-t', String(length)] : []))
      } else if (_isPhoto(path)) {
        // The callers turn photos themselves. A download's extension may lie, so the content decides.
        args.push('-noautorotate', arg, add(await _source(path), ''))
      } else args.push(arg, await addFile(path))
    } else args.push(arg)
  }
  const output = `out${_extension(outputPath)}`
  // The optimal Huffman tables crash this build on some frames.
  if (/\.jpe?g$/.test(output)) args.push('-huffman', '0')
  return { program: 'ffmpeg', args: [...args, output], inputs, output }
}

/**
 * Answers the return code. The last argument is the output, which is written only on success, and
 * replaced only with "-y". Fails when an input is missing, storage is full or FFmpeg crashes.
 */
export async function runFFmpeg(args: string[], onLog?: (line: string) => void): Promise<number> {
  const outputPath = args[args.length - 1]
  if (!args.includes('-y') && (await files.exists(outputPath))) return 1
  const { code, output } = await runJob(await _prepare(args.slice(0, -1), outputPath), onLog)
  if (code !== 0 || !output) return code || 1
  await files.write(outputPath, output)
  return 0
}

/** Answers nothing for what isn't media. Fails as `runFFmpeg` does. */
export async function runFFprobe(path: string): Promise<MediaInformation | undefined> {
  const stretch = isPlaylist(path) ? await fetchStretch(path, 0, 1) : undefined
  const { output } = await runJob({
    program: 'ffprobe',
    args: '-v error -print_format json -show_format -show_streams in -o out'.split(' '),
    inputs: { in: stretch?.content ?? (await _source(path)) },
    output: 'out',
  })
  const { format, streams = [] } = JSON.parse((await output?.text()) ?? '{}')
  if (!format) return undefined
  const whole = stretch && { duration: String(stretch.total), size: undefined }
  return { format: { ...format, ...whole, filename: path }, streams }
}
