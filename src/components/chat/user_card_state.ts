/*
 * Holds what the sender's card knows and does: follow, shield and go to the homepage. loadSender
 * gathers the data that becomes the props, and UserCardState acts on them. The optional place runs
 * through it all: with it, success closes the card and the homepage replaces the chat's page;
 * without it, the card survives a follow and the homepage opens on top. Follow and shield first
 * pass the sign-in check and then go through run, each under its own key.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { TargetType } from '@/common/target_type'
import { ShieldDataModel } from '@/models/account/report_models'
import type { UserDataModel } from '@/models/account/user_data_model'
import type { ChatMsgContentModel } from '@/models/chat/chat_msg_content_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { LiveRoomMatchDetailMain } from '@/pages/live_room/live_room_match_detail_main_view'
import { MyFollowView } from '@/pages/user/my_follow_view'
import { rootNavigator } from '@/platform/navigator'
import { Provider } from '@/platform/notifier'
import { ViewState } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { RequestTool } from '@/request/request_tool'
import { LiRoomDetailPageRouter, MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { FollowReqService } from '@/service/follow_req_service'
import { turnRelation } from '@/service/relation_service'
import { ReportReqService } from '@/service/report_req_service'
import { ShieldReqService } from '@/service/shield_req_service'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'

const SHIELD_ACTION = 2

/** The page that a chat belongs to. */
export interface ChatPlace {
  matchID: number | undefined
  sportType: number | undefined
  /** None on a match page. */
  roomID?: string
}

export interface CardRequest {
  message: Pick<ChatMsgContentModel, 'userID' | 'chatMsg' | 'nickName' | 'userFace'>
  /** Makes it the card of the chats. */
  place?: ChatPlace
}

export interface Sender {
  user: UserDataModel
  shielded: boolean
  reported: boolean
}

/**
 * Asks one thing after the other, and a failure of any request rejects the whole. If there is no
 * such user, the answer is undefined, whatever the first two found.
 */
export async function loadSender(userID: string | undefined): Promise<Sender | undefined> {
  const shielded = await new ShieldReqService().checkShield(TargetType.user, { userID })
  const reported = (await new ReportReqService().countUserReport(userID)) > 0
  const user = await new RequestTool().user.getUserPerson(userID)
  return user && { user, shielded, reported }
}

export class UserCardState extends ViewState<CardRequest & Sender> {
  /** The card of the chats shows the sender as the message does. */
  get face(): { nickname?: string; userPhoto?: string } {
    const { place, message, user } = this.props
    return place
      ? { nickname: message.nickName, userPhoto: message.userFace }
      : { nickname: user.nickName, userPhoto: user.photo }
  }

  async toUserHome(): Promise<void> {
    const { user, place } = this.props
    const args = UserPageRouter.of({ userID: user.id, isLive: user.canLive, roomID: user.roomID })
    this.close()
    if (!place) return void MyFollowView.startMyself(args)

    // Taken before the navigation, to be compared with what is on top afterwards.
    const chatPage = rootNavigator.topPage
    // The homepage takes the slot of the chat's page, so the count tells its fate: from 2 routes,
    // 1 left means that it was closed, and 2 that another page replaced it.
    const depth = rootNavigator.routes.length
    const closed = MyFollowView.popAndStartMyself(args)
    // The chat's page is still on top, so nothing replaced it and its room must stay joined.
    if (rootNavigator.topPage === chatPage) return
    // The room is left as soon as the homepage covers it, not when the homepage closes.
    ChatTools.getInstance().quitRoom()
    await closed
    // Replaced in its turn, by a card in a streamer's room: the chat must not cover that page.
    if (rootNavigator.routes.length >= depth) return
    // A room ID takes precedence; the match's ID and sport are used only without one.
    const { roomID, matchID, sportType } = place
    // biome-ignore lint/plugin/late: the page that hid the chat has just closed
    void LiveRoomMatchDetailMain.push(
      roomID
        ? LiRoomDetailPageRouter.of({ roomID })
        : MatDetailsPageRouter.of({ matchInfo: MatInfoDataModel.of({ matchID, sportType }) }),
    )
  }

  async onFollowClick(): Promise<void> {
    if (!this._requireSignIn()) return
    const { user, place } = this.props
    const thing = { type: FavType.user, id: user.id }
    const send = (is: boolean) =>
      place
        ? this._followAndClose(is)
        : new FollowReqService()[is ? 'favoriteCreate' : 'favoriteDelete'](user.id, FavType.user)
    // Worded by the relation before the change: whoever is followed now is about to be unfollowed.
    const failure = Provider.of(Relations).get(thing).is ? '取消关注失败' : '关注失败'
    await this.run(() => turnRelation(thing, send), { key: 'follow', overlay: false, failure })
  }

  async shieldUser(): Promise<void> {
    if (!this._requireSignIn()) return
    const {
      shielded,
      message: { userID },
    } = this.props
    // Starts each toast of this action, for example 【Ann】屏蔽, to which 成功 or 失败 is added.
    const action = `【${this.face.nickname ?? ''}】${shielded ? '解除屏蔽' : '屏蔽'}`
    const change = async () => {
      const service = new ShieldReqService()
      const record = ShieldDataModel.of({
        ...this.face,
        type: SHIELD_ACTION,
        targetType: TargetType.user,
        userID,
      })
      // A refusal comes back as false and is told here, with the card left open. An exception
      // skips the rest and leaves the same failure text to run.
      const isDone = await (shielded ? service.deleteShieldUser(userID) : service.saveShieldRecord(record))
      G.toast(action + (isDone ? '成功' : '失败'))
      // The shielded flag comes from the props and isn't updated here, so an open card would go on
      // offering the action just done.
      if (isDone) this.close()
    }
    await this.run(change, { key: 'shield', overlay: false, failure: `${action}失败` })
  }

  private _requireSignIn(): boolean {
    // Without a user the card closes before sign-in is asked for, so it doesn't stay open with
    // what was loaded for a guest.
    if (!CacheUserTool.user) this.close()
    return G.requireSignIn()
  }

  private async _followAndClose(is: boolean): Promise<void> {
    const change = is ? 'getUserFavoriteCreate' : 'getUserFavoriteDelete'
    const reply = await new RequestTool().message[change](this.props.user.id, FavType.user)
    // A refused change keeps the card open, so the user can try again; only success closes it.
    if (!reply.ok) return G.toast(is ? '关注失败' : '取消关注失败')
    this.close()
    G.toast(is ? '关注成功' : '取消关注')
  }
}
