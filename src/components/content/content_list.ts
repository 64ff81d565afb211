import { DisplayType } from '@/components/display/display_type'
import type { LoadOptions } from '@/components/lists/loader'
import { PagedList, type PagedListOptions, type PageStart } from '@/components/lists/paged_list'
import { WatchHistoryNewsDaoProvider } from '@/dao/watch_history_news_dao_provider'
import type { DisGroupModel, FindPlazaModel } from '@/models/content/feed_models'
import { Provider } from '@/platform/notifier'
import { useViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'

/** The id of the post that the group is the card of. */
export function contentIDOf({ displayType, displayDatas }: DisGroupModel): string | undefined {
  const isCard = displayType !== DisplayType.banner && displayType !== DisplayType.liveRooms
  return isCard ? displayDatas?.[0]?.contentID : undefined
}

/** Sets the read flag of the items that are in the watch history. */
export async function getDisplayModels(groups: DisGroupModel[]): Promise<DisGroupModel[]> {
  const items = groups.flatMap(({ displayDatas = [] }) => displayDatas)
  const ids = items.flatMap(({ contentID }) => contentID || [])
  if (ids.length === 0) return groups
  // A database that won't open must not cost the user the list.
  const viewed = await new WatchHistoryNewsDaoProvider().knownAmong(ids).catch(console.warn)
  for (const item of items) if (viewed?.has(item.contentID)) item.isViewed = true
  return groups
}

/** Tells of the posts that the user deletes or no longer wants to see. Answers the function that ends it. */
export function watchGone(onGone: (contentID: string) => void): () => void {
  const shields = Provider.of(FindShieldModelNoti)
  return shields.addListener(() => {
    if (shields.shieldData?.contentID) onGone(shields.shieldData.contentID)
  })
}

export interface ContentListOptions
  extends LoadOptions,
    Pick<PagedListOptions<DisGroupModel>, 'keepsRows' | 'onLoaded'> {
  /** False where all posts have been read. */
  marksRead?: boolean
  /** A page with its `minTime`, which comes back as `cursor`; or bare groups, for an endpoint that pages by number. */
  request(
    start: PageStart<DisGroupModel>,
  ): Promise<
    (Pick<FindPlazaModel, 'list'> & { minTime?: string; hasMore?: boolean }) | DisGroupModel[] | undefined
  >
}

/** A feed of posts, page by page, in step with what the user does to them. `ContentListView` draws it. */
export class ContentList extends PagedList<DisGroupModel> {
  /** For a state's field: `this.part(ContentList.of({ request }))`. */
  static of(options: ContentListOptions): ContentList {
    return new ContentList(_paged(options))
  }

  initState() {
    this.own(watchGone((contentID) => this.removeContent(contentID)))
    return super.initState()
  }

  removeContent(contentID: string | undefined): void {
    if (contentID) this.remove((group) => contentIDOf(group) === contentID)
  }
}

function _paged({
  request,
  marksRead = true,
  ...options
}: ContentListOptions): PagedListOptions<DisGroupModel> {
  return {
    shows: 'content',
    ...options,
    keyOf: contentIDOf,
    where: (group) => Boolean(group.displayDatas?.length),
    async request(start) {
      const page = await request(start)
      if (!page || Array.isArray(page)) return page && getDisplayModels(page)
      const { list = [], minTime, hasMore } = page
      return { items: marksRead ? await getDisplayModels(list) : list, cursor: minTime, hasMore }
    },
  }
}

export function useContentList(options: ContentListOptions): ContentList {
  return useViewState(ContentList, _paged(options))
}
