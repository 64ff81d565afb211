/*
 * Checks the reservation and shield actions against scripted server replies and the real shared
 * stores. The replies are queued up front and used in order, so the number of requests each tap
 * makes is part of what is tested. The reservation test runs one activity through a chain of taps,
 * where each step starts from the state the last one left. Toasts and local notifications are
 * spied on, as they are the visible outcome.
 */
import { answer, ok } from '@test/replies'
import { beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { ShieldKind } from '@/components/report/report_rows'
import { UserDataModel } from '@/models/account/user_data_model'
import { MatActivModel } from '@/models/match/mat_activ_model'
import { Provider } from '@/platform/notifier'
import { toastOverlay } from '@/platform/overlay'
import { ViewState } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { Relations } from '@/provider/relations'
import { NotificationHelper } from '@/utils/host/local_noti/local_noti'
import { UserActivityEventUtil } from '@/utils/stats/user_activity_event_util'
import { toggleReservation, toggleRoomShield } from './li_column_actions'

/**
 * An empty state is enough here: `toggleReservation` needs it only as the runner of its request.
 */
class Card extends ViewState {}

// `toggleReservation` returns early when the sign-in check fails, so each test starts with a user.
beforeEach(() => {
  CacheUserTool.user = UserDataModel.of({ id: '1' })
})

// Each row of `steps` holds the last toast, the activity's flag, and the running totals of
// reminders set and cancelled. The totals move only together with the flag: the third tap fails,
// so its row still reads true, 1, 0.
test('the reminder follows a reservation only when the server has agreed', async () => {
  const refused = { code: 422, status: 0 }
  const lost = new Error('offline')
  const booked = (isFavorite: boolean) => ok([{ id: '5', isFavorite }])
  answer(
    ...[refused, booked(false), lost, booked(true), lost, booked(true)],
    ...[booked(true), ok(), lost, lost, booked(true), lost, lost],
  )
  vi.spyOn(UserActivityEventUtil, 'followed').mockReturnValue()
  const toasts = vi.spyOn(toastOverlay, 'show')
  const book = vi.spyOn(NotificationHelper.instance, 'showNotification').mockResolvedValue()
  const cancel = vi.spyOn(NotificationHelper.instance, 'delLocalNoti').mockResolvedValue()
  const activity = MatActivModel.of({
    id: '5',
    title: '抽签',
    startTime: '2030-05-09 19:30:00',
    isFav: false,
  })
  Provider.of(Relations).learn([{ type: FavType.liveActivity, id: '5', is: false }])
  const steps = []
  for (let tap = 0; tap < 6; tap++) {
    await toggleReservation(new Card({}).mount(), activity)
    steps.push([toasts.mock.lastCall?.[0], activity.isFav, book.mock.calls.length, cancel.mock.calls.length])
  }
  expect(steps).toEqual([
    ['操作失败，请稍后重试！', false, 0, 0],
    ['预约成功', true, 1, 0],
    ['操作失败，请稍后重试！', true, 1, 0],
    ['取消预约成功', false, 1, 1],
    ['未能确认是否成功', false, 1, 1],
    ['未能确认是否成功', true, 2, 1],
  ])
  // The first two arguments, the ID and the serialised activity, are skipped. Months count from 0
  // in `Date`, so 4 is May, matching 2030-05-09.
  expect(book.mock.lastCall?.slice(2)).toEqual([
    '您关注的活动：“抽签”，正在直播',
    new Date(2030, 4, 9, 19, 30),
  ])

  // This tap leaves the outcome open, so the action's listener stays on the store. The `learn`
  // call that follows settles it as not booked, and only then does the second cancellation come.
  await toggleReservation(new Card({}).mount(), activity)
  expect(cancel).toHaveBeenCalledTimes(1)
  Provider.of(Relations).learn([{ type: FavType.liveActivity, id: '5', is: false }])
  expect(cancel).toHaveBeenCalledTimes(2)

  // Booked in another list.
  Provider.of(Relations).learn([{ type: FavType.liveActivity, id: '5', is: true }])
  // The activity still says it isn't booked, while the store says it is. The action copies the
  // store's answer first. Without that, the flag would be false before and after the tap, and no
  // reminder would be cancelled.
  answer(ok())
  await toggleReservation(new Card({}).mount(), activity)
  expect(cancel).toHaveBeenCalledTimes(3)
})

// The second call passes another kind, yet it lifts the shield, because an existing shield is
// looked up by room alone. The third has no room ID, so nothing is saved. Both answer false, and
// only the toasts tell them apart.
test('any row lifts the shield that another has set', async () => {
  const toasts = vi.spyOn(toastOverlay, 'show')
  expect(await toggleRoomShield('8', ShieldKind.notInterested)).toBe(true)
  expect(Provider.of(FindShieldModelNoti).shieldedLiveRoomID).toBe('8')
  expect(await toggleRoomShield('8', ShieldKind.shield)).toBe(false)
  expect(await toggleRoomShield(undefined, ShieldKind.shield)).toBe(false)
  expect(toasts.mock.calls.map(([text]) => text)).toEqual([
    '直播间屏蔽成功',
    '直播间解除屏蔽成功',
    '直播间屏蔽失败',
  ])
})
