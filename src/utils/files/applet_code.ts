import { CacheUserTool } from '@/cache/cache_user_tool'
import { files } from '@/platform/files'
import { pictureOf } from '@/platform/images'
import { RequestURLCached } from '@/request/request_url_cached'
import { FileTool } from './file_tool'

const DOWNLOAD_MS = 15_000
const COMPETITION = 1
const COMPETITION_PAGE = 'pagesComp/CompetitionDetails/index'

/** By name, since these numbers are easily swapped. */
export interface AppletCodeKey {
  id: number | undefined
  sportType: number | undefined
  type: number
}

/** The address of a code that opens a page of the mini program, and tells it who shared. */
export function appletCodeUrl({ width, scene, page }: { width: number; scene: string; page?: string }) {
  const { user } = CacheUserTool
  const query = encodeURIComponent(user ? `${scene}&shareid=${user.id}` : scene)
  const address = `${RequestURLCached.apiConfig.baseUrl}MiniProgramCode?width=${width}&scene=${query}`
  return page ? `${address}&page=${page}` : address
}

/** Answers the file's path, or an empty text after any failure. */
export async function download({ id, sportType, type }: AppletCodeKey): Promise<string> {
  if (id === undefined) return ''
  const isCompetition = type === COMPETITION
  const url = isCompetition
    ? appletCodeUrl({
        width: 280,
        scene: `competitionID=${id}&sportType=${sportType}`,
        page: COMPETITION_PAGE,
      })
    : appletCodeUrl({ width: 280, scene: `matchid=${id}&sporttype=${sportType}` })
  // The code names its sharer, so every user has their own.
  const name = [isCompetition ? 'competition' : 'match', id, sportType, CacheUserTool.user?.id ?? ''].join(
    '_',
  )
  const path = `${FileTool.appletCodeCachePath}match/applet_${name}.png`
  try {
    if (await files.exists(path)) return path
    const response = await fetch(url, { signal: AbortSignal.timeout(DOWNLOAD_MS) })
    if (response.status !== 200) return ''
    await files.write(path, await pictureOf(response))
    return path
  } catch (error) {
    console.warn('No mini-program code', error)
    return ''
  }
}
