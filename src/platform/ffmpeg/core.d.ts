/**
 * Types FFmpeg's WebAssembly core: a factory resolves to an instance whose runs return a number,
 * not a promise, and so block their thread, with files passed through `FS`.
 */
declare module '@ffmpeg/core' {
  interface Core {
    exec(...args: string[]): number
    ffprobe(...args: string[]): number
    reset(): void
    setLogger(logger: (line: { message: string }) => void): void
    FS: {
      writeFile(path: string, bytes: Uint8Array): void
      readFile(path: string): Uint8Array<ArrayBuffer>
      unlink(path: string): void
      analyzePath(path: string): { exists: boolean }
      lookupPath(path: string): { node: { usedBytes: number; stream_ops: object } }
    }
  }

  export default function createCore(options: { mainScriptUrlOrBlob: string }): Promise<Core>
}
