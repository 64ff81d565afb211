/*
 * Pins the number codes that tie a feed item to its kind and sport, in both directions: from a
 * picker list to a code, and from a code to a caption or a page. Items are built with
 * DisDataModel.fromJson, so the JSON field names are covered too. Navigation is observed through a
 * mocked G, and no page is opened.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DisDataModel } from '@/models/content/dis_data_model'
import { OrganiRelatType } from './organi_relat_type'

/**
 * vi.mock is moved above the imports, so the object its factory uses has to be created by
 * vi.hoisted.
 */
const G = vi.hoisted(() => ({ pushNamedCallBack: vi.fn(), toast: vi.fn() }))
vi.mock('@/utils/g', () => ({ G }))
beforeEach(() => void vi.clearAllMocks())

// Sport 5 is past the end of the match table and gives undefined. Lists 1 and 11 lie outside 2 to
// 9 and fall back to 20.
test.each([
  [2, 0, 0],
  [3, 4, 35],
  [3, 5, undefined],
  [4, 1, 6],
  [6, 3, 32],
  [7, 0, 2],
  [8, 3, 5],
  [1, 0, 20],
  [11, 0, 20],
])('an object of list %i and sport %i is stored as type %s', (kind, sport, type) => {
  expect(OrganiRelatType.getRelatedType(kind, sport)).toBe(type)
})

// Types 5 and 30 get the same data but read different fields of it. A player (4) has no caption,
// even with a srcName.
test.each([
  [-1, { topicNames: '足球,联赛,决赛' }, '足球 联赛 决赛'],
  [33, { relatedData: { homeTeamName: 'A', awayTeamName: 'B', homeScore: '2,4' } }, 'A2:0B'],
  [0, { relatedData: { homeTeamName: 'A' } }, ''],
  [5, { relatedData: { competitionName: '市长杯', teamName: 'A' } }, '市长杯'],
  [30, { relatedData: { competitionName: '市长杯', teamName: 'A' } }, 'A'],
  [10, {}, ''],
  [20, { srcName: '校园圈' }, '校园圈'],
  [4, { srcName: '校园圈' }, ''],
])('the caption of type %i', (type, json, caption) => {
  expect(OrganiRelatType.getRelatedNameByType(type, DisDataModel.fromJson(json))).toBe(caption)
})

// Type 31 stands third among the match types, hence sport 2. The ID 'x' is not all digits, so the
// team page opens with an undefined teamID. Organization type 12 switches the ID from relatedID to
// relatedTypeID.
test.each([
  [
    { relatedType: 31, relatedData: { matchID: 8 } },
    '/liveRoomMatchDetailMain',
    { matchInfo: { sportType: 2, matchID: 8 } },
  ],
  [
    { relatedType: 5, relatedData: { competitionID: 3 } },
    '/competitionDetails',
    { sportType: 1, competitionID: 3 },
  ],
  [{ relatedType: 34, relatedTypeID: 'x' }, '/teamDetailsV2', { sportType: 4, teamID: undefined }],
  [{ relatedType: 4, relatedTypeID: '9' }, 'playerDetails', { sportType: 0, playerID: 9 }],
  [{ relatedType: 10, relatedID: 1, relatedTypeID: '2' }, '/organizationDetails', { organizationID: 1 }],
  [
    { relatedType: 10, relatedID: 1, relatedTypeID: '2', relatedData: { organizationType: 12 } },
    '/organizationIndex',
    { organizationID: 2 },
  ],
  [{ relatedType: 20, circle: { circleId: 'c' } }, '/circle', 'c'],
])('%j opens %s', (json, name, args) => {
  OrganiRelatType.goRelatedDetail(DisDataModel.fromJson(json))
  // Extra fields in the arguments are allowed, but a second call would fail the match.
  expect(G.pushNamedCallBack.mock.calls).toMatchObject([[name, args]])
})

// Type 0 without a matchID is still handed to MatDetailView, so the refusal happens there and not
// in goRelatedDetail.
test.each([{}, { relatedType: 20 }, { relatedType: -1 }, { relatedType: 0 }])('%j opens nothing', (json) => {
  OrganiRelatType.goRelatedDetail(DisDataModel.fromJson(json))
  expect(G.pushNamedCallBack).not.toHaveBeenCalled()
})
