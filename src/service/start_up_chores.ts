// What a start sets going without waiting for it. It loads behind the first screen, and nothing here fails.
import { ImageGifCached } from '@/cache/image_gif_cached'
import { ResourceTool } from '@/utils/chat/resource_tool'
import { DownloadToolBusiness } from '@/utils/files/download_tool_business'
import { FileTool } from '@/utils/files/file_tool'
import { G } from '@/utils/g'
import { watchPermission } from '@/utils/host/local_noti/reminders'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { Imgfilter } from '@/utils/media/img_filter'
import { VideoTool } from '@/utils/media/video_tool'
import { ConstCityListJson } from './const_city_list_json'
import { watchRelease } from './new_release'
import { watchOrders } from './open_orders'
import { keepSocketAlive } from './socket_upkeep'

export async function runStartChores(): Promise<void> {
  watchRelease()
  keepSocketAlive()
  watchOrders()
  watchPermission()
  await Promise.allSettled([
    G.homeRecommendCacheJsonData(),
    Imgfilter.clear(),
    VideoTool.clear(),
    FileTool.checkCacheUse(),
    ResourceTool.loadGifRes(),
  ])
}

/** Behind the launch screen only: a screen that the host opens alone does without. */
export async function runLaunchChores(): Promise<void> {
  void DownloadToolBusiness.syncDownloadDB()
  void DownloadToolBusiness.syncDownloadUnComplete()
  ImageGifCached.init()
  if (!NetStateTool.isOffline) await ConstCityListJson.initCityData().catch(console.warn)
}
