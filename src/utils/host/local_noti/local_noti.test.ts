/*
 * Checks when reminders for activities are booked, moved, cancelled and held back. The database,
 * the preferences and the helper are real; the phone's scheduler is replaced by spies that keep
 * `pending` up to date, so the tests read there what would ring. Much of the work runs on after
 * the triggering call has returned, such as a sign-in or a parsed reply, which is why many
 * expectations poll with `vi.waitFor`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DBTool } from '@/db/db_tool'
import { ShieldDataModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { preferences } from '@/platform/preferences'
import { type LocalNotification, LocalNotifications, System } from '@/platform/system'
import { UserModelNoti } from '@/provider/user_model_noti'
import { Reply } from '@/request/reply'
import { LocalNotiReqService } from '@/service/local_noti_req_service'
import { ShieldReqService } from '@/service/shield_req_service'
import { G } from '@/utils/g'
import { NotificationHelper } from './local_noti'
import { watchPermission } from './reminders'

const helper = NotificationHelper.instance
/**
 * What the phone has scheduled, by notification number. As on a phone, scheduling a number again
 * replaces the earlier entry.
 */
const pending = new Map<number, LocalNotification>()
/**
 * The time has no offset, so it is read in the zone of the test run.
 */
const book = (id: string, start = '2030-01-01T20:30') =>
  helper.showNotification(id, id, '正在直播', new Date(start))

