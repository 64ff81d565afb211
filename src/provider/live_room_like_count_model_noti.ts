/*
 * Holds the like counts of live rooms as a list of entries found by `dataID`. The user's own like
 * changes or adds one room's entry, while a push swaps the whole list, so the later of the two
 * wins. Both notify the listeners, but disposing of a room does not.
 */
import {
  LiveRoomLikeCountWebSocketDataModel,
  LiveRoomLikeCountWebSocketModel,
} from '@/models/socket/like_count_models'
import { ChangeNotifier } from '@/platform/notifier'

export class LiveRoomLikeCountModelNoti extends ChangeNotifier {
  likeCountList?: LiveRoomLikeCountWebSocketModel[]

  /** After the user's own likes. */
  update(likeCount: number, roomID: string | undefined): void {
    const data = LiveRoomLikeCountWebSocketDataModel.of({ likeCount })
    this.likeCountList ??= []
    const entries = this.likeCountList.filter((entry) => entry.dataID === roomID)
    // Entries are changed in place, and one is added only if none matched, so repeated likes add
    // no duplicates.
    for (const entry of entries) entry.data = data
    if (entries.length === 0)
      this.likeCountList.push(LiveRoomLikeCountWebSocketModel.of({ dataID: roomID, data }))
    this.notifyListeners()
  }

  /** A push replaces the counts of all rooms. */
  setLikeCountList(entries: LiveRoomLikeCountWebSocketModel[]): void {
    this.likeCountList = entries
    this.notifyListeners()
  }

  disposeLiveRoom(roomID: string | undefined): void {
    this.likeCountList = this.likeCountList?.filter((entry) => entry.dataID !== roomID)
  }
}
