/*
 * Checks, with the real table and services, that a history list gets past a run of shielded posts
 * that fills the newest places.
 */
import { expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ContentList } from '@/components/content/content_list'
import { DBTool } from '@/db/db_tool'
import { ShieldDataModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { DisDataModel } from '@/models/content/dis_data_model'
import { ShieldReqService } from '@/service/shield_req_service'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'

test('ten shielded posts hide neither the older ones nor the end', async () => {
  await DBTool.init()
  CacheUserTool.user = UserDataModel.of({ id: '7' })
  const history = new WatchHistoryReqService()
  const publishDate = '2026-03-01'
  // Saves c1 to c12, so c12 is the latest watched.
  for (let n = 1; n <= 12; n++) {
    await history.saveNewsHistory(DisDataModel.of({ contentID: `c${n}`, pubTime: publishDate }), 1012)
    const shield = ShieldDataModel.of({ targetType: 2, contentID: `c${n}`, publishDate })
    // Shields c3 to c12, the ten latest, and leaves only c1 and c2 to be shown.
    if (n > 2) await new ShieldReqService().saveShieldRecord(shield)
  }
  const request = ({ page }: { page: number }) => history.listWatchHistoryNews(page)
  const list = ContentList.of({ request, worksOffline: true }).mount()
  await vi.waitFor(() => expect(list.phase).toBe('ready'))
  // The first load must reach past the ten to the older two, latest first.
  expect(list.items.map(({ displayDatas: [item] = [] }) => item?.contentID)).toEqual(['c2', 'c1'])
  // A further load must neither repeat these two nor add others.
  await list.loadMore()
  expect(list.items).toHaveLength(2)
})