beforeEach(async () => {
  await DBTool.init()
  pending.clear()
  vi.spyOn(System, 'permissionStatus').mockResolvedValue('granted')
  vi.spyOn(LocalNotifications, 'schedule').mockImplementation(async (one) => void pending.set(one.id, one))
  vi.spyOn(LocalNotifications, 'pendingIDs').mockImplementation(async () => [...pending.keys()])
  vi.spyOn(LocalNotifications, 'cancel').mockImplementation(async (id) => void pending.delete(id))
})
afterEach(() => {
  // Also ends the fixed date of `vi.setSystemTime`, which would otherwise leak into later tests.
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// Seconds are dropped, and a start that has passed moves to the next time the clock shows that
// hour: booked at 21:00 for 20:30, it rings tomorrow. The Berlin rows cross a clock change. From
// 20:30 on 28 March to 20:30 on 29 March is 23 hours, and in October it is 25, so adding 24 hours
// would ring an hour off.
test.each([
  ['Asia/Shanghai', '2026-03-01T18:00', '2026-03-01T20:30:45', '2026-03-01T20:30+08:00'],
  ['Asia/Shanghai', '2026-03-01T18:00', '2026-03-05T20:30', '2026-03-05T20:30+08:00'],
  ['Asia/Shanghai', '2026-03-01T18:00', '2026-02-20T20:30', '2026-03-01T20:30+08:00'],
  ['Asia/Shanghai', '2026-03-01T21:00', '2026-03-01T20:30', '2026-03-02T20:30+08:00'],
  ['Europe/Berlin', '2026-03-28T21:00', '2026-03-29T20:30', '2026-03-29T20:30+02:00'],
  ['Europe/Berlin', '2026-03-28T21:00', '2026-03-28T20:30', '2026-03-29T20:30+02:00'],
  ['Europe/Berlin', '2026-10-24T21:00', '2026-10-24T20:30', '2026-10-25T20:30+01:00'],
])('in %s, booked at %s for %s, it rings at %s', async (zone, now, start, rings) => {
  // The zone comes first, because the times below are parsed as local ones.
  vi.stubEnv('TZ', zone)
  vi.setSystemTime(new Date(now))
  await book('a', start)
  expect(pending.get(1)?.at).toBe(Date.parse(rings))
})

test('an activity has one reminder, and cancelling takes only that one', async () => {
  // Both bookings run at once, and still only number 1 is taken; `b` gets 2.
  await Promise.all([book('a'), book('a')])
  await book('b')
  expect([...pending.keys()]).toEqual([1, 2])
  await helper.delLocalNoti('a')
  // Cancelling an unknown activity must neither throw nor touch the reminder of `b`.
  await helper.delLocalNoti('never booked')
  expect([...pending.values()]).toMatchObject([{ id: 2, payload: 'b', title: '活动直播，开播提醒' }])
})

test('a reminder moves with its activity, and goes with one that is called off; nobody gets a new one', async () => {
  // Nothing here calls the helper: turning a reply into a list of activities is enough to update
  // their reminders.
  const tell = (id: string, status: number, startTime: string) =>
    new Reply({ data: [{ id, title: id, status, startTime }] }, 1).list(MatActivModel)
  await book('a')
  await book('b')
  tell('a', 0, '2030-01-02 21:00:00')
  tell('b', 2, '2030-01-01 20:30:00')
  // Has no reminder, so hearing of it must not create one.
  tell('c', 0, '2030-01-01 20:30:00')
  await vi.waitFor(() =>
    expect([...pending.values()]).toMatchObject([
      { at: Date.parse('2030-01-02T21:00'), body: '您关注的活动：“a”，正在直播' },
    ]),
  )
})

test('after the cache was cleared the reminders stay, move with their activities, and can be cancelled', async () => {
  await book('a')
  await new LocalNotiReqService().delete()
  // With the records gone, numbering must still avoid the number that `a` holds on the phone.
  // Reusing it would overwrite that reminder.
  await book('b')
  expect([...pending.values()].map(({ payload }) => payload)).toEqual(['a', 'b'])
  await helper.followActivities([MatActivModel.of({ id: 'a', startTime: '2030-01-02 21:00:00' })])
  expect([...pending.values()].map(({ at }) => at)).toContain(Date.parse('2030-01-02 21:00:00'))
  await helper.delLocalNoti('a')
  expect([...pending.values()].map(({ payload }) => payload)).toEqual(['b'])
})

test('reminders stay, and move with their activities, until somebody else signs in; then they wait', async () => {
  vi.spyOn(LocalNotifications, 'initialize').mockResolvedValue(undefined)
  await helper.initialize()
  const users = Provider.of(UserModelNoti)
  const rings = (...payloads: string[]) =>
    vi.waitFor(() => expect([...pending.values()].map(({ payload }) => payload)).toEqual(payloads))
  users.user = UserDataModel.of({ id: '1' })
  await rings()
  await book('a')
  // Two ways to leave the account. Each is followed by a new start time, a day apart, to prove
  // that the reminder is still being moved.
  const leave = { '2030-01-02 21:00:00': () => users.logout(), '2030-01-03 21:00:00': () => users.signOut() }
  for (const [startTime, end] of Object.entries(leave)) {
    end()
    await helper.followActivities([MatActivModel.of({ id: 'a', startTime })])
    expect([...pending.values()]).toMatchObject([{ at: Date.parse(startTime) }])
  }
  const [{ payload }] = pending.values()
  // The reminder of user 1 leaves the phone but is kept, and returns below when that user signs in
  // again, while that of user 2 goes.
  users.user = UserDataModel.of({ id: '2' })
  await book('b')
  await rings('b')
  users.user = UserDataModel.of({ id: '1' })
  await rings(payload ?? '')
})

test('a reminder that an earlier release booked still waits for its user', async () => {
  await book('a')
  const [reminder] = pending.values()
  // The stored form: the notification's own fields plus the activity and the user it belongs to.
  // It has to be in place before `initialize` runs.
  preferences.setJson('bookedReminders', [{ ...reminder, activeId: 'a', userId: '1' }])
  vi.spyOn(LocalNotifications, 'initialize').mockResolvedValue(undefined)
  await helper.initialize()
  const users = Provider.of(UserModelNoti)
  users.user = UserDataModel.of({ id: '2' })
  await vi.waitFor(() => expect(pending.size).toBe(0))
  users.user = UserDataModel.of({ id: '1' })
  await vi.waitFor(() => expect([...pending.values()]).toMatchObject([{ payload: 'a' }]))
})

// Declining the app's dialog ends the booking quietly, whereas a refusal by the system rejects
// with a message. Both leave nothing scheduled.
test.each([
  [undefined, 'granted', 0],
  [true, 'denied', 0],
  [true, 'granted', 1],
] as const)('without the permission, dialog %s and system %s book %i', async (agreed, answer, booked) => {
  vi.mocked(System.permissionStatus).mockResolvedValue('prompt')
  vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(agreed)
  vi.spyOn(System, 'requestPermission').mockResolvedValue(answer)
  const booking = book('a')
  if (answer === 'denied') await expect(booking).rejects.toThrow('没有通知权限，开播时无法提醒您')
  else await booking
  expect(pending.size).toBe(booked)
})

test('what was booked while the phone refused reminders rings once it takes them, unless it is over or given up', async () => {
  vi.mocked(System.permissionStatus).mockResolvedValue('permanentlyDenied')
  vi.spyOn(G, 'showConfirmDialog').mockResolvedValue(true)
  vi.spyOn(System, 'requestPermission').mockResolvedValue('permanentlyDenied')
  vi.setSystemTime(new Date('2029-12-31T12:00'))
  // `undefined` selects the default start, 20:30 on 1 January 2030. Once the clock is set to noon
  // of that day, `over` lies in the past and the other two are still ahead.
  for (const [id, start] of Object.entries({ over: '2029-12-31T20:30', givenUp: undefined, due: undefined }))
    await expect(book(id, start)).rejects.toThrow('没有通知权限')
  await helper.delLocalNoti('givenUp')
  vi.setSystemTime(new Date('2030-01-01T12:00'))
  // The refused bookings are remembered, but nothing is scheduled before `watchPermission` runs.
  expect(pending.size).toBe(0)
  watchPermission()
  await vi.waitFor(() => expect([...pending.values()]).toMatchObject([{ payload: 'due' }]))
})

test("a tap opens the activity's room, unless the payload is nonsense or the room is shielded", async () => {
  const initialize = vi.spyOn(LocalNotifications, 'initialize').mockResolvedValue(undefined)
  const opened = vi.spyOn(G, 'pushNamedCallBack').mockResolvedValue(undefined)
  CacheUserTool.user = UserDataModel.of({ id: 'me' })
  await new ShieldReqService().saveShieldRecord(ShieldDataModel.of({ targetType: 5, liveRoomID: 'shielded' }))
  await helper.initialize()
  // The first argument of `initialize` is the handler for taps, called below as the phone would.
  const [tap] = initialize.mock.calls[0]

  tap('{"id":"a","roomID":"r","status":1}')
  // Lets pending imports finish, so that the next line proves the tap is held back until the main
  // shell is ready, and not merely slow.
  await vi.dynamicImportSettled()
  expect(opened).not.toHaveBeenCalled()
  G.markMainShellReady()
  await vi.waitFor(() => expect(opened).toHaveBeenCalled())
  // Text that isn't JSON and a payload without an ID open nothing. Without a status, `b` opens the
  // plain room page, unlike `a` above.
  for (const payload of [
    'nonsense',
    '{"roomID":"r"}',
    '{"id":"b","roomID":"r"}',
    '{"id":"c","roomID":"shielded"}',
  ]) {
    tap(payload)
  }
  // The shielded room comes last, so its toast shows that the handler has got to the end of the
  // list.
  await vi.waitFor(() => expect(toastOverlay.value?.message).toBe('您已经屏蔽此直播间'))
  expect(opened.mock.calls).toMatchObject([
    ['/liveRoomMatchDetailMain', { roomID: 'r', programID: 'a' }],
    ['/liveRoomDetail', { roomID: 'r', programID: 'b' }],
  ])
})
