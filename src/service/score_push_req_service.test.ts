/*
 * Pins down which group commands the score push service sends and when it asks the server again,
 * with the socket and the match request replaced by fakes. A test subscribes matches or rooms,
 * then reads the captured frames, mostly through a helper that also empties them. The match cache,
 * the providers and the frames start afresh before each test, while the room counts live in the
 * service's module and are brought down by quitting. The last block drives the merging of
 * challenge rounds, which joins room groups through the same socket.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { MatchWebSocketCache } from '@/cache/match_web_socket_cache'
import { PageIndexType } from '@/common/page_index_type'
import { MatDataModel } from '@/models/match/mat_data_model'
import { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { Provider } from '@/platform/notifier'
import { MatTxtLiModel } from '@/provider/mat_txt_li_model'
import { DataTool } from '@/utils/sport/data_tool'
import { NativeSocketTool } from './native_socket_tool'
import { ScorePushReqService } from './score_push_req_service'

/**
 * Vitest lifts the mock factory above the imports, so the function it uses has to be hoisted too.
 */
const matchListByIds = vi.hoisted(() => vi.fn())
vi.mock('@/request/request_tool', () => ({
  RequestTool: class {
    match = { matchListByIds }
  },
}))

const { listPages, homePage, matchDetail } = PageIndexType
const service = new ScorePushReqService()
const match = (matchID: number | undefined, sportType = 0, more: Partial<MatInfoDataModel> = {}) =>
  MatInfoDataModel.of({ matchID, sportType, ...more })
const many = (length: number) => Array.from({ length }, (_, n) => match(n + 1))

let commands: { Command: string; Action: string; IDs: string[]; Timestamp: number | null }[]
/**
 * Splicing drains the list, so each call shows only what was sent since the last one. Several ids
 * print joined by commas.
 */
const sent = () => commands.splice(0).map(({ Command, Action, IDs }) => `${Command} ${Action} ${IDs}`)

beforeEach(() => {
  MatchWebSocketCache.matchMap.clear()
  Provider.reset()
  matchListByIds.mockReset()
  commands = []
  // Without a registration the service drops every command, and no frame would be captured.
  NativeSocketTool.isRegistered = true
  vi.spyOn(NativeSocketTool, 'sendSocketMsg').mockImplementation((frame) => commands.push(JSON.parse(frame)))
})
// One quit per id is enough, as no test ends with more than one join open on a room. A join left
// over would keep the next test's quit from being sent.
afterEach(() => service.quitGroup(['9870', '9880', 'room'], ['MatchChange', 'ChatRoomLike']))

describe('joining', () => {
  it('cuts the ids into commands of thirty, kind by kind', () => {
    service.joinGroup(new Set(many(65).map((each) => `${each.matchID}`)), ['A', 'B'])
    // 65 ids make slices of 30, 30 and 5, and all slices of one kind go out before the next kind
    // starts.
    expect(commands.map(({ Action, IDs }) => Action + IDs.length).join()).toBe('A30,A30,A5,B30,B30,B5')
    expect(commands[2]).toEqual({
      Command: 'JoinGroup',
      Action: 'A',
      Timestamp: null,
      IDs: ['61', '62', '63', '64', '65'],
    })
  })

  it('sorts matches into the score group of their sport', () => {
    // The doubled 3 is sent once, the match without an id is skipped, and sport 9 has no score
    // group, so match 5 is neither joined nor cached.
    const matches = [match(1, 4), match(2, 1), match(3), match(3), match(4, 2), match(undefined), match(5, 9)]
    service.joinScorePush(matches, listPages)
    expect(sent()).toEqual(['JoinGroup FBScore 3', 'JoinGroup BtBScore 2', 'JoinGroup TMatchScore 1,4'])
    expect([...MatchWebSocketCache.matchMap.keys()]).toEqual(['1_4', '2_1', '3_0', '4_2'])
    expect(MatchWebSocketCache.find({ matchID: 2, sportType: 1 })?.pushActions).toEqual(new Set(['BtBScore']))
  })

  it.each([
    [homePage, true],
    [listPages, false],
  ])('merges a match that page %i subscribes again; the cached flags hold: %s', (page, held) => {
    service.joinScorePush([match(1, 0, { isOnline: true, homeScoreAll: 0 })], listPages)
    const again = match(1, 0, { isOnline: false, homeScoreAll: 1 })
    service.joinScorePush([again], page)
    // The home page copies the cached flags onto the incoming match before the merge, so true
    // survives the false. The score is not among them and becomes 1 in both cases.
    expect(again.isOnline).toBe(held)
    expect(MatchWebSocketCache.find({ matchID: 1, sportType: 0 })).toMatchObject({
      pageLocation: page,
      matchInfo: { isOnline: held, homeScoreAll: 1 },
    })
  })
})

it('leaves the group of a room with the last screen that joined it', () => {
  const leave = () => service.quitGroup(['9870'], ['MatchChange'])
  for (let screens = 0; screens < 2; screens++) service.joinMatchChangeInRoom('9870')
  // Throws away the two join commands, one per screen, so that only the quits are looked at.
  sent()
  leave()
  expect(sent()).toEqual([])
  leave()
  expect(sent()).toEqual(['QuitGroup MatchChange 9870'])
})

