import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const CHROMIUM_NAMES = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
  'chrome.exe',
]

/** @param {string[]} names */
function findOnPath(...names) {
  return (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((dir) => names.map((name) => join(dir, name)))
    .find((path) => existsSync(path))
}

/** @returns {string | undefined} */
export const findChromium = () => process.env.CHROMIUM || findOnPath(...CHROMIUM_NAMES)

/** The driver of WebKitGTK, and the screen that it needs. */
export const hasWebKit = () => !!findOnPath('WebKitWebDriver') && !!findOnPath('Xvfb')
