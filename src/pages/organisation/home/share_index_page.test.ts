/*
 * Checks the text and the link of a shared organisation. The share menu is replaced by a spy, so
 * the tests read what would have been handed to it without opening anything.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { G } from '@/utils/g'
import { getShareContent, shareIndexPage } from './share_index_page'

const SLOGAN = '精彩的比赛角逐，赛程、榜单、资讯尽在Korvel！'

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

// The second row covers two cases at once: an empty count drops its part, and a name outside the
// counted three is ignored. In the third row no counted figure is left, so the introduction is
// used.
test.each([
  [{ 总球员: '450', 总赛事: '12', 总球队: '30' }, `12个赛事，30个球队，450个球员。${SLOGAN}`],
  [{ 总球队: '8', 总赛事: '', 粉丝: '3' }, `8个球队，${SLOGAN}`],
  [{ 粉丝: '3' }, '城市联赛'],
])('the figures %o make the text of a share', (figures, text) => {
  const stats = Object.entries(figures).map(([name, value]) => ({ name, value }))
  expect(getShareContent(OrganiDetailModel.fromJson({ stats, introduction: '城市联赛' }))).toBe(text)
})

test("a shared link names the organisation and never carries the user's token", () => {
  CacheUserTool.user = UserDataModel.of({ id: '1', accessToken: 'secret' })
  const share = vi.spyOn(G, 'showShareMenu').mockResolvedValue(undefined)
  shareIndexPage(OrganiDetailModel.of({ name: '系列赛', organizationType: 12 }), 7)
  const { url, imageUrl } = share.mock.lastCall?.[0] ?? {}
  // The closing $ requires the two parameters to be the last thing in the link.
  expect(url).toMatch(/#\/pagesOrg\/Details\/index\?.*&organizationID=7&organizationType=12$/)
  expect(url).not.toContain('secret')
  expect(imageUrl).toMatch(/Korvel\.svg$/)
})
