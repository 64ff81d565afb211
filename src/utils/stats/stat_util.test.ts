/*
 * Checks which visit records come out for page openings, player events, match tab lists and
 * adverts. A fake `addVisitRecord` takes the place of the service, and the tests compare its
 * recorded calls, made of name, action type and details.
 */
import { expect, test, vi } from 'vitest'
import { MatMenuType } from '@/common/match_menus'
import { DisDataModel } from '@/models/content/dis_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { MatDetailsPageRouter } from '@/routes/entity/match_routers'
import { TeamDetailsPageRouter } from '@/routes/entity/team_routers'
import { G } from '@/utils/g'
import { StatUtil } from './stat_util'

/**
 * The returned array is live: calls made afterwards appear in it. It has to be fetched before the
 * action under test, or the real `stat` would be used.
 */
function watchRecords() {
  const addVisitRecord = vi.fn()
  vi.spyOn(RequestTool.prototype, 'stat', 'get').mockReturnValue({ addVisitRecord } as never)
  return addVisitRecord.mock.calls
}

const match = (values: Partial<MatInfoDataModel>) =>
  MatDetailsPageRouter.of({ matchInfo: MatInfoDataModel.of(values) })

// The details are matched in part, so the rows leave out fields that come out undefined. The full
// name '比赛详情集锦回放' stays in the record although its rule is stored under the shorter ending.
test.each<[string, unknown, string, object]>([
  ['/liveRoomMatchDetailMain', match({ matchID: 5 }), 'Match', { MatchId: 5 }],
  ['/liveRoomMatchDetailMain', match({ competitionID: 2 }), 'CompMatch', { CompetitionId: 2 }],
  ['/teamDetailsV2', TeamDetailsPageRouter.of({ teamID: 3, competitionID: 2 }), 'CompTeam', { TeamId: 3 }],
  ['比赛详情集锦回放', { playid: 'v', mthid: 5 }, 'MatchVod', { ContentId: 'v', MatchId: 5 }],
  ['集锦回放下载', { vid: 'v' }, 'MatchVodDownload', { ContentId: 'v' }],
  ['主播节目比赛', { roomid: 'r', progid: null }, 'LiveRoomMatchLive', { LiveId: 'r' }],
  ['主播节目比赛', { roomid: 'r', progid: 'p' }, 'LiveRoomProgram', { ProgramId: 'p' }],
])('%s is recorded by its arguments (%#)', (name, args, actionType, details) => {
  const sent = watchRecords()
  StatUtil.visitRecord(name, { arguments: args })
  expect(sent).toMatchObject([[name, actionType, details]])
})

// `constructor` exists on every plain object by inheritance, so it checks that inherited keys
// aren't taken for rules. The other two swap the kinds: a map for a page, and a page record for a
// player event.
test('an unknown name, or arguments of another kind, record nothing', () => {
  const sent = watchRecords()
  StatUtil.visitRecord('constructor')
  StatUtil.visitRecord('/competitionDetails', { arguments: { competitionID: 2 } })
  StatUtil.visitRecord('比赛详情直播', { arguments: new CompPageRouter() })
  expect(sent).toEqual([])
})

test('a list of the match tab counts once in a run, a page each time it is opened', () => {
  const sent = watchRecords()
  // The second round adds just the page. The set of visited lists belongs to the module and isn't
  // reset between tests, so an earlier test here that visits football would break this one.
  for (let round = 0; round < 2; round++) {
    StatUtil.matchListVisit(MatMenuType.football)
    G.pushNamed('/competitionDetails', new CompPageRouter())
  }
  expect(sent.map(([url, type]) => `${url} ${type}`)).toEqual([
    '比赛列表-足球 IndexFootballMatch',
    '/competitionDetails Comp',
    '/competitionDetails Comp',
  ])
})

test('a banner that is an advert counts as a click on that', () => {
  const sent = watchRecords()
  StatUtil.mainSlideClick(DisDataModel.of({ contentID: '7', isShowAdFlag: true }))
  expect(sent).toEqual([['广告被点击', 'AdClick', { ContentId: '7' }]])
})
