import type { ActivityNews } from '@/models/match/mat_activ_model'
import { Provider } from '@/platform/notifier'
import { LocalNotifications } from '@/platform/system'
import { UserModelNoti } from '@/provider/user_model_noti'

const SETTINGS = {
  android: { icon: '@mipmap/kvl_launcher' },
  ios: { request: ['alert', 'sound', 'badge'], present: ['alert', 'sound', 'badge'] },
}

export const reminderText = (title = '') => `您关注的活动：“${title}”，正在直播`

const _reminders = async () => (await import('./reminders')).reminders

/** Reminders of booked live activities. */
export class NotificationHelper {
  static readonly instance = new NotificationHelper()

  async initialize(): Promise<void> {
    const users = Provider.of(UserModelNoti)
    const followUser = async () => {
      // Whoever signs out has booked all the same.
      if (users.user) await (await _reminders()).followUser()
    }
    const open = async (payload: string) => (await _reminders()).open(payload)
    users.identity.addListener(() => void followUser().catch(console.warn))
    await LocalNotifications.initialize((payload) => void open(payload).catch(console.warn), SETTINGS)
  }

  /** Asks for the permission first. While the phone refuses it, the reminder waits. */
  async showNotification(
    activeID: string,
    payload: string | undefined,
    body: string,
    startTime: Date,
  ): Promise<void> {
    await (await _reminders()).book(activeID, payload, body, startTime)
  }

  async delLocalNoti(activeID: string): Promise<void> {
    await (await _reminders()).cancel(activeID)
  }

  /** What the server now says of activities: a reminder moves with the start, and goes when nothing will begin. */
  async followActivities(activities: ActivityNews[]): Promise<void> {
    if (activities.length > 0) await (await _reminders()).follow(activities)
  }
}
