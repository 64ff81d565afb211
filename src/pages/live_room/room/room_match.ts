/*
 * Loads the match of a live room and keeps it current while the room is open. `load` fetches the
 * match, completes it with the user's own data, joins its push groups and hands the result to the
 * player. The page calls it for a new room, a refresh or a next round, and MatchUpkeep comes back
 * through `_catchUp`. A failed load leaves the last good `detail` in place.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { LiRoomMenuType } from '@/common/match_menus'
import { WebSocketAction } from '@/common/web_socket_action'
import type { TabBarDataModel } from '@/models/config/tab_models'
import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { ViewState } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { catchUp } from '@/service/match_details/catch_up'
import { subscribeToMatch } from '@/service/match_details/match_subscription'
import { MatchUpkeep } from '@/service/match_details/match_upkeep'
import { MatchTabType } from '@/service/match_details/tab_type'
import { getTabBarModel } from '@/service/match_details/tabs'
import { ScorePushReqService } from '@/service/score_push_req_service'
import type { RoomPageState } from './room_page_state'

const PLAYER_ADVERTS = 2

/** The match's tabs that a room shows too. */
const MENU_TYPES = new Map<number | undefined, LiRoomMenuType>([
  [MatchTabType.dynamic, LiRoomMenuType.matchResult],
  [MatchTabType.squad, LiRoomMenuType.matchSquad],
  [MatchTabType.content, LiRoomMenuType.matchDynamic],
  [MatchTabType.textLive, LiRoomMenuType.matchLive],
  [MatchTabType.info, LiRoomMenuType.matchInfo],
  [MatchTabType.data, LiRoomMenuType.matchData],
  [MatchTabType.popularity, LiRoomMenuType.matchRank],
])

/** The match that a room is bound to, with its tabs and its push groups. */
export class RoomMatch extends ViewState<RoomPageState> {
  detail?: MatDetailModel
  tabs: TabBarDataModel[] = []
  /** The room has a match, but the last request for it failed. */
  hasFailed = false
  private readonly _upkeep: MatchUpkeep = this.part(
    new MatchUpkeep({ match: () => this.detail, catchUp: () => this._catchUp().catch(console.warn) }),
  )
  private _unsubscribe?: () => void
  private _leaveRounds?: () => void
  private readonly _request = new RequestTool()

  /**
   * Sport type 0 is a real one, as football has it, so it is compared with undefined and not
   * tested for truth.
   */
  static isWithMatch({ matchID = 0, sportType }: LiRoomDetailDataModel): boolean {
    return matchID > 0 && sportType !== undefined
  }

  /**
   * True from the moment the room is known until its match first loads or fails. The page offers
   * no gifts during that time.
   */
  get isAwaited(): boolean {
    const { room } = this.props
    return !!room && RoomMatch.isWithMatch(room) && !this.detail && !this.hasFailed
  }

  /** `newMatchID` is the next round of a challenge. */
  async load(newMatchID?: number, inBackground = false): Promise<void> {
    const { room } = this.props
    if (!room || !RoomMatch.isWithMatch(room)) return
    // Written before the request, so that a later load without an argument stays with the new
    // round.
    room.matchID = newMatchID ?? room.matchID
    const options = { challengeID: this.detail?.challengeMatchID, showToast: false, inBackground }
    const asking = this._request.matchDetails.matchInfo(
      { matchID: room.matchID, sportType: room.sportType },
      options,
    )
    // A lost request becomes undefined and takes the same path as an empty answer.
    const detail = await this.latest(asking.catch(() => undefined))
    this.hasFailed = !detail
    if (!detail) return
    // Settled and not all-or-nothing: losing the adverts or the user's data must not cost the room
    // its match.
    await this.latest(Promise.allSettled([this._getUserInfo(detail), this._getAdverts(detail)]))

    // A reload of the same match keeps its subscription. A new round leaves the old groups before
    // joining its own.
    if (detail.matchID !== this.detail?.matchID) {
      this._unsubscribe?.()
      this._unsubscribe = this.own(subscribeToMatch(detail, { isLiveRoom: true }))
    }
    // Joined once, since the chat's id stays the same from round to round.
    if (detail.isChallengeMatch) this._leaveRounds ??= this.own(_followRounds(room.roomID ?? ''))
    // Set after the user's data has been merged in, so readers do not see a half-filled match.
    this.detail = detail
    this._upkeep.didLoad()
    this._addMatchTabs(detail)
    this.props.video.player.refreshUI({ matchDetail: detail, liRoomDataTabs: this.tabs })
  }

  /** What was pushed meanwhile: events and figures, and the support that each side got. */
  private async _catchUp(): Promise<void> {
    // The page waits for a load of its own, and this would overtake it.
    if (!this.detail || this.props.isLoading) return
    // Goes first, because the steps below work on the `detail` that it may replace.
    await this.load(undefined, true)
    this.props.start.askNow()
    await catchUp(this.detail)
    this.setState()
  }

  private async _getUserInfo(detail: MatDetailModel): Promise<void> {
    const { matchID, sportType } = detail
    if (CacheUserTool.user)
      Object.assign(detail, await this._request.matchDetails.matchUserInfo({ matchID, sportType }))
  }

  /** They go into the store that the player reads. */
  private _getAdverts({ competitionID, challengeMatchID, matchID, sportType }: MatDetailModel) {
    // A challenge's adverts go by the challenge: with challenge 40 and round 41 the id is 40.
    // Where that is 0 or missing, the match's own id is used.
    const match = { competitionID, sportType, matchID: challengeMatchID || matchID }
    return this._request.match.getLivePlayerAdvertising(PLAYER_ADVERTS, match)
  }

  private _addMatchTabs(detail: MatDetailModel): void {
    const host = { isLiveRoom: true, refresh: this.props.refreshMatch }
    // Dropping the types that MENU_TYPES lacks ensures that the lookup below finds a kind for each
    // remaining tab.
    this.tabs = getTabBarModel(detail, host).filter(({ tabType }) => MENU_TYPES.has(tabType))
    for (const tab of this.tabs) tab.kind = MENU_TYPES.get(tab.tabType)
  }
}

/**
 * Joins the group that announces the next round, and returns the function that leaves it.
 */
function _followRounds(chatRoomID: string): () => void {
  const pushes = new ScorePushReqService()
  pushes.joinMatchChangeInRoom(chatRoomID)
  return () => pushes.quitGroup([chatRoomID], [WebSocketAction.MatchChange])
}
