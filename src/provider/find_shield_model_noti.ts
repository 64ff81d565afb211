import type { DisDataModel } from '@/models/content/dis_data_model'
import { ChangeNotifier } from '@/platform/notifier'

/** The content lists that take shields. */
export enum ShieldConsumerEnums {
  findList,
  liveContent,
  contentDetail,
  cityNewList,
}

/** Tells the open lists what the user has just shielded. */
export class FindShieldModelNoti extends ChangeNotifier {
  /** Held until every active list has removed it. */
  shieldData?: DisDataModel
  shieldedLiveRoomId?: string
  activeConsumers: ShieldConsumerEnums[] = []
  servedConsumers: ShieldConsumerEnums[] = []

  shield(item: DisDataModel): void {
    this.shieldData = item
    this.servedConsumers = []
    this.notifyListeners()
  }

  shieldLiveRoom(roomId: string | undefined): void {
    this.shieldedLiveRoomId = roomId
    this.notifyListeners()
  }

  activateConsumer(consumer: ShieldConsumerEnums): void {
    if (!this.activeConsumers.includes(consumer)) this.activeConsumers.push(consumer)
  }

  cancelConsumer(consumer: ShieldConsumerEnums): void {
    this.activeConsumers = this.activeConsumers.filter((active) => active !== consumer)
  }

  /** The list has removed the shielded item. */
  clearDisplayData(consumer: ShieldConsumerEnums): void {
    if (!this.servedConsumers.includes(consumer)) this.servedConsumers.push(consumer)
    if (!this.activeConsumers.every((active) => this.servedConsumers.includes(active))) return
    this.shieldData = undefined
    this.servedConsumers = []
  }
}
