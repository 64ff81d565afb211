import type { LiRoomDetailDataModel } from '@/models/live/li_room_detail_data_model'
import type { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { RequestTool } from '@/request/request_tool'
import { G } from '@/utils/g'

const CLEAR_MS = 15_000
const BATCH_MS = 10_000

export interface LikeChatRoomModel {
  id?: string
  lastPlayTime?: string
  likeCount: number
}

/** Keeps what the user's own taps made of a room's like count, so that no push makes it go down. */
export class LiveRoomLikeManager {
  private static _instance?: LiveRoomLikeManager
  private readonly _localCounts = new Map<string | undefined, LikeChatRoomModel>()
  private readonly _unsent = new Map<string | undefined, number>()
  private _clearTimer?: ReturnType<typeof setTimeout>
  private _batchTimer?: ReturnType<typeof setTimeout>

  static get instance(): LiveRoomLikeManager {
    LiveRoomLikeManager._instance ??= new LiveRoomLikeManager()
    return LiveRoomLikeManager._instance
  }

  /** Counts taps at once. The first of a series are sent right away, the rest together when it pauses. */
  addLikes(count: number, room: LiRoomDetailDataModel): void {
    this._unsent.set(room.id, (this._unsent.get(room.id) ?? 0) + count)
    clearTimeout(this._batchTimer)
    if (this._localCounts.size === 0) this._send()
    else this._batchTimer = setTimeout(() => this._send(), BATCH_MS)
    room.likeCount += count
    this.updateLocalCountByModel(room.likeCount, room)
    this.autoClearLocal()
  }

  updateLocalCountByModel(likeCount: number, { id, lastPlayTime }: LiRoomDetailDataModel): void {
    this._localCounts.set(id, { id, lastPlayTime, likeCount })
  }

  getLocalModelById(id: string | undefined): LikeChatRoomModel | undefined {
    return this._localCounts.get(id)
  }

  /** A count from an earlier broadcast of the room is void. */
  getLocalCountByModel(room: LiRoomDetailDataModel | undefined): number {
    const local = room && this.getLocalModelById(room.id)
    if (!local) return 0
    if (local.lastPlayTime !== room.lastPlayTime) local.likeCount = 0
    return local.likeCount
  }

  /** The count to show, which is also written into the room. */
  getLikeCount(
    room: LiRoomDetailDataModel | undefined,
    pushes: LiveRoomLikeCountModelNoti | undefined,
    { endStr = '' } = {},
  ): string {
    if (!room) return `0${endStr}`
    const entries = pushes?.likeCountList?.filter((entry) => entry.dataID === room.id)
    const pushed = (entries?.length === 1 && entries[0].data?.likeCount) || 0
    const count = Math.max(pushed > 0 ? pushed : room.likeCount, this.getLocalCountByModel(room))
    room.likeCount = count
    return `${count <= 10000 ? count : `${G.formatNumToStr(count / 10000, 1)}万`}${endStr}`
  }

  autoClearLocal(): void {
    clearTimeout(this._clearTimer)
    this._clearTimer = setTimeout(() => this._localCounts.clear(), CLEAR_MS)
  }

  private _send(): void {
    for (const [id, count] of this._unsent) void new RequestTool().find.updateLikeCount(count, id)
    this._unsent.clear()
  }
}
