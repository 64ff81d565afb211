import { ChangeNotifier } from '@/platform/notifier'

const WATCH_HISTORY_KEY = '999'

/** The title of the first visible group of the watch history, for the bar that floats over it. */
export class MatTimeTitleModelNoti extends ChangeNotifier {
  readonly tabTimeTitleMap = new Map<string, string>()

  setTimeTitle(title: string): void {
    this.tabTimeTitleMap.set(WATCH_HISTORY_KEY, title)
    this.notifyListeners()
  }
}