describe('after a registration', () => {
  it('joins all that was subscribed, also while the socket was down', async () => {
    NativeSocketTool.isRegistered = false
    service.joinScorePush([match(1), match(2, 1)], listPages)
    service.joinScorePush([match(3), match(4, 4)], homePage)
    service.joinScorePush([match(5), match(6, 1)], matchDetail)
    // Match 5 is already open on its detail page, and a list that names it again must not take
    // that place: below it still gets its three detail groups and is absent from the list's
    // FBScore.
    service.joinScorePush([match(5)], listPages)
    service.joinMatchChangeInRoom('9870')
    service.joinMatchChangeInRoom(undefined)
    service.joinLiveRoomLikeCount('room')
    service.joinLiveRoomLikeCount('left')
    service.quitGroup(['left'], ['ChatRoomLike'])
    const textLive = Provider.of(MatTxtLiModel)
    const view = () => {}
    for (const id of [21, 11, 12, 13]) textLive.register({ matchID: id, sportType: id === 21 ? 1 : 0 }, view)
    textLive.remove(13, view)
    expect(sent()).toEqual([])

    NativeSocketTool.isRegistered = true
    await service.joinSocket()
    // Match 3 is missing because the home feed joins its football and basketball again itself;
    // match 4, from the same feed, is in a set-scored sport and is joined here.
    expect(sent().map((command) => command.replace('JoinGroup ', ''))).toEqual([
      ...['FBScore 1', 'BtBScore 2', 'TMatchScore 4'],
      ...['FBScore 5', 'FBMatchEvent 5', 'FBMatchStat 5'],
      ...['BtBScore 6', 'BBMatchStat 6', 'BBMatchTextLive 6', 'BBPlayingTime 6'],
      ...['FBMatchTextLive 11,12', 'BBMatchTextLive 21', 'MatchChange 9870', 'ChatRoomLike room'],
    ])
  })

  it('refreshes three hundred matches a request, whatever becomes of the other requests', async () => {
    vi.spyOn(console, 'warn').mockImplementationOnce(() => {})
    service.joinScorePush(many(650), listPages)
    // Only the first of the three requests fails. Its error is caught per slice, so the other 350
    // matches are still refreshed.
    matchListByIds.mockRejectedValueOnce(new Error('offline'))
    await service.updateMatchPushCache()
    expect(matchListByIds.mock.calls.map(([matches]) => matches.length)).toEqual([300, 300, 50])
  })

  it('neither joins nor asks for a match that is over, unless a view draws it', async () => {
    const [ended, postponed] = [{ status: 4 }, { status: 13 }]
    service.joinScorePush(
      [match(1, 0, ended), match(2, 0, ended), match(3, 0, postponed), match(4)],
      listPages,
    )
    // The listener stands for a view that draws match 2, which keeps that ended match in the first
    // round. Once it is removed, the second round has only 3 and 4.
    const leave = MatchWebSocketCache.notifierOf({ matchID: 2, sportType: 0 }).addListener(() => {})
    await service.joinSocket()
    leave()
    sent()
    await service.joinSocket()
    expect(sent()).toEqual(['JoinGroup FBScore 3,4'])
    const asked = matchListByIds.mock.calls.map(([matches]) =>
      matches.map(({ matchID }: { matchID: number }) => matchID),
    )
    expect(asked).toEqual([
      [2, 3, 4],
      [3, 4],
    ])
  })
})

describe('mergeChallengeList', () => {
  it('shows each challenge once, as its newest round with the totals, and follows it', () => {
    // Every round counts 10, so the totals show how many were merged: three rounds give 30.
    const round = (id: number, challengeMatchID: number, date: string, more = {}) =>
      match(id, 0, { isChallengeMatch: true, challengeMatchID, date, hotCount: 10, ...more })
    const matchInfos = [
      match(1, 0, { date: '12:00' }),
      round(21, 987, '10:00', { isHaveRecord: true }),
      round(23, 987, '13:00'),
      round(22, 987, '11:00', { isHaveCollectVideo: true }),
      round(30, 988, '14:00'),
      match(2, 0, { date: '09:00' }),
    ]
    const days = DataTool.mergeChallengeList([MatDataModel.of({ matchInfos }), new MatDataModel()])
    // The merged row keeps the id of the 13:00 round but the date of the earliest, 10:00, which
    // places it before the match at 12:00. A flag set on any one round holds for the row.
    expect(days?.[0].matchInfos).toMatchObject([
      { matchID: 2 },
      {
        matchID: 23,
        date: '10:00',
        hotCount: 30,
        challengeMatchNum: 3,
        isHaveRecord: true,
        isHaveCollectVideo: true,
      },
      { matchID: 1 },
      { matchID: 30, challengeMatchNum: 1 },
    ])
    // One join per challenge, not per round: three rounds of 987 share a single room.
    expect(sent()).toEqual(['JoinGroup MatchChange 9870', 'JoinGroup MatchChange 9880'])
    expect(DataTool.mergeChallengeList([])).toBeUndefined()
  })
})
