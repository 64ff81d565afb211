// Notifiers without state: `notifyListeners` is all there is to them.
import { ChangeNotifier } from '@/platform/notifier'

/** The match page has loaded the user's information or switched its stream. */
export class MatchJianjiShiftNoti extends ChangeNotifier {}
/** The match has replays, so its clip button can show. */
export class BtnJianjiNoti extends ChangeNotifier {}
/** A tick of the free preview's countdown. */
export class TryWatchCountdownNoti extends ChangeNotifier {}
