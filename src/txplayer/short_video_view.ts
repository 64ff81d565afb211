import { CacheUserTool } from '@/cache/cache_user_tool'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { whileHere } from '@/platform/navigator'
import { oneAtATime } from '@/platform/one_at_a_time'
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

/** The feed of short videos. Without a user, the login opens in its place. */
export const ShortVideoView = {
  /** Answers the item that was on screen, or a `ContentDelModel` after a delete. */
  async startMyselfCallback(list: DisDataModel[]): Promise<unknown> {
    if (!CacheUserTool.user) return G.launchLogin()
    const videos = await whileHere(oneAtATime(_authorise, () => _authorise(list)))
    return videos && G.pushNamedCallBack('/shortVideo', videos)
  },
}
