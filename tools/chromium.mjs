/*
 * Finds a Chromium or Chrome executable: a non-empty CHROMIUM wins as it is, otherwise the first
 * existing file, by PATH order and then name order.
 */
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const NAMES = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'chrome.exe',
]

/** @returns {string | undefined} */
export function findChromium() {
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((dir) => NAMES.map((name) => join(dir, name)))
  return process.env.CHROMIUM || onPath.find((path) => existsSync(path))
}
