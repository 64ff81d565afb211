/*
 * Exercises the push handlers from the outside: raw envelopes go into the service's updateScore,
 * and the effects are read back from the match cache, the providers and the event bus. The cache,
 * the providers and the chat room are set up anew before each test, with match 7 subscribed for
 * three sports. Nearly all helpers and expectations rely on that match ID.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { GiftMsgEventModel } from '@/models/chat/gift_events'
import { FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import { ChatTools } from '@/utils/chat/chat_tools'
import { G } from '@/utils/g'
import { ScorePushReqService } from '../score_push_req_service'

const service = new ScorePushReqService()
/**
 * Each payload becomes an item of its own for match 7, so one call can test how several items of
 * an envelope affect each other.
 */
const envelope = (action: string, ...payloads: unknown[]) => ({
  action,
  data: payloads.map((data) => ({ dataID: '7', data })),
})
const push = (action: string, ...payloads: unknown[]) => service.updateScore([envelope(action, ...payloads)])
const entry = (sportType: number) => MatchWebSocketCache.find({ matchID: 7, sportType })

function subscribe(sportType: number, matchID = 7) {
  service.joinScorePush([MatInfoDataModel.of({ matchID, sportType })], PageIndexType.listPages)
}

/**
 * The chat handler doesn't wait for the message to be added, so the list is read only after a turn
 * of the event loop. The newest message comes first.
 */
async function chat() {
  await G.sleep(0)
  return Provider.of(ChatModelNoti).chatMsgList
}

// Leaves exactly three cache entries, 7 with sports 0, 1 and 4, which the size check further down
// counts on.
beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
  ChatTools.getInstance().rID = '71'
  for (const sportType of [0, 1, 4]) subscribe(sportType)
})

describe('a batch', () => {
  // Two warnings are due: one for the bare string, one for the score of 'x'. The unknown action
  // has no handler and is passed over silently. The football item after the bad one still counts,
  // hence 2, and so does the basketball envelope, hence 30.
  it('loses no envelope or item to another that is unreadable, and reports those', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
    service.updateScore([
      'no envelope',
      envelope('Unknown', {}),
      envelope('FBScore', { status: 1, score: [1, 0] }, { score: ['x'] }, { status: 1, score: [2, 0] }),
      envelope('BtBScore', { aScore: [30] }),
    ])
    expect([0, 1].map((sportType) => entry(sportType)?.matchInfo.homeScoreAll)).toEqual([2, 30])
    expect(warn).toHaveBeenCalledTimes(2)
  })

  // Covers a match ID of 0, no match ID, an item without a payload, an envelope without items and
  // an empty one. None may add a cache entry.
  it('changes nothing without a match or a payload', () => {
    const data = [{ dataID: '0', data: { score: [1, 0] } }, { data: { score: [1, 0] } }, { dataID: '8' }]
    service.updateScore([{ action: 'FBScore', data }, { action: 'FBScore' }, {}])
    expect(MatchWebSocketCache.matchMap.size).toBe(3)
  })

  it('is heard by the row of its match alone', () => {
    // Match 7 is among these and already has its entry. With listeners on all entries, a single
    // score push must call one of them, once.
    for (let id = 1; id <= 500; id++) subscribe(0, id)
    const heard: string[] = []
    for (const [key, each] of MatchWebSocketCache.matchMap) each.addListener(() => heard.push(key))
    push('FBScore', { status: 1, score: [1, 0] })
    expect(heard).toEqual(['7_0'])
  })
})

