/*
 * Adds to the common room page what this one needs: its video, the room's menus, the tabs made
 * from them and the measuring of watch time. `tabs` and `tabIndex` are worked out anew at each
 * reading, so they follow the menus and the match as these arrive. What is stored is just the
 * user's own choice.
 */
import { ExtensionLiRoomMenuType, LiRoomMenuType } from '@/common/match_menus'
import { Loader } from '@/components/lists/loader'
import type { TabBarDataModel } from '@/models/config/tab_models'
import {
  type LiRoomDetailDataModel,
  LiRoomDetailProgramMenuModel,
} from '@/models/live/li_room_detail_data_model'
import { RequestTool } from '@/request/request_tool'
import { WatchTime } from '@/service/watch_time'
import { PlayerFromPageType } from '@/txplayer/ui_state'
import { RoomPageState } from '../room/room_page_state'
import { RoomVideo } from '../room/room_video'

const { chatRoom, anchor, shareRank, program, hotSelling } = LiRoomMenuType

/** The kinds that a room has without a match. */
const OWN_KINDS: (number | undefined)[] = [chatRoom, anchor, shareRank, program, hotSelling]
/** When the server's list can't be had. */
const BASIC_KINDS = [chatRoom, anchor]

export class LiRoomDetailViewState extends RoomPageState {
  /**
   * Must stay above `_watchTime` and `_opensOnAnchor`, whose initial values read it. The callback
   * may name `_watchTime` all the same, because it runs later. Positions are passed on only while
   * there is a match.
   */
  readonly video: RoomVideo = this.part(
    new RoomVideo({
      page: this,
      ui: { fromPageType: PlayerFromPageType.oldLiveRoom, showShareButton: true, showFullFillScreen: true },
      options: { onPlayPosition: () => this.match.detail && this._watchTime.onPlayPosition() },
    }),
  )
  readonly menus = this.part(new Loader({ request: () => this._getMenus() }))
  private readonly _watchTime: WatchTime = this.part(new WatchTime(this.video))
  /**
   * Fixed at the start: a link to the streamer's lists or to a replay wants the streamer's tab
   * first.
   */
  private readonly _opensOnAnchor = this.props.args.anchorTabIndex !== undefined || this.video.isForReplay
  /**
   * Stays undefined until the user chooses, which leaves `tabIndex` free to follow the tabs as
   * they load.
   */
  private _selectedTab?: number

  /** The room's own, then those of its match. */
  get tabs(): { name: string; menu?: LiRoomDetailProgramMenuModel; matchTab?: TabBarDataModel }[] {
    const own = (this.menus.value ?? []).map((menu) => ({ name: this._getTabName(menu), menu }))
    return [...own, ...this.match.tabs.map((matchTab) => ({ name: matchTab.tabName ?? '', matchTab }))]
  }

  get tabIndex(): number {
    const { tabs } = this
    // A list that shrinks keeps the choice in range: index 4 with 3 tabs left gives 2. With no
    // tabs the result is -1, which the view doesn't use because it shows the loading phase then.
    if (this._selectedTab !== undefined) return Math.min(this._selectedTab, tabs.length - 1)
    // The streamer's tab is searched for at every reading. Before the menus arrive the search
    // gives -1, raised to 0; once it stands second, the index becomes 1.
    return this._opensOnAnchor
      ? Math.max(
          0,
          tabs.findIndex(({ menu }) => menu?.menuType === anchor),
        )
      : 0
  }

  getName() {
    return 'LiRoomDetailView'
  }

  /**
   * The video should not go on under a page that covers this one, so the room is suspended after
   * the base class has had its turn.
   */
  didPushNext() {
    super.didPushNext()
    this.suspend()
  }

  protected override adopt(room: LiRoomDetailDataModel): void {
    super.adopt(room)
    this.menus.didReturn()
  }

  /**
   * Closes the input first, as it belongs to the chat and would otherwise stay open over another
   * tab.
   */
  selectTab(index: number): void {
    this.chat.hideInput()
    this.setState(() => (this._selectedTab = index))
  }

  private _getTabName({ menuName, menuType }: LiRoomDetailProgramMenuModel): string {
    return menuName || (ExtensionLiRoomMenuType.name(menuType) ?? '')
  }

  /**
   * Never fails for want of an answer: it falls back on the menus shown before, and on the first
   * load on the basic kinds. Those carry no name, so `_getTabName` takes one from the kind.
   */
  private async _getMenus(): Promise<LiRoomDetailProgramMenuModel[]> {
    const { roomID, programID } = this.props.args
    // A failure becomes undefined and so differs from an empty answer. An empty list is accepted
    // as it is and doesn't bring in the fallbacks.
    const menus = await new RequestTool().find.liveRoomMenus({ roomID, programID }).catch(() => undefined)
    return (
      menus?.filter(({ menuType }) => OWN_KINDS.includes(menuType)) ??
      this.menus.value ??
      BASIC_KINDS.map((menuType) => LiRoomDetailProgramMenuModel.of({ menuType }))
    )
  }
}
