/*
 * Checks what the posters show through their data and not their markup: the columns, the goals,
 * the set scores and the order of players. The first two tests start a local service and take its
 * showcase matches through the same `loadSections` that the poster uses. The last two build their
 * records by hand and need no service.
 */
import { startLocalService } from '@test/local_service'
import { expect, test } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { MatDetailModel } from '@/models/match/mat_detail_model'
import { PlayerInfoModel } from '@/models/player/player_info_data_model'
import { RequestTool } from '@/request/request_tool'
import { rowCells, TITLES } from './poster/player_table'
import { loadSections, readSections } from './poster/sections'
import { byNumber, numberOf } from './squad/player_order'

const loaded = async (matchID: number, sportType: number) => {
  // A match that isn't found fails right here, and not later at some missing property.
  const match =
    (await new RequestTool().matchDetails.matchInfo({ matchID, sportType })) ?? expect.unreachable()
  return { match, sections: await loadSections(match) }
}

test("basketball's box scores have the columns of the match's scoring mode", async () => {
  const { showcase } = (await startLocalService()).world
  const of = async ({ id }: { id: number }) => {
    const { match, sections } = await loaded(id, 1)
    return { titles: rowCells(TITLES, match).join(' '), sections, match }
  }
  const usual = await of(showcase.twoOvertimes)
  expect(usual.titles).toBe('时间 得分 篮板 助攻 抢断 盖帽 二分 三分 罚球 前板 后板 犯规 失误')
  const [home] = usual.sections.boxScores
  // The total is the last line of a side, and its score has to agree with the match's own.
  expect(home.at(-1)).toMatchObject({ playerName: '总计', score: usual.match.homeScoreAll })
  expect((await of(showcase.scoringMode1)).titles).toBe(
    '时间 得分 篮板 助攻 抢断 盖帽 二分 三分 罚球 犯规 失误',
  )
  expect((await of(showcase.scoringMode2)).titles).toBe(
    '时间 得分 篮板 助攻 抢断 盖帽 二分 三分 四分 扣篮 罚球 前板 后板 犯规 失误',
  )
  expect((await of(showcase.noPlayingTimes)).titles).not.toContain('时间')
})

test('a football poster has all goals and nothing else', async () => {
  const { showcase } = (await startLocalService()).world
  const { match, sections } = await loaded(showcase.penalties.id, 0)
  // Events of status 11 are taken out before counting. What is left must equal each side's full
  // score, home first.
  const inPlay = sections.goals.map((goals) => goals.filter(({ status }) => status !== 11).length)
  expect(inPlay).toEqual([match.homeScoreAll, match.awayScoreAll])
})

test('the first set counts for a poster whose match was loaded before it', () => {
  const match = MatDetailModel.of({ matchID: 9, sportType: 2, status: 1, quarter: 0 })
  // The cached copy is one quarter ahead of the record, which still says 0. Reading the record's
  // quarter would miss the set that has begun.
  const live = Object.assign(match.toMatchInfo(), { quarter: 1 })
  MatchWebSocketCache.put(new MatchWebSocketCache(live))
  const sectionList = [{ homeList: ['0'], awayList: ['0'] }]
  const { scores } = readSections([{ sectionType: 27, sectionList }], match)
  expect(scores).toEqual({ homeList: ['0', '0'], awayList: ['0', '0'] })
})

test('players stand in the order of their numbers, odd ones last', () => {
  const players = ['10', '2号', '07', '7', 'A', undefined, 'B1'].map((playerNo) =>
    PlayerInfoModel.of({ playerNo }),
  )
  // "2号" counts as 2, and "7" comes before "07" although it was given after it. A missing number
  // is shown as "-" and stands with the odd ones.
  expect(players.sort(byNumber).map(numberOf)).toEqual(['2', '7', '07', '10', '-', 'A', 'B1'])
})
