import { CacheUserTool } from '@/cache/cache_user_tool'
import type { ActivityNews } from '@/models/match/mat_activ_model'
import { watchBackground } from '@/platform/app_lifecycle'
import { preferences } from '@/platform/preferences'
import { ReadableError } from '@/platform/readable_error'
import { respellIDs } from '@/platform/saved_ids'
import { type LocalNotification, LocalNotifications, System } from '@/platform/system'
import { G } from '@/utils/g'
import { TimeTool } from '@/utils/text/time_tool'
import { reminderText } from './local_noti'

const TITLE = '活动直播，开播提醒'
const LIVE = 1
const WHY = '开启通知权限之后，活动直播到点提醒，不再错过任何异常活动直播'

const ANDROID_DETAILS = {
  channelId: 'kvl_live_begin_notification_channel',
  channelName: '开播预约通知',
  channelDescription: '开播预约通知',
  importance: 5,
  priority: 1,
  playSound: true,
  enableVibration: true,
  channelShowBadge: true,
  showWhen: true,
  autoCancel: true,
  ticker: 'ticker',
  allowWhileIdle: true,
}

const IOS_DETAILS = { sound: 'slow_spring_board.aiff' }

interface Booked extends LocalNotification {
  activeID: string
  userID?: string
}

const BOOKED_KEY = 'bookedReminders'
const OWNER_KEY = 'remindersOwner'

/** Every user's reminders. The phone has those of whoever is signed in, or was last. */
function _booked(): Booked[] {
  const saved = preferences.getJson(BOOKED_KEY)
  const booked = Array.isArray(saved) ? saved.map(respellIDs<Booked>) : []
  return booked.filter(({ at }) => at > Date.now())
}

const _ownerID = () => CacheUserTool.user?.id ?? preferences.getString(OWNER_KEY)

const _isOwn = ({ userID }: Booked) => userID === _ownerID()

async function _table() {
  return new (await import('@/service/local_noti_req_service')).LocalNotiReqService()
}

async function _find(payload: string): Promise<() => unknown> {
  const models = import('@/models/match/mat_activ_model')
  const [{ MatActivModel }, { openActivity }] = await Promise.all([
    models,
    import('@/pages/live_room/open_activity'),
  ])
  const activity = MatActivModel.fromJson(JSON.parse(payload))
  return () => activity.id && openActivity(activity)
}

/** What `NotificationHelper` loads when there is something to do. */
class Reminders {
  private _last: Promise<unknown> = Promise.resolve()

  async book(activeID: string, payload: string | undefined, body: string, startTime: Date): Promise<void> {
    if (Number.isNaN(startTime.getTime())) throw new RangeError('The activity has no start time')
    let status = await System.permissionStatus('notification')
    if (status !== 'granted') {
      const texts = { leftBtnText: '取消', rightBtnText: '立即开启' }
      if (!(await G.showConfirmDialog(WHY, undefined, texts))) return
      status = await System.requestPermission('notification')
    }
    await this._inTurn(() => this._save(activeID, payload, body, startTime))
    if (status !== 'granted') throw new ReadableError('没有通知权限，开播时无法提醒您')
    await this.schedule()
  }

  /** The phone may now take what it has refused. */
  schedule(): Promise<void> {
    return this._inTurn(() => this._schedule())
  }

  follow(activities: ActivityNews[]): Promise<void> {
    return this._inTurn(() => this._follow(activities))
  }

  cancel(activeID: string): Promise<void> {
    return this._inTurn(() => this._cancel(activeID))
  }

  /** Somebody has signed in. */
  followUser(): Promise<void> {
    return this._inTurn(() => this._handOver())
  }

  /** What a tap on a reminder does. */
  async open(payload: string): Promise<void> {
    // The tap may be what started the app.
    while (!G.isMainShellReady) await G.sleep(200)
    await G.hostOpens(_find(payload))
  }

  /** A reminder that moves while its booking is cancelled would ring all the same. */
  private _inTurn(work: () => Promise<void>): Promise<void> {
    const done = this._last.then(work)
    this._last = done.catch(() => {})
    return done
  }

  private async _follow(activities: ActivityNews[]): Promise<void> {
    const own = _booked().filter(_isOwn)
    for (const activity of activities) {
      const { id = '', title, status = 0 } = activity
      const reminder = own.find(({ activeID }) => activeID === id)
      const start = status <= LIVE ? TimeTool.tryParse(activity.startTime) : undefined
      if (!reminder || (start && reminder.at === this._nextInstanceOfTime(start).getTime())) continue
      await this._cancel(id)
      // One for this minute would ring tomorrow.
      if (!start || start.getTime() <= Date.now() + 60_000) continue
      await this._save(id, JSON.stringify(activity), reminderText(title), start)
      await this._schedule()
    }
  }

  private async _save(activeID: string, payload: string | undefined, body: string, startTime: Date) {
    const reminder = {
      id: await this._notiID(activeID, startTime),
      title: TITLE,
      body,
      payload: payload ?? '',
      at: this._nextInstanceOfTime(startTime).getTime(),
      android: ANDROID_DETAILS,
      ios: IOS_DETAILS,
    }
    const others = _booked().filter((one) => !_isOwn(one) || one.activeID !== activeID)
    preferences.setJson(BOOKED_KEY, [...others, { ...reminder, activeID, userID: _ownerID() }])
  }

  private async _cancel(activeID: string): Promise<void> {
    const table = await _table()
    const isThis = (one: Booked) => _isOwn(one) && one.activeID === activeID
    // Clearing the cache takes the row.
    const { id } = (await table.getByActiveID(activeID)) ?? _booked().find(isThis) ?? {}
    if (id === undefined) return
    // What leads back to the reminder goes last: it may fail to be cancelled.
    if ((await LocalNotifications.pendingIDs()).includes(id)) await LocalNotifications.cancel(id)
    await table.deleteByActiveID(activeID)
    preferences.setJson(
      BOOKED_KEY,
      _booked().filter((one) => !isThis(one)),
    )
  }

  private async _handOver(): Promise<void> {
    for (const id of await LocalNotifications.pendingIDs()) await LocalNotifications.cancel(id)
    await this._schedule()
  }

  private async _schedule(): Promise<void> {
    const ownerID = _ownerID()
    if (ownerID) preferences.setString(OWNER_KEY, ownerID)
    for (const reminder of _booked().filter(_isOwn)) await LocalNotifications.schedule(reminder)
  }

  /** Clearing the cache empties the table but leaves the reminders, whose ids must not be given out again. */
  private async _notiID(activeID: string, scheduledTime: Date): Promise<number> {
    const lowestID = Math.max(0, ..._booked().map(({ id }) => id)) + 1
    return (await _table()).insert(activeID, String(scheduledTime.getTime()), lowestID)
  }

  /** The minute of the start. Once that is past, the next time the device's clock shows it. */
  private _nextInstanceOfTime(startTime: Date): Date {
    const now = new Date()
    const start = new Date(Math.floor(startTime.getTime() / 60_000) * 60_000)
    if (start >= now) return start
    // By the calendar: a day is not 24 hours when the clocks change.
    const inDays = (days: number) =>
      new Date(now.getFullYear(), now.getMonth(), now.getDate() + days, start.getHours(), start.getMinutes())
    return inDays(0) >= now ? inDays(0) : inDays(1)
  }
}

export const reminders = new Reminders()

export const scheduleReminders = () => void reminders.schedule().catch(console.warn)

/** Whoever allows notifications in the phone's settings comes back from there, or starts the app anew. */
export function watchPermission(): void {
  watchBackground((inBackground) => inBackground || scheduleReminders())
  scheduleReminders()
}
