import { files } from '@/platform/files'
import { FileTool } from '@/utils/files/file_tool'
import { FFmpegTool } from '@/utils/media/ffmpeg_tool'

/** A browser records a stream, which tells no length and can't be cut until it is packed anew. */
export async function saveRecording(recording: Blob): Promise<string> {
  const suffix = recording.type.includes('mp4') ? '.mp4' : '.webm'
  const [raw, path] = [1, 2].map(() => FileTool.videoCachePath + FileTool.getFileName(suffix))
  await files.write(raw, recording)
  try {
    const copying = ['-i', raw, '-c', 'copy', '-strict', '-2', path]
    const { returnCode } = await FFmpegTool.executeWithArguments(copying)
    if (returnCode !== 0) throw new Error('The recording is unreadable')
    return path
  } finally {
    await FileTool.deleteFileSafe(raw)
  }
}
