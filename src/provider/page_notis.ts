// Values that the parts of one page share.
import { ChangeNotifier } from '@/platform/notifier'

/** The match calendar's first visible day. */
export class MedicHistoryNoti extends ChangeNotifier {
  firstCurrentPageTime?: Date

  setFirstCurrentPageTime(time: Date): void {
    if (time.getTime() === this.firstCurrentPageTime?.getTime()) return
    this.firstCurrentPageTime = time
    this.notifyListeners()
  }
}

/** The competition picked in a special topic's data tab. Instances travel on `G.eventBus`. */
export class SpecialTopiRankUpdataModel extends ChangeNotifier {
  sportType?: number
  competitionID?: number
  competitionName?: string
  seasonID?: number

  constructor(
    choice: { sportType?: number; competitionID?: number; competitionName?: string; seasonID?: number } = {},
  ) {
    super()
    Object.assign(this, choice)
  }
}