describe('scores', () => {
  const set = (quarterID: number, homeScore: number, awayScore: number) => ({
    quarterID,
    homeScore,
    awayScore,
  })
  // With an empty aScore both sides still get six periods of 0.
  const zeros = [0, 0, 0, 0, 0, 0]

  // The first two rows differ only in scoreAll: at [0, 0] the score of 1-0 stands, at [2, 1] it is
  // replaced. Numbers sent as text are read as numbers. In the last row the sets keep the order of
  // the push, 2 before 1, and the overall score follows as a last column.
  it.each([
    [
      'FBScore',
      0,
      { score: ['1', '0'], scoreAll: [0, 0] },
      { matchInfo: { homeScoreAll: 1, awayScoreAll: 0 } },
    ],
    [
      'FBScore',
      0,
      { score: ['1', '0'], scoreAll: [2, 1] },
      { matchInfo: { homeScoreAll: 2, awayScoreAll: 1 } },
    ],
    [
      'FBScore',
      0,
      { score: [1, 1], scorePoint: [4, 3] },
      { matchInfo: { homeScorePoint: 4, awayScorePoint: 3 } },
    ],
    ['FBScore', 0, { score: [0, 0] }, { ftbEventList: [], ftbStatList: [] }],
    [
      'BtBScore',
      1,
      { aScore: [], time: '75', paused: true, pausedType: 2 },
      {
        matchInfo: { status: 0, homeScoreAll: 0, proceedTime: 75 },
        scoreCount: { homeList: zeros, awayList: zeros, aScoreOT: [] },
        paused: true,
        pausedType: 2,
      },
    ],
    [
      'TMatchScore',
      4,
      { sportType: 4, status: 1, currentQuarter: 1 },
      { matchInfo: { quarterScores: [set(1, 0, 0)] } },
    ],
    [
      'TMatchScore',
      4,
      { sportType: 4, homeScoreAll: 1, awayScoreAll: 1, quarterScores: [set(2, 25, 20), set(1, 23, 25)] },
      { scoreCount: { homeList: ['25', '23', '1'], awayList: ['20', '25', '1'] } },
    ],
  ])('%s of sport %i: %j', (action, sportType, payload, expected) => {
    push(action, payload)
    // Compares only the fields that a row names, but a list has to match in length too.
    expect(entry(sportType)).toMatchObject(expected)
  })
})

describe('the final whistle', () => {
  const ended = { status: 10, score: [1, 1], scorePoint: [4, 3] }
  const goal = { type: 0, time: 90, teamType: 1 }
  // The score adds the shoot-out to the goals: 1 + 4 and 1 + 3 give 5-4.
  const whistle = { type: FtbEventType.matchEnd, playerName: '比赛结束', score: '5-4', teamType: 2 }

  it('ends the timeline once, with the shoot-out counted in', () => {
    // The empty event list in the second item must not wipe the goal. The ending then takes its
    // time of 90 from that goal, and the repeated final score adds no second ending.
    push('FBMatchEvent', { fbEventDatas: [goal] }, { fbEventDatas: [] })
    push('FBScore', ended, ended)
    expect(entry(0)?.ftbEventList).toMatchObject([goal, { ...whistle, time: 90 }])
  })

  // Here the ending exists before the goal arrives, and must still come last.
  it('outlasts events that come after it', () => {
    push('FBScore', ended)
    push('FBMatchEvent', { fbEventDatas: [goal] })
    expect(entry(0)?.ftbEventList).toMatchObject([goal, whistle])
  })
})

describe('basketball statistics', () => {
  const player = (playerID: number, playerNo: string, photo = '') => ({
    playerID,
    playerNo,
    photo,
    home: true,
  })
  const shown = () => entry(1)?.bkbStat

  it('sorts the players by shirt and keeps the photos that are unambiguous', () => {
    // Player 2 appears twice with different photos, which makes the ID ambiguous for the next
    // push.
    push('BBMatchStat', { playerStats: [player(1, '10', 'one'), player(2, '4', 'a'), player(2, '5', 'b')] })
    // Player 1 gets the photo 'one' back and player 2 gets none. The shirt 'x' counts as 0 and
    // comes first. The last row has no home flag, so it lands on the away side, where no earlier
    // photo is known for its ID.
    push('BBMatchStat', { playerStats: [player(1, '10'), player(2, '4'), player(3, 'x'), { playerID: 1 }] })
    expect(shown()?.playerCount).toMatchObject({
      homePlayers: [player(3, 'x'), player(2, '4'), player(1, '10', 'one')].map(({ home, ...row }) => row),
      awayPlayers: [{ photo: '' }],
    })
  })

  it('keeps the second entry of a long best-player list, and the parts that a push leaves out', () => {
    const best = (second: string) => ({
      key: '得分',
      sort: 2,
      homeList: ['1', second, 'n'],
      awayList: ['2', second],
    })
    push('BBMatchStat', { playerStats: [player(1, '1')], theBest: [best('old')] })
    // Has no playerStats, so the single player from the push before must survive. Only the home
    // list has three entries, so only there does 'old' replace 'new'.
    push('BBMatchStat', { teamStats: [{}], theBest: [best('new'), { key: '篮板', sort: 1 }] })
    // Without player or team rows the push is ignored as a whole, so its empty lists clear
    // nothing.
    push('BBMatchStat', { playerStats: [], teamStats: [], theBest: [] })
    expect(shown()?.optimal).toMatchObject([
      { key: '篮板' },
      { homeList: ['1', 'old', 'n'], awayList: ['2', 'new'] },
    ])
    expect(shown()?.playerCount?.homePlayers).toHaveLength(1)
  })

  it('compares a side with one that has no row', () => {
    const shots = {
      shots: 29,
      shotsAll: 200,
      threeShots: 1,
      threeShotsAll: 8,
      freeThrows: 2,
      freeThrowsAll: 3,
    }
    // Both fouls and foul are sent, with different values, to show that the table takes fouls, 6.
    // The away side has no row, so its cells show 0 or 0/0.
    push('BBMatchStat', { teamStats: [{ home: true, ...shots, fouls: 6, foul: 1, paused: [1, 2] }] })
    const rows = shown()?.fullCount?.map(({ title, home, away }) => `${title} ${home} ${away}`)
    expect(rows).toHaveLength(18)
    expect(rows).toEqual(
      expect.arrayContaining([
        ...['投篮 200 0', '投篮命中 29 0', '投篮命中率 14 0', '三分命中率 13 0'],
        ...['罚球 2/3 0/0', '罚球命中率 67 0', '犯规 6 0'],
      ]),
    )
    expect(entry(1)?.matchInfo.homePaused).toEqual([1, 2])
  })
})

