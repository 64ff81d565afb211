/*
 * Exercises the advert store from merging server batches, through choosing what a place shows, to
 * reporting showings and clicks. Most tests fill the store with merge and then read it back or
 * call picks, which alters the stored counts as it goes. StatUtil.adView is stubbed, so a counted
 * showing can be told from a mere answer. The last test runs against the local service.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { UserDataModel } from '@/models/account/user_data_model'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { RequestTool } from '@/request/request_tool'
import { AdvertManager } from './advert_manager'
import { StatUtil } from './stat_util'

const KEY = 'ADVERT_DATA_LIST_KEY'
const PLACE = 13
const NO_AD = { advertisingContent: '{"NoAd":true}' }
const REQUEST = { matchId: null, AdvertisingType: 2 }

/**
 * Weight 1 is the least that filterBestAd considers, so an advert is eligible unless a test says
 * otherwise.
 */
const ad = (id: string, values: Partial<LiPlayerAdvert> = {}) =>
  LiPlayerAdvert.of({ id, advertisingType: PLACE, showWeight: 1, ...values })
const merge = (...adverts: LiPlayerAdvert[]) => AdvertManager.dealWithResponseData(adverts, REQUEST)
/**
 * Sorted, so that a test using it does not depend on the order in the store.
 */
const ids = (adverts: LiPlayerAdvert[]) => adverts.map(({ id }) => id).sort()
/**
 * Each pick raises the local count of the chosen advert, so the picks depend on one another.
 */
const picks = (count: number) =>
  Array.from({ length: count }, () => AdvertManager.getModelByType(PLACE)?.id).join(' ')

beforeEach(() => {
  vi.spyOn(StatUtil, 'adView').mockImplementation(() => {})
})
afterEach(() => {
  CacheUserTool.user = undefined
  vi.useRealTimers()
})

describe('merging', () => {
  // 'gone' came from the same request and is missing in the new batch, so it goes; 'other' came
  // with matchId 7 and stays. The second request leaves matchId undefined and names its keys in
  // another order, yet must count as equal to REQUEST.
  test('a batch replaces what the same request delivered and leaves other requests alone', () => {
    AdvertManager.dealWithResponseData([ad('other')], { ...REQUEST, matchId: 7 })
    merge(ad('gone'), ad('kept', { imgURL: 'old.png' }))
    let readBack: LiPlayerAdvert[] = []
    AdvertManager.dealWithResponseData(
      [ad('kept', { imgURL: 'new.png' }), ad('new')],
      { AdvertisingType: 2, matchId: undefined },
      {
        // Reading inside the callback proves that it runs after the store is written.
        saveToLocalCompleteCallback: () => {
          readBack = AdvertManager.getLocal()
        },
      },
    )
    expect(ids(readBack)).toEqual(['kept', 'new', 'other'])
    expect(AdvertManager.getModelById(ad('kept'))?.imgURL).toBe('new.png')
  })

  // The id occurs twice in the batch, so the second round first drops both stored copies and then
  // adds both again. The result is two rows, not four.
  test('one advert bound to two matches is stored twice', () => {
    for (let round = 0; round < 2; round++) merge(ad('a', { matchID: 1 }), ad('a', { matchID: 2 }))
    expect(AdvertManager.getLocal().map(({ matchID }) => matchID)).toEqual([1, 2])
  })

  // The first merge stores 5, and three picks make it 5 + 3 = 8. A server count of 8 does not
  // exceed that, so both numbers stay; 9 does, so it replaces them and the local count restarts at
  // 0.
  test('local showings count until the server has counted more', () => {
    merge(ad('a', { showNumber: 5 }))
    picks(3)
    merge(ad('a', { showNumber: 8 }))
    expect(AdvertManager.getLocal()).toMatchObject([{ showNumber: 5, showNumberLocal: 3 }])
    merge(ad('a', { showNumber: 9 }))
    expect(AdvertManager.getLocal()).toMatchObject([{ showNumber: 9, showNumberLocal: 0 }])
  })

  // Each advert has its own matchId, so no batch replaces another, and the clock moves on to give
  // each a later modifyTime. Newest first, 102 down to 3 make a hundred, and 0 to 2 fall off.
  test('only the hundred most recently changed stay', () => {
    vi.useFakeTimers()
    for (let n = 0; n < 103; n++) {
      AdvertManager.dealWithResponseData([ad(String(n))], { matchId: n })
      vi.advanceTimersByTime(1)
    }
    const stored = AdvertManager.getLocal().map(({ id }) => id)
    expect([stored.length, stored[0], stored.at(-1)]).toEqual([100, '102', '3'])
  })

  // One text is cut off; the other three parse but are no list. Both cases end with the key
  // removed.
  test.each(['[{"id":', '{"id":"a"}', '7', 'null'])('the stored text %s is dropped', (text) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    localStorage.setItem(KEY, text)
    expect(AdvertManager.getModelByType(PLACE)).toBeUndefined()
    expect(localStorage.getItem(KEY)).toBeNull()
  })

  test('a broken row costs only that row', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    localStorage.setItem(KEY, JSON.stringify(['x', null, { isSys: 3 }, ad('a')]))
    expect(picks(1)).toBe('a')
  })
})

