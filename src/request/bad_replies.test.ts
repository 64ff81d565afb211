/*
 * Runs the calls of the request groups against malformed, refused and missing replies, and checks
 * that they answer or fail with an error the user can read. The calls are collected from the
 * modules themselves, so a new method is covered without being listed here. `outcomeOf` makes one
 * call against one reply, and the tests judge its answer or failure. The name lists hold the
 * exceptions, and the last two tests compare theirs in full.
 */
import { answer, ok } from '@test/replies'
import { beforeEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { ReModel } from '@/models/account/report_models'
import { UserDataModel } from '@/models/account/user_data_model'
import { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { ArchiveDataModel } from '@/models/career/archive_data_model'
import { UserRequestClaimModel } from '@/models/career/user_request_claim_model'
import { OrganiCooperApplyModel } from '@/models/organization/cooperation'
import { CareerOpenInputNameDialog } from '@/pages/career/career_open_input_name_dialog'
import { type Json, Model } from '@/platform/model'
import { toastOverlay } from '@/platform/overlay'
import { ReadableError } from '@/platform/readable_error'
import { G } from '@/utils/g'
import { NetStateTool } from '@/utils/host/net_state_tool'
import { type HttpClient, TransportError } from './http_client'
import { RequestGroup } from './request_group'
import { RequestTool } from './request_tool'

type Group = new (client: HttpClient) => Record<string, (...args: unknown[]) => Promise<unknown>>

/**
 * `constructor` is an own property of each prototype, so it would otherwise be taken for a call.
 */
const NO_REQUEST = ['constructor', 'showGraphValidateCode']

/**
 * Loaded eagerly because `test.each` needs the finished table while the tests are being defined.
 */
const modules = import.meta.glob<Json>(['./request_*.ts', '!./*.test.ts'], { eager: true })
/**
 * The prototype check lets subclasses of `RequestGroup` through but not the class itself. Methods
 * are not enumerable, hence `getOwnPropertyNames`.
 */
const calls = Object.values(modules)
  .flatMap((module) => Object.values(module))
  .filter((type): type is Group => typeof type === 'function' && type.prototype instanceof RequestGroup)
  .flatMap((type) =>
    Object.getOwnPropertyNames(type.prototype)
      .filter((method) => !NO_REQUEST.includes(method) && !method.startsWith('_'))
      .map((method) => ({ group: type.name, method })),
  )

/** The other calls get one record without a value. */
const ARGUMENTS: Record<string, unknown[]> = {
  adEventCallback: [new LiPlayerAdvert(), 1],
  addStadium: [[], {}, {}],
  coachingCareerUpdate: [true, '1', {}],
  getData: [{ method: 'post', path: 'Any' }],
  getHuatiHomeHead: [],
  giftGiving: [{ order: {} }],
  giftGivingCompetition: [{ order: {} }],
  matchListByIds: [[]],
  matchLiveAuth: [],
  organizationCooperationApply: [new OrganiCooperApplyModel()],
  playerUpdate: [0, new ArchiveDataModel()],
  refereeCareerUpdate: [true, '1', {}],
  report: [new ReModel()],
  updateDetail: [new UserDataModel()],
  updateStadium: [[], {}, {}],
  userReqClaim: [new UserRequestClaimModel()],
}

/** Nobody waits for these: they neither fail nor say that the device is offline. */
const BACKGROUND =
  `addDeviceRecord addPageVisitRecord addVisitRecord adEventCallback adLivePlayerAdvertisingHitsCallBack
  cityTxCode getLaunchData getLivePlayerAdvertising getMatchCilckCallback getWebSocketKey historyChatMsgList
  postUserActivityEvent updateLikeCount`.split(/\s+/)

/** These answer even without a connection. */
const NEVER_FAIL = [...BACKGROUND, 'getData', 'signUrl']

/** These answer nothing without data: their callers read that as no rows, or must tell it from them. */
const NO_DATA_IS_NOTHING =
  `getBackgroundMusic getHotPlayersData getHotTeamsListData getMatchAuthorLiveRecord getMatchListDayRank
  getMatchLiveSources getMyIsFavorite getMyLiveAuthorRates getRechargeList getRecommendFollows getRelatedNews
  liveRoomMenus`.split(/\s+/)

/** Lists beside others that show, such as suggestions and stages; the rest is told by a toast. */
const REFUSED_IS_EMPTY = [
  'getCompPeriodList',
  'getData',
  'getLivePlayerAdvertising',
  'getQueryHotWord',
  'teamJoins',
]

const NESTED_KEYS =
  'id list groupData matchInfos modeData orders configData displayDatas signature payType'.split(' ')
/**
 * Puts the same wrong value under each key: `junk(7)` is `{ id: 7, list: 7, … }`. This reaches
 * code that reads one level below the data.
 */
const junk = (value: unknown) => Object.fromEntries(NESTED_KEYS.map((key) => [key, value]))
const BAD_DATA = [undefined, null, 7, 'text', true, {}, [], [null, 7, 'text', []], [{}], [junk([7])]]
/**
 * Four broken or refused envelopes, then 16 accepted ones with wrong data: the ten above and six
 * nested by `junk`.
 */
const BAD_ENVELOPES: Json[] = [
  {},
  { code: '200', msg: 7, status: {} },
  { code: 500, msg: '服务繁忙' },
  { code: 403 },
  ...[...BAD_DATA, ...[null, 7, 'text', {}, [null, 7], [{}]].map(junk)].map(ok),
]
/**
 * Functions, because the body of a `Response` can be read only once and each call needs a fresh
 * one. The 502 has a valid JSON body, so there the status alone must make it fail.
 */
const NO_REPLIES = [
  () => new Response('<html>'),
  () => new Response(''),
  () => new Response('{}', { status: 502 }),
  () => new TypeError('connection lost'),
]

/** Makes the call the way the app does, so that a class without its getter fails too. */
async function outcomeOf({ group, method }: (typeof calls)[number], reply: Json | Response | Error) {
  // Signed in anew for each call, so that one which clears the user doesn't affect the next.
  CacheUserTool.user = UserDataModel.of({ id: '1', accessToken: 'token' })
  const sent = answer(reply)
  // Turns the class name into the getter's name: `RequestMatch` becomes `match`.
  const getter = group.replace(/^Request./, (start) => start.slice(-1).toLowerCase())
  const requests = (new RequestTool() as unknown as Record<string, InstanceType<Group>>)[getter]
  const outcome: { answer?: unknown; failure?: Error } = await requests[method](
    ...(ARGUMENTS[method] ?? [{}]),
  ).then(
    (answer) => ({ answer }),
    (failure: Error) => ({ failure }),
  )
  // Without this, a call that fails over its arguments before sending anything could pass for one
  // that copes.
  expect(sent, `no request was sent: ${outcome.failure}`).not.toEqual([])
  return outcome
}

const isList = (answer: unknown) =>
  Array.isArray(answer) || (answer instanceof Model && 'list' in answer.toJson())

// The dialogs resolve at once, as no user is there to close them. The network state is set again
// because a test below leaves it at `none`.
beforeEach(() => {
  vi.spyOn(G, 'hasConsent').mockReturnValue(true)
  NetStateTool.currentState = 'wifi'
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(G, 'showPwdDialog').mockResolvedValue(undefined)
  vi.spyOn(G, 'showPwdOrganizationDialog').mockResolvedValue(undefined)
  vi.spyOn(CareerOpenInputNameDialog, 'show').mockResolvedValue('小明')
})

test('the lists above name calls that exist', () => {
  // `arrayContaining` allows calls that no list names, but a listed name that matches no call
  // fails, for instance after a renaming.
  const named = [...Object.keys(ARGUMENTS), ...NEVER_FAIL]
  expect(calls.map(({ method }) => method)).toEqual(expect.arrayContaining(named))
})

test.each(calls)('$group $method copes with bad replies', async (call) => {
  for (const envelope of BAD_ENVELOPES) {
    // The default stands for a call that answered. So only a failure of another class, such as a
    // `TypeError` from reading a property of null, breaks the test.
    const { failure = new ReadableError() } = await outcomeOf(call, envelope)
    expect(failure, JSON.stringify(envelope)).toBeInstanceOf(ReadableError)
  }

  // Offline, the client takes a request as never sent, so even a call with a `place` fails with
  // the plain `TransportError` and not with an `UnsureError`. It is also the state in which a
  // toast would show.
  NetStateTool.currentState = 'none'
  for (const reply of NO_REPLIES) {
    toastOverlay.cancel()
    const { failure } = await outcomeOf(call, reply())
    if (NEVER_FAIL.includes(call.method)) expect(failure).toBeUndefined()
    else expect(failure).toBeInstanceOf(TransportError)
    // `getData` and `signUrl` are left out here: they must not fail, but a toast is allowed.
    if (BACKGROUND.includes(call.method)) expect(toastOverlay.value).toBeUndefined()
  }
})

test('an accepted reply without data is an empty list', async () => {
  const others: string[] = []
  for (const call of calls) {
    const answerTo = async (reply: Json) => (await outcomeOf(call, reply)).answer
    // Some calls read their rows from an array and others from an object, so a list from either
    // one counts.
    const givesList = isList(await answerTo(ok([]))) || isList(await answerTo(ok({})))
    if (givesList && !isList(await answerTo(ok()))) others.push(call.method)
  }
  // Compared in order as well, so the expected names must stay sorted.
  expect(others.sort()).toEqual(NO_DATA_IS_NOTHING)
})

test('a refused list passes for an empty one only where that does no harm', async () => {
  const others: string[] = []
  for (const call of calls) {
    const { answer } = await outcomeOf(call, { code: 500, msg: '服务繁忙' })
    // A list after code 500 means that the caller can't tell the refusal from having no rows.
    if (isList(answer)) others.push(call.method)
  }
  expect(others.sort()).toEqual(REFUSED_IS_EMPTY)
})