describe('text live', () => {
  it.each([
    ['BBMatchTextLive', ['3', '1']],
    ['FBMatchTextLive', []],
  ])('%s hands over every line, and puts %j into the chat', async (action, broadcasts) => {
    const lines: unknown[] = []
    Provider.of(MatTxtLiModel).register({ matchID: 7, sportType: 1 }, (registry) =>
      lines.push(registry.getValue(7)[0]?.msg),
    )
    // The null payload still calls the listener, which then finds no line and records undefined.
    push(action, ...[1, 0, 3].map((showType) => ({ showType, msg: `${showType}` })), null)
    // Match 8 is subscribed as well, yet its line must reach neither the listener of match 7 nor
    // the chat, although its showType of 1 would qualify for basketball.
    subscribe(1, 8)
    service.updateScore([{ action, data: [{ dataID: '8', data: { showType: 1, msg: 'another match' } }] }])
    expect(lines).toEqual(['1', '0', '3', undefined])
    expect((await chat()).map((message) => message.chatMsg)).toEqual(broadcasts)
  })
})

describe('the chat room', () => {
  // The name of eleven characters is cut to ten and three asterisks on screen, while the nick list
  // gets it whole. A text without the full entry wording, or of another type, adds only the
  // sender.
  it.each([
    [1, '欢迎张三进入直播间', '欢迎张三进入直播间', ['张三']],
    [
      1,
      '欢迎一二三四五六七八九十百进入直播间',
      '欢迎一二三四五六七八九十***进入直播间',
      ['一二三四五六七八九十百'],
    ],
    [1, '欢迎$&进入直播间', '欢迎$&进入直播间', ['$&']],
    [1, '欢迎张三', '欢迎张三', []],
    [0, '欢迎李四进入直播间', '欢迎李四进入直播间', []],
  ])('shows a message of type %i, %s', async (type, chatMsg, shown, names) => {
    // The text doubles as the room ID, which gives each case a nick list of its own.
    ChatTools.getInstance().rID = chatMsg
    push('ChatRoom', { type, chatMsg, nickName: '小王', chatRoomId: chatMsg })
    // Zero-width spaces are taken out first, since they would make texts that look alike unequal.
    expect((await chat())[0].chatMsg?.replaceAll('\u200b', '')).toBe(shown)
    expect(G.getNickList(chatMsg)).toEqual(['小王', ...names])
  })

  it('drops type 2, announces gifts, and shows nothing while the room is shielded', async () => {
    const gifts = vi.fn()
    const stop = G.eventBus.on(GiftMsgEventModel, gifts)
    push('ChatRoom', { type: 2 }, { type: 3 }, { type: 0 })
    ChatTools.getInstance().isShield = true
    push('ChatRoom', { type: 0 })
    // The flag sits on a shared instance and the setup doesn't reset it, so it has to be put back
    // here for later tests.
    ChatTools.getInstance().isShield = false
    expect(await chat()).toMatchObject([{ type: 0 }, { type: 3 }])
    expect(gifts.mock.calls).toMatchObject([[{ msg: { type: 3 } }]])
    stop()
  })
})

// The first push must displace the count seeded under 'other'. In the second, one unreadable item
// spoils the whole push, so 12 stays and not 13.
it('replaces the like counts with those of a push that can be read whole', () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const likes = Provider.of(LiveRoomLikeCountModelNoti)
  likes.update(5, 'other')
  push('ChatRoomLike', { likeCount: 12 })
  push('ChatRoomLike', { likeCount: 13 }, { likeCount: 'many' })
  expect(likes.likeCountList).toMatchObject([{ dataID: '7', data: { likeCount: 12 } }])
})
