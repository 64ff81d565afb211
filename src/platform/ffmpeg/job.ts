/** One run, as the worker gets it. Its arguments name only the files given here. */
export interface Job {
  program: 'ffmpeg' | 'ffprobe'
  args: string[]
  /** A text is a web address, which is read in ranges. */
  inputs: Record<string, Blob | string>
  output: string
}

export interface Outcome {
  code: number
  output?: Blob
}

export type WorkerMessage = { log: string } | { done: Outcome } | { crash: string }
