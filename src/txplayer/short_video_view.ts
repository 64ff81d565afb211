import { CacheUserTool } from '@/cache/cache_user_tool'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

/** Lets a password prompt or an archive notice show over the opener. The feed opens whatever the answers. */
async function _authorise(list: DisDataModel[]): Promise<DisDataModel[]> {
  for (const { mediaList } of list) {
    if (!mediaList?.length) continue
    await new RequestTool().matchDetails
      .matchLiveAuth(mediaList[0].videoUrl, { isLive: false })
      .catch(console.warn)
  }
  return [...list]
}

let _isAuthorising = false

/** The feed of short videos. Without a user, the login opens in its place. */
export const ShortVideoView = {
  /** Answers the item that was on screen, or a `ContentDelModel` after a delete. */
  async startMyselfCallback(list: DisDataModel[]): Promise<unknown> {
    if (!CacheUserTool.user) return G.launchLogin()
    // The second of two quick taps would open a second player.
    if (_isAuthorising) return undefined
    _isAuthorising = true
    const videos = await _authorise(list)
    _isAuthorising = false
    return G.pushNamedCallBack('/shortVideo', videos)
  },

  async goHomeAndStartMyself(list: DisDataModel[]): Promise<void> {
    if (G.requireSignIn()) G.goHomeAndPushNamed('/shortVideo', await _authorise(list))
  },
}
