import { ChangeNotifier } from '@/platform/notifier'

/** The sub-tab that a competition's videos tab opens on. It is set ahead of that, without a notification. */
export class CompCollePos extends ChangeNotifier {
  /** 1 for the replays. */
  index?: number
}
