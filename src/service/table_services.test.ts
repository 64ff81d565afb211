/*
 * Runs the table-backed services and providers on what DBTool.init sets up and reads the results
 * back through the same classes. Who is signed in is shared through CacheUserTool, so the order of
 * signing in and saving decides whose row it becomes. The date stands still unless a test moves
 * it, which makes equal timestamps the normal case.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { DownloadHistoryDaoProvider } from '@/dao/download_history_dao_provider'
import { ShieldDaoProvider } from '@/dao/shield_dao_provider'
import { DBTool } from '@/db/db_tool'
import { ReModel, ShieldDataModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { HistoryDownload, VideoDownloadMediaInfo } from '@/models/content/download_models'
import { Platform } from '@/platform/host'
import { EtagReqService } from './etag_req_service'
import { ReportReqService } from './report_req_service'
import { ShieldReqService } from './shield_req_service'
import { TeamTopReqService } from './team_top_req_service'
import { VideoDownloadCachReqService } from './video_download_cach_req_service'

function signIn(id?: string): void {
  CacheUserTool.user = id ? UserDataModel.of({ id }) : undefined
}

beforeEach(async () => {
  await DBTool.init()
  signIn('me')
  // Without useFakeTimers this fixes the date alone. Timers stay real, so whatever the database
  // waits for can still come; useRealTimers gives the date back.
  vi.setSystemTime('2026-03-01T10:00:00+08:00')
})
afterEach(() => {
  vi.useRealTimers()
  Platform.isIOS = false
})

describe('shields', () => {
  const shields = () => new ShieldReqService()
  const shield = (values: Partial<ShieldDataModel>) => shields().saveShieldRecord(ShieldDataModel.of(values))

  test('those of one millisecond are all kept, each once, and only users are listed', async () => {
    // All four are saved at the same instant, so time can't tell them apart. The second 'a' is
    // answered as saved too, yet the list holds one, and a single delete leaves nothing for the
    // next.
    const saved = await Promise.all([
      ...['a', 'b', 'a'].map((userID) => shield({ targetType: 3, userID })),
      shield({ targetType: 5, liveRoomID: 'r' }),
    ])
    expect(saved).not.toContain(false)
    expect(await shield({ targetType: 3 })).toBe(false)
    expect(await shields().getShieldList()).toMatchObject([{ userID: 'a' }, { userID: 'b' }])

    expect([await shields().deleteShieldUser('a'), await shields().deleteShieldUser('a')]).toEqual([
      true,
      false,
    ])
    expect(await shields().deleteShieldUser(undefined)).toBe(false)
    expect(await shields().deleteShieldRoom('r')).toBe(true)
    expect(await shields().getShieldList()).toMatchObject([{ userID: 'b' }])
  })

  test("what is one's own is never shielded, whatever is stored of it", async () => {
    CacheUserTool.user = UserDataModel.of({ id: 'me', roomID: 'r' })
    const own = [
      [3, { userID: 'me' }],
      [5, { liveRoomID: 'r' }],
    ] as const
    for (const [targetType, target] of own) {
      expect(await shield({ targetType, ...target })).toBe(false)
      // The service has just refused this record, so it is put in through the provider. That shows
      // checkShield and getShieldList leave out one's own by themselves, even when a row exists.
      await new ShieldDaoProvider().insert(ShieldDataModel.of({ operatorID: 'me', targetType, ...target }))
      expect(await shields().checkShield(targetType, target)).toBe(false)
      expect(await shields().getShieldList(targetType)).toEqual([])
    }
  })

  test.each([
    ['me', 2, { contentID: 'c', publishDate: 'd' }, true],
    ['me', 2, { contentID: 'c', publishDate: '' }, true],
    ['me', 2, { contentID: 'c', publishDate: 'other' }, false],
    ['me', 2, { contentID: "x' OR '1'='1" }, false],
    ['me', 2, { contentID: '', publishDate: 'd' }, false],
    ['me', 2, {}, false],
    ['me', 3, { contentID: 'c' }, false],
    ['you', 2, { contentID: 'c' }, false],
    [undefined, 2, { contentID: 'c' }, false],
  ])('user %s, target %i %o: %s', async (user, targetType, target, found) => {
    // Saved while `me` is signed in, before the row's user takes over: saveShieldRecord stamps the
    // operator of that moment. The id with quotes finds nothing, so it is compared as text and not
    // read as a condition.
    await shield({ targetType: 2, contentID: 'c', publishDate: 'd' })
    signIn(user)
    expect(await shields().checkShield(targetType, target)).toBe(found)
  })
})

test("only the user's own reports of that user are counted", async () => {
  const reports = new ReportReqService()
  for (const [by, reportType, userID] of [
    ['me', 3, 'a'],
    ['me', 1, 'a'],
    ['me', 3, 'b'],
    ['you', 3, 'a'],
    [undefined, 3, 'a'],
    ['me', 3, 'a'],
  ] as const) {
    signIn(by)
    await reports.saveReportRecord(ReModel.of({ reportType, userID }))
  }
  // The first and last rows count, so a repeated report isn't merged as a repeated shield is. The
  // others differ in type, in the user reported or in who reported. The loop ends with `me` signed
  // in, whose reports are wanted here.
  expect(await reports.countUserReport('a')).toBe(2)
})

test('a picture has one ETag, until the table is cleared', async () => {
  const etags = new EtagReqService()
  await etags.updateOrInsertEtag('u', '"1"', 'u?a')
  await etags.updateOrInsertEtag('u', '"2"', 'u?b')
  expect(await etags.getEtagByUrl('u')).toEqual({ etag: '"2"', loadUrl: 'u?b' })
  await etags.delete()
  expect(await etags.getEtagByUrl('u')).toBeUndefined()
})

test('a renewed pin keeps its first time and goes to the end of its own list', async () => {
  const pins = new TeamTopReqService()
  const mine = (teamID: number) => ({ userID: 'me', topType: 0, teamID })
  await Promise.all([
    pins.save(mine(1)),
    pins.save(mine(1)),
    pins.save({ ...mine(3), topType: 1 }),
    pins.save({ ...mine(4), userID: 'you' }),
  ])
  vi.setSystemTime('2026-03-01T11:00:00+08:00')
  await pins.save(mine(2))
  // Pin 1 was first saved at 10:00 and is renewed at 11:00, the same instant at which pin 2 is
  // added. Time alone couldn't order the two, yet the renewed one has to come last. Matching a
  // list also checks its length, which keeps pins 3 and 4 out.
  await pins.save(mine(1))
  expect(await pins.list(0, 'me')).toMatchObject([
    { teamID: 2 },
    { teamID: 1, addTime: '2026-03-01 10:00:00', updateTime: '2026-03-01 11:00:00' },
  ])
  expect(await pins.deleteBy(mine(1))).toBe(1)
})

describe('downloads', () => {
  test('the list has one entry for each address, newest first, with covers in the present folder', async () => {
    const downloads = new DownloadHistoryDaoProvider()
    const coverPath = '/var/old/Library/Caches/imageFrames/1.jpg'
    await downloads.insert(HistoryDownload.of({ id: 'a', url: 'u', timeCreated: Date.now() }))
    await downloads.insert(HistoryDownload.of({ id: 'b', url: 'v', timeCreated: Date.now() + 1, coverPath }))
    const again = HistoryDownload.of({ id: 'c', url: 'u', timeCreated: Date.now() + 2 })
    await downloads.insert(again)
    // 5 * 2 ** 30 is 5,368,709,120, more than 32 bits hold, and has to come back unchanged. The 1
    // is the number of rows updated.
    expect(await downloads.update(Object.assign(again, { done: 1, size: 5 * 2 ** 30 }))).toBe(1)

    expect(await downloads.getDownloadList()).toMatchObject([again, { id: 'b', done: 0, coverPath }])
    Platform.isIOS = true
    // Nothing was written since the last read, so the path is rebuilt on reading:
    // `imageFrames/1.jpg` is kept and the folder before it replaced. On iOS an app's container can
    // move, which makes a stored absolute path stale.
    expect((await downloads.getDownloadList())[1].coverPath).toBe('/tmp/imageFrames/1.jpg')
  })

  test('progress is updated in place', async () => {
    const progress = new VideoDownloadCachReqService()
    // The second 'u' has to keep its place before 'v'; a row deleted and added again would be
    // expected at the end. 'v' names no progress and gets 0.
    for (const values of [{ url: 'u', progress: 0.5 }, { url: 'v' }, { url: 'u', progress: 1 }]) {
      await progress.updateOrInsertCach(VideoDownloadMediaInfo.of(values))
    }
    expect(await progress.getVideoDownloadList()).toMatchObject([
      { url: 'u', progress: 1 },
      { url: 'v', progress: 0 },
    ])
  })

  // The unit is chosen by the bytes, before rounding: 1048575 is one short of a megabyte, so it
  // stays in KB, and 1023.999 rounds to 1024.00.
  test.each([
    [512, '0.50KB'],
    [1048575, '1024.00KB'],
    [1048576, '1.00MB'],
    [1073741824, '1.00GB'],
  ])('%i bytes show as %s', (size, shown) => {
    expect(HistoryDownload.of({ size }).getShowSize()).toBe(shown)
  })
})
