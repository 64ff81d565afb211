/** An error whose message is written for the user: the server's own words, or ours. */
export class ReadableError extends Error {}

/** No answer came to what may have been done all the same. Its message tells the user where to look. */
export class UnsureError extends ReadableError {
  /** If the server gets to it at all, then within so many milliseconds after it went out. */
  arrivesWithin?: number
}

/** What the user reads of an error. The message of any other one is for developers. */
export function errorText(error: unknown, otherwise = '未知错误'): string {
  return error instanceof ReadableError ? error.message : otherwise
}