describe('picking', () => {
  // At first all scores are 0 and the greater weight wins. After that a score is local showings
  // divided by weight: heavy stands at 1/3 when light, still at 0, gets its turn. Heavy then rises
  // to 2/3 and 3/3, wins the tie with light's 1/1 by weight, reaches 4/3, and light follows.
  test('follows the weights, and counts each showing', () => {
    merge(ad('light'), ad('heavy', { showWeight: 3 }), ad('never', { showWeight: 0 }))
    expect(picks(6)).toBe('heavy light heavy heavy heavy light')
    expect(AdvertManager.getModelById(ad('heavy'))?.showNumberLocal).toBe(4)
    expect(StatUtil.adView).toHaveBeenCalledTimes(6)
  })

  // The server counts per weight are 100 / 5 = 20 and 10 / 2 = 5. The lower one wins, as weight
  // only breaks ties.
  test('prefers the advert that the server has shown least for its weight', () => {
    merge(ad('ahead', { showWeight: 5, showNumber: 100 }), ad('behind', { showWeight: 2, showNumber: 10 }))
    expect(picks(1)).toBe('behind')
  })

  test('an advert that is not stored is answered, but not counted', () => {
    expect(AdvertManager.filterBestAd([ad('a')])?.id).toBe('a')
    expect(StatUtil.adView).not.toHaveBeenCalled()
    expect(localStorage.getItem(KEY)).toBeNull()
  })

  // An end time that cannot be read hides the advert. Content that is not JSON leaves it an
  // ordinary advert: shown to others, hidden from a VIP.
  test('keeps to the place and the time of validity; a VIP sees only what is no advert', () => {
    const [past, future] = ['2001-01-01 00:00:00', '2999-01-01 00:00:00']
    merge(
      ad('open', NO_AD),
      ad('running', { startTime: past, endTime: future, advertisingContent: 'not json' }),
      ad('over', { endTime: past }),
      ad('early', { startTime: future }),
      ad('unreadable end', { endTime: 'soon' }),
      ad('elsewhere', { advertisingType: 19 }),
    )
    expect(ids(AdvertManager.getLocalByType(PLACE))).toEqual(['open', 'running'])
    CacheUserTool.user = UserDataModel.of({ vipID: '10001' })
    expect(ids(AdvertManager.getLocalByType(PLACE))).toEqual(['open'])
  })

  // A matchID below 1 means unbound. An equal matchID is not enough when the advert names another
  // sport.
  test('a match shows its own and the unbound adverts', () => {
    merge(
      ad('unbound', { matchID: 0 }),
      ad('match', { matchID: 5, sportType: 1 }),
      ad('competition', { competitionID: 9 }),
      ad('other match', { matchID: 6 }),
      ad('other sport', { matchID: 5, sportType: 0 }),
      ad('other competition', { competitionID: 8 }),
    )
    const match = { matchID: 5, sportType: 1, competitionID: 9 }
    expect(ids(AdvertManager.getMatAdListByTypeAndMatchModel(PLACE, match))).toEqual([
      'competition',
      'match',
      'unbound',
    ])
  })

  // Without a match the list comes back before the system filter is applied, so both adverts are
  // in it. The model method filters again by itself: otherwise 'system' would win with its weight
  // of 9.
  test('system adverts go on request, or for an advert-free competition', () => {
    merge(ad('system', { isSys: true, showWeight: 9 }), ad('notice', { isSys: true, ...NO_AD }))
    const filter = { isFilterSysAd: true }
    const list = AdvertManager.getMatAdListByTypeAndMatchModel
    expect(ids(list(PLACE, {}, filter))).toEqual(['notice'])
    expect(ids(list(PLACE, { compVIPID: '10004' }))).toEqual(['notice'])
    expect(ids(list(PLACE, undefined, filter))).toEqual(['notice', 'system'])
    expect(AdvertManager.getMatAdModelByTypeAndMatchModel(PLACE, undefined, filter)?.id).toBe('notice')
  })
})

test('showings, hits and clicks reach the service', async () => {
  await startLocalService()
  const adClick = vi.spyOn(StatUtil, 'adClick').mockImplementation(() => {})
  const fetchFirst = async () => (await new RequestTool().match.getLivePlayerAdvertising(2))[0]
  const advert = await fetchFirst()

  await AdvertManager.advertisingHits(advert)
  expect(advert.showNumber).toBe(1)
  AdvertManager.reportClick(advert)
  AdvertManager.reportShow(advert)
  // reportShow does not wait for its request, so the server's count has to be polled.
  await expect.poll(async () => (await fetchFirst()).showNumber).toBe(2)
  // Nothing else here writes the store, so the stored count shows that fetching merges its answer
  // into it.
  expect(AdvertManager.getModelById(advert)?.showNumber).toBe(2)
  expect(adClick).toHaveBeenCalledExactlyOnceWith(advert)

  // The count goes up only on a reply with status 1, which an unknown id does not get.
  const unknown = ad('unknown')
  await AdvertManager.advertisingHits(unknown)
  expect(unknown.showNumber).toBe(0)
})
