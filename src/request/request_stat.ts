import { CacheUserTool } from '@/cache/cache_user_tool'
import { Platform } from '@/platform/host'
import { G } from '@/utils/g'
import { RequestGroup } from './request_group'

export class RequestStat extends RequestGroup {
  async addPageVisitRecord(pageName?: string): Promise<void> {
    await this.tryPost('AddPageVisitRecord', {
      DeviceID: await G.getUniqueId(),
      BootID: G.bootID,
      BootDeep: G.bootDeep,
      UserID: CacheUserTool.user?.id ?? null,
      source: Platform.isIOS ? 2 : 1,
      URI: pageName ?? null,
      ElapsedMilliseconds: Date.now() - G.pageVisitTime,
    })
  }
}
