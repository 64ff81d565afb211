// Installs what a fresh checkout lacks. Plain JavaScript, because it runs before anything is installed.
import { execSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { findChromium, hasWebKit } from './browsers.mjs'

/**
 * Shows the command's output as it runs. A failing command throws, which ends the script.
 */
function run(command) {
  execSync(command, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
}

const installed = statSync('node_modules/.package-lock.json', { throwIfNoEntry: false })
// npm writes this hidden lock file when it installs, so one that is absent or older than
// package-lock.json means the installed packages are out of date.
if (!installed || installed.mtimeMs < statSync('package-lock.json').mtimeMs)
  run('npm ci --no-audit --include=dev')

if (process.argv.includes('--browser')) {
  // Windows has no getuid, so the optional call gives undefined there and nothing is installed.
  const canInstall = process.getuid?.() === 0 && existsSync('/etc/debian_version')
  if (canInstall && !(findChromium() && existsSync('/usr/share/fonts/opentype/noto') && hasWebKit())) {
    const webkit = 'webkit2gtk-driver xvfb gstreamer1.0-libav gstreamer1.0-plugins-bad'
    const chromium = findChromium() ? '' : 'chromium'
    run(`apt-get update -qq && apt-get install -y -qq ${chromium} fonts-noto-cjk ${webkit}`)
  }
  // Looks again, since the installation above may have just added it.
  if (!findChromium()) {
    console.error(
      'The browser tests need Chromium or Chrome: install one on PATH, or set CHROMIUM to its path.',
    )
    process.exit(1)
  }
  if (!hasWebKit()) {
    console.error(
      'The journeys in WebKit need WebKitWebDriver and Xvfb (Linux). Without them they are skipped.',
    )
    // Missing WebKit is only a notice on a developer's machine, but fails a CI run.
    if (process.env.CI) process.exit(1)
  }
}
