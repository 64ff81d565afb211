/*
 * Shows the watched news page by page, with rows that can be selected and an edit menu for
 * deleting them. Pages come from WatchHistoryReqService; after a page has loaded, _refreshCounts
 * asks the server for current counts, writes them into the same item objects, redraws and then
 * stores them. Opening a row leads to the content page or, for a short video, to the player, whose
 * result can change the author's follow state on several rows. Items are matched to their groups
 * by object identity, so they must not be replaced by copies on the way.
 */
import { FavType } from '@/common/fav_type'
import { useContentList } from '@/components/content/content_list'
import { FindListItemView } from '@/components/content/find_list_item_view'
import { DisplayType } from '@/components/display/display_type'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { Selection } from '@/components/lists/selection'
import { SelectableRow } from '@/components/lists/selection_view'
import { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import { HistUpdateModel } from '@/models/match/history_match_model'
import { ContentDetailView } from '@/pages/content/content_detail_view'
import { Provider, useListen } from '@/platform/notifier'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { WatchHistoryReqService } from '@/service/watch_history_req_service'
import { ShortVideoView } from '@/txplayer/short_video_view'
import { G } from '@/utils/g'
import { EditMenu } from './edit_menu'
import styles from './watch_history.module.css'

/**
 * Only the first entry of a group counts here; a group with no entries gives undefined, which the
 * callers drop with flatMap.
 */
const _itemOf = ({ displayDatas: [item] = [] }: DisGroupModel): DisDataModel | undefined => item

/** Brings the counts up to date, on the screen and in the table. */
async function _refreshCounts(groups: readonly DisGroupModel[], onDone: () => void): Promise<void> {
  const items = groups.flatMap((group) => _itemOf(group) ?? [])
  const ids = items.flatMap(({ contentID }) => contentID ?? [])
  if (ids.length === 0) return
  // A failed request counts as an empty reply: the map stays empty, no item is touched, and onDone
  // still runs.
  const reply = await new RequestTool().find.contentListByIds(ids).catch(() => undefined)
  const fresh = new Map(
    reply?.list?.flatMap(({ displayDatas = [] }) => displayDatas).map((item) => [item.contentID, item]),
  )
  const updates = items.flatMap((item) => {
    const { commentCount, isLike, likeCount, user } = fresh.get(item.contentID) ?? {}
    // An item that the reply lacks keeps its counts; without this check the assignment below would
    // overwrite them with undefined.
    if (!fresh.has(item.contentID)) return []
    Object.assign(item, { commentCount, isLike, likeCount, user: user ?? item.user })
    const { contentID } = item
    // The stored nickName comes from the reply alone, while the item on the screen falls back to
    // its old user.
    return HistUpdateModel.of({ contentID, commentCount, isLike, likeCount, nickName: user?.nickName })
  })
  onDone()
  await new WatchHistoryReqService().updateNewsById(updates)
}

interface Props {
  selection: Selection
  /** The list starts over when it changes. */
  visits: number
}

export function WatchHistoryNewsView({ selection, visits }: Props) {
  const { isEditing } = useListen(selection)
  const service = new WatchHistoryReqService()
  const list = useContentList({
    request: ({ page }) =>
      service.listWatchHistoryNews(page).catch((error) => {
        // The error is thrown on after the toast, so that the list also learns that the page
        // failed.
        G.toast('加载失败')
        throw error
      }),
    onLoaded: (groups) => void _refreshCounts(groups, () => list.setState()),
    marksRead: false,
    worksOffline: true,
    query: [visits],
  })

  const open = async (item: DisDataModel) => {
    const { pubTime, contentID, user } = item
    // Compares by identity: a copy of an item finds no group, so it has no type and would open as
    // ordinary content.
    const typeOf = (one: DisDataModel) => list.items.find((group) => _itemOf(group) === one)?.displayType
    if (typeOf(item) !== DisplayType.shortVideo) return ContentDetailView.launch(pubTime, contentID, { user })
    const seen = await ShortVideoView.startMyselfCallback([item])
    if (!(seen instanceof DisDataModel) || !seen.user?.id) return seen
    const { is: isFavorite } = Provider.of(Relations).get({ type: FavType.user, id: seen.user.id })
    // The follow state belongs to the author, not to the video: with rows by users 5, 9 and 5, a
    // video by user 5 updates the first and the third. The saves are started without waiting for
    // them.
    for (const one of list.items.flatMap((group) => _itemOf(group) ?? [])) {
      if (one.user?.id !== seen.user.id) continue
      one.user.isFavorite = isFavorite
      void service.saveNewsHistory(one, typeOf(one))
    }
    return seen
  }

  return (
    <>
      <PagedListView
        list={list}
        renderItem={(group) => (
          <SelectableRow
            ring
            selection={selection}
            id={_itemOf(group)?.contentID ?? ''}
            label={_itemOf(group)?.title}
            className={styles.news}
          >
            <FindListItemView group={group} displayType={1} savesHistory={false} open={open} />
          </SelectableRow>
        )}
      />
      {isEditing && list.items.length > 0 && (
        <EditMenu
          selection={selection}
          deleteAll={() => service.delete()}
          deleteChosen={(ids) => service.deleteById(ids)}
          reload={() => list.refresh()}
        />
      )}
    </>
  )
}
