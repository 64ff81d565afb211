/*
 * Sets up the paged list behind the anchor pages, which differ in the request they pass and in
 * whether the list is the user's own.
 */
import { usePagedList } from '@/components/lists/paged_list'
import { DisDataModel } from '@/models/content/dis_data_model'
import { useProvider } from '@/platform/notifier'
import { UserModelNoti } from '@/provider/user_model_noti'
import type { Reply } from '@/request/reply'
import { G } from '@/utils/g'
import { keyInSport } from './list_keys'

/** What the two pages of anchors share. */
export function useAnchorList(request: (page: number) => Promise<Reply>, { isOwn = false } = {}) {
  // The user's own entry has no button.
  useProvider(UserModelNoti)
  return usePagedList<DisDataModel>({
    // The caller's request answers with a raw reply, and the rows are read from it here.
    request: async ({ page }) => (await request(page)).rows(DisDataModel),
    // Sport and user together identify a row.
    keyOf: ({ sportType, user }) => keyInSport(sportType, user?.id),
    keepsRows: true,
    isOwn,
  })
}

export const popularityText = ({ hotCount }: DisDataModel) => `人气：${G.formatHotCount(hotCount)}`
