/*
 * Renders the version files that tell clients about an update. publishUpdate stores a version and
 * its change list per world, and versionFile puts them in one of two shapes, depending on the
 * path. Until then the version is 0.0.0 without changes.
 */
import type { Handlers } from '../../core/call.ts'
import type { Resource } from '../../core/http.ts'
import { perWorld, type World } from '../../world/world.ts'

const CHANGES = ['1. 比赛列表打开更快', '2. 聊天室新增表情包', '3. 修复了部分机型横屏播放时的显示问题']

const published = perWorld(() => ({ version: '0.0.0', lines: [] as string[] }))

/** The version file at a path below /storage/. */
export function versionFile(world: World, path: string): Resource | undefined {
  const { version, lines } = published(world)
  // Missing parts count as 0, so 2.4 gives 2 * 10000 + 4 * 100 + 0 = 20400. Codes keep the order
  // of versions as long as minor and patch stay below 100.
  const [major, minor = 0, patch = 0] = version.split('.').map(Number)
  const loadUrl = `https://download.example.org/korvel-${version}.apk`
  const code = major * 10_000 + minor * 100 + patch
  const data = new Map<string, object>([
    ['dnwe/IOS/kvlApp.json', { version, canDo: 1, list: lines }],
    [
      'dnwe/updateKvl.json',
      { Name: version, Code: code, loadUrl, content: lines.join('<br/>'), load360Url: '' },
    ],
  ]).get(path)
  // An unknown path gives undefined.
  return data && { type: 'application/json', content: JSON.stringify({ code: 200, status: 1, data }) }
}

export const controls: Handlers = {
  publishUpdate(call) {
    Object.assign(published(call.world), { version: call.text('version') ?? '2.4', lines: CHANGES })
  },
}
