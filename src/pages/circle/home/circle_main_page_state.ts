/*
 * Keeps the data of one circle or topic page and carries out its actions: ordering, following,
 * publishing and sharing. The args string settles at construction which of the two it is, and the
 * requests, the favourite type and the publish type follow from that. Header and posts load
 * separately, but a load of posts also asks for the header while there is no circle. After a
 * change of order the list starts again from its first page.
 */
import { FavType } from '@/common/fav_type'
import { SHARE_TEXT } from '@/components/content/content_actions'
import { ContentList } from '@/components/content/content_list'
import { Loader } from '@/components/lists/loader'
import { downloadPageUrl } from '@/components/share/share_link'
import { CircleMainPageDataModel } from '@/models/content/circle_models'
import { PubParamModel } from '@/models/content/publish_models'
import { Platform } from '@/platform/host'
import { Provider } from '@/platform/notifier'
import { UnsureError } from '@/platform/readable_error'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { ToolBarReqService } from '@/service/tool_bar_req_service'
import { G } from '@/utils/g'
import { AndroidTool } from '@/utils/host/android_tool'
import { IOSTool } from '@/utils/host/ios_tool'
import { BasicUmengState } from '@/utils/stats/basic_umeng_state'

const PubType = { post: 4, topic: 5 }
const RELATED_TO_CIRCLE = 20

export class CircleMainPageState extends BasicUmengState<{ args: string }> {
  private readonly _target = this.props.args ?? ''
  /**
   * "#约球#" is a topic, "#约球" a circle's id. Fields are set from top to bottom, so this must stay
   * below _target and above favType.
   */
  readonly isTopic = this._target.startsWith('#') && this._target.endsWith('#')
  readonly favType = this.isTopic ? FavType.topic : FavType.clique
  /**
   * A refusal counts as an answer, an empty model, so the header ends up ready but without a
   * circle. A lost request leaves it failed.
   */
  readonly header = this.part(
    new Loader({
      isPersonal: true,
      tellsOffline: true,
      request: () => this._loadHeader(),
      refused: new CircleMainPageDataModel(),
    }),
  )
  readonly list = this.part(ContentList.of({ request: ({ cursor }) => this.getCircleMain(cursor) }))
  /** 0 the newest first, 1 the hottest. */
  orderType = 0
  /** The page's own reloads start with an empty cursor, a first load and a pull-down with none. */
  private _firstCursor?: string

  getName() {
    return 'CircleMainPageView'
  }

  get circle() {
    return this.header.value?.circle
  }

  /**
   * Loads of further posts pass through here too, so a missing header gets another chance with
   * each of them. The isReloading test avoids a second request beside one that is under way.
   */
  getCircleMain(cursor: string | undefined) {
    // The header has no retry of its own.
    if (!this.circle && !this.header.isReloading) void this.header.reload()
    // A cursor from the list wins; _firstCursor fills in only where the list gives none.
    const page = { minTime: cursor ?? this._firstCursor, getType: this.orderType }
    const service = new ToolBarReqService()
    return this.isTopic
      ? service.getHuaTiMain({ ...page, topicName: this._target })
      : service.getCircleMain({ ...page, communityID: this._target })
  }

  onOrderTap(orderType: number): void {
    // Tapping the order already shown does nothing.
    if (orderType !== this.orderType) void this.reLoadListData({ orderType })
  }

  /**
   * _firstCursor is '' only while reload() is being started. This relies on the list calling its
   * request before reload() returns; a request made later would see undefined again.
   */
  reLoadListData({ orderType = this.orderType } = {}): Promise<void> {
    this.orderType = orderType
    this._firstCursor = ''
    const loaded = this.list.reload()
    this._firstCursor = undefined
    return loaded
  }

  onRefreshTap(): void {
    void this.header.refresh()
    void this.reLoadListData()
  }

  /** Shows the new state at once, and takes it back unless the server agrees. */
  async follow(isFollow: boolean): Promise<boolean> {
    // Holds on to this circle, so the undo below hits the same id even if the header changes in
    // the meantime.
    const { circle } = this
    if (!circle) return false
    const thing = { type: this.favType, id: circle.circleID }
    const relations = Provider.of(Relations)
    relations.change(thing, isFollow)
    const change = isFollow ? 'userFavoriteCreate' : 'userFavoriteDelete'
    let isDone = false
    try {
      isDone = await new RequestTool().user[change](circle.circleID, this.favType)
    } catch (error) {
      // This one error goes on to the caller; other failures become the result false.
      if (error instanceof UnsureError) throw error
    } finally {
      // Stands in finally so that it also runs when the error is thrown on. A failed unfollow sets
      // the relation to false and then back to true.
      if (!isDone) relations.change(thing, !isFollow)
    }
    // A failed follow gives no toast here; the caller learns of it from the returned false.
    if (!isDone && !isFollow) G.toast('取消关注失败')
    return isDone
  }

  publish(): void {
    const { circle } = this
    // Asks for the sign-in first, so a signed-out user is dealt with even while the circle is
    // still missing.
    if (!G.requireSignIn() || !circle) return
    void (Platform.isIOS ? IOSTool : AndroidTool).publish(
      PubParamModel.of({
        pubType: this.isTopic ? PubType.topic : PubType.post,
        relatedType: RELATED_TO_CIRCLE,
        relatedTypeID: circle.circleID,
        relatedName: circle.circleName,
        relatedIcon: circle.circlePic,
      }),
    )
  }

  share(): void {
    // The defaults let the menu open before the circle has loaded, with an empty title and picture
    // and the download page as its link.
    const { h5Url, circleName = '', circlePic = '' } = this.circle ?? {}
    G.showShareMenu({
      url: h5Url || downloadPageUrl(),
      text: SHARE_TEXT,
      title: circleName,
      imageUrl: circlePic,
    })
  }

  private async _loadHeader(): Promise<CircleMainPageDataModel> {
    const { circle } = new RequestTool()
    if (!this.isTopic) return circle.loadCirlcleHome(this._target)
    // The topic request answers the bare circle. Wrapping it gives both kinds the same shape, so
    // the circle getter needn't tell them apart.
    return CircleMainPageDataModel.of({ circle: await circle.getHuatiHomeHead(this._target) })
  }
}
