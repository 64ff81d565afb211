import type { DisDataModel } from '@/models/content/dis_data_model'
import { ChangeNotifier } from '@/platform/notifier'

/** Tells the open lists what the user has just shielded. */
export class FindShieldModelNoti extends ChangeNotifier {
  /** Held while the listeners are told. */
  shieldData?: DisDataModel
  shieldedLiveRoomID?: string

  shield(item: DisDataModel): void {
    this.shieldData = item
    this.notifyListeners()
    this.shieldData = undefined
  }

  shieldLiveRoom(roomID: string | undefined): void {
    this.shieldedLiveRoomID = roomID
    this.notifyListeners()
  }
}
