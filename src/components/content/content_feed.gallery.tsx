/*
 * Runs the cards on a feed that is requested from the service, so that closing, deleting and
 * opening can be tried out. The state loads the groups, listens for shielded items and redraws
 * after each change. Both a shielded and a deleted item end in `_drop`, which takes its group off
 * the page.
 */
import { Action } from '@/gallery/sample'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import { Provider } from '@/platform/notifier'
import { useViewState, ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'
import { ContentItemType, CusGraphColumnItem } from './cus_graph_column_item'
import { CusGraphRowItem } from './cus_graph_row_item'
import { CusHlightVideoItem } from './cus_hlight_video_item'

class _FeedState extends ViewState {
  groups: DisGroupModel[] = []
  opened = 0

  /**
   * The close button on a card shields the item, and this listener is how the page learns of it.
   * It is registered before the first load.
   */
  initState() {
    const shields = Provider.of(FindShieldModelNoti)
    this.own(shields.addListener(() => this._drop(shields.shieldData)))
    return this.load()
  }

  async load() {
    const page = await this.latest(new RequestTool().find.getFindPlaza(undefined))
    this.groups = page.list ?? []
    this.setState()
  }

  /**
   * The flag is set on the model itself, which the page can't notice, so `setState` has to follow.
   */
  open(data: DisDataModel) {
    data.isViewed = true
    this.opened++
    this.setState()
  }

  /**
   * A refusal is shown as a toast and leaves the card in place.
   */
  async delete(data: DisDataModel) {
    const reply = await new RequestTool().minePublish.deleteMinePublishItem(data.contentId, data.pubTime)
    if (reply.okOrToast()) this._drop(data)
  }

  /**
   * Compares by identity with the first item of each group, so it needs the very object from the
   * list and not a copy with the same id. The group goes as a whole.
   */
  private _drop(data?: DisDataModel) {
    this.groups = this.groups.filter((group) => group.displayDatas?.[0] !== data)
    this.setState()
  }
}

/** The cards over the local service's feed, where their buttons have effects that can be read back. */
export default function ContentFeedGallery() {
  const state = useViewState(_FeedState, {})
  // Kinds 1011 and 1014 have cards of their own. Any other kind, a missing one included, gets the
  // column card, as a short video for 1022 and as pictures otherwise.
  const card = (data: DisDataModel, kind?: number) => {
    if (kind === 1011) return <CusGraphRowItem data={data} displayType={0} />
    if (kind === 1014) return <CusHlightVideoItem data={data} displayType={0} />
    return (
      <CusGraphColumnItem
        itemType={kind === 1022 ? ContentItemType.shortVideo : ContentItemType.pictures}
        data={data}
        displayType={0}
        shareMenuDeleteTap={(item) => void state.delete(item)}
      />
    )
  }
  // A click that bubbles up from a card counts as opening it, so the counter reveals whether a
  // button inside kept its tap to itself.
  return (
    <>
      <Action title="sign in" run={() => void G.launchLogin().then(() => state.load())} />
      <p style={{ padding: 12 }}>cards opened: {state.opened}</p>
      {state.groups.flatMap(({ displayType, displayDatas = [] }) =>
        displayDatas.map((data) => (
          // biome-ignore lint/a11y: it stands in for a feed's own tap
          <div
            key={data.contentId}
            style={{ padding: '0 calc(25 * var(--u))' }}
            onClick={() => state.open(data)}
          >
            {card(data, displayType)}
          </div>
        )),
      )}
    </>
  )
}
