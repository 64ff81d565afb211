/*
 * Checks the figures of the player card and the path from the poster maker to the finished poster.
 * One player with known shots serves most of the tests, and the maker's state is mounted without
 * its page. The cases cover the ring and bars, the choice of three figures, the live data taken
 * over at the opening, and the removal of poster files.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { BkbPlayerModel } from '@/models/match/bkb_player_model'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { files } from '@/platform/files'
import { PlayerDataPageRouter } from '@/routes/entity/match_routers'
import { G } from '@/utils/g'
import { ringSections, shootingRows } from './card/shooting'
import { PlayerDataCusResViewState } from './poster/player_data_cus_res_body'
import { PlayerDataCusViewState } from './poster/player_data_cus_state'

// The map of live matches is shared by the whole module, so an entry left behind would reach the
// next test.
afterEach(() => MatchWebSocketCache.matchMap.clear())

/**
 * The shots add up to the score: 5 twos, 2 threes and 4 free throws make 10 + 6 + 4 = 20.
 */
const player = BkbPlayerModel.fromJson({
  ...{
    playerID: 7,
    photo: 'mine',
    score: 20,
    totalBoards: 5,
    assists: 3,
    steals: 1,
    error: 3,
    shootNum: 7,
    shots: 9,
  },
  ...{ twoShotNum: 5, twoShots: 6, threeShotNum: 2, threeShots: 3, freeThrowNum: 4, freeThrows: 4 },
})
const maker = (args: Partial<PlayerDataPageRouter>) =>
  new PlayerDataCusViewState({ args: PlayerDataPageRouter.of(args) }).mount()
const values = (state: PlayerDataCusViewState) => state.entries.map(({ value }) => value).join(' ')

test('the ring and the bars tell how the points were scored', () => {
  expect(ringSections(player).map(({ start, share }) => `${start} ${share}`)).toEqual([
    '0 0.2',
    '0.2 0.5',
    '0.7 0.3',
  ])
  // A score without any made shots can't be divided into sections, so the ring is one white piece.
  expect(ringSections(BkbPlayerModel.of({ score: 4 }))).toEqual([{ color: '#fff', start: 0, share: 1 }])
  expect(shootingRows(BkbPlayerModel.of({ twoShotNum: 29, twoShots: 100 })).slice(0, 2)).toMatchObject([
    { count: '29-100', percent: 29 },
    { count: '0', percent: 0 },
  ])
})

test('the maker offers eight figures, and takes three in the order chosen', async () => {
  const toast = vi.spyOn(G, 'toast').mockImplementation(() => {})
  const state = maker({ player })
  // 7 of 9 shots is 77.8 percent and expected as 77%, so cut off and not rounded. Without a player
  // seven figures are dashes, but the last is 0.
  expect([values(state), values(maker({}))]).toEqual(['20 5 3 1 0 77% 2 24', '- - - - - - - 0'])
  // Three figures are chosen from the start, so this fourth is refused with the first toast.
  // Dropping the score leaves two, which create refuses with the second. The last toggle then
  // succeeds and puts its figure at the end.
  state.toggle(state.entries[7])
  state.toggle(state.entries[0])
  await state.create()
  state.toggle(state.entries[7])
  expect(toast.mock.calls.flat()).toEqual(['最多只能添加三项', '请选择三项数据再生成海报'])
  expect(state.router.chosenStats.map(({ label }) => label)).toEqual(['篮板', '助攻', '效率'])
})

test('the poster has the live line and score, and the photo that it was given', () => {
  const ids = { matchID: 5, sportType: 1 }
  const entry = new MatchWebSocketCache(MatInfoDataModel.of({ ...ids, awayScoreAll: 61 }))
  // The live entry has the same player with 23 points but no photo. The poster must take the score
  // from here and the photo from the arguments; likewise the away score is the live 61, not the 58
  // that was passed.
  entry.bkbStat = { playerCount: { awayPlayers: [BkbPlayerModel.of({ playerID: 7, score: 23 })] } }
  MatchWebSocketCache.put(entry)
  const { router } = maker({
    player,
    match: MatDetailModel.of({ ...ids, awayScoreAll: 58 }),
    isHomeTeam: false,
  })
  expect([router.chosenStats[0].value, router.player?.photo, router.match?.awayScoreAll]).toEqual([
    '23',
    'mine',
    61,
  ])
})

test('the poster can be shared again and again, and goes with its page', async () => {
  const poster = '/documents/QrCode/poster.png'
  await files.write(poster, 'picture')
  const shared: string[] = []
  // Reports success at once, so that a second share can follow the first, and notes the path that
  // was shared.
  vi.spyOn(G, 'showShareMenu').mockImplementation((options) => {
    shared.push(options?.imagePath ?? '')
    options?.callback?.('success')
  })
  const state = new PlayerDataCusResViewState({ args: PlayerDataPageRouter.of({ poster }) }).mount()
  await state.share()
  await state.share()
  expect(shared).toHaveLength(2)
  state.unmount()
  // Files are deleted asynchronously after the unmount, hence the waiting. Neither the poster nor
  // a path given to the share menu may remain.
  await vi.waitFor(async () => {
    expect(await Promise.all([poster, ...shared].map((path) => files.exists(path)))).not.toContain(true)
  })
})
