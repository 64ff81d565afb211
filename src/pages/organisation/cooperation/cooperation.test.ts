/*
 * Runs the states of the cooperation pages against a local service, mostly without drawing them:
 * applying, confirming, cancelling, searching and adding partners. `start` gives each test its
 * world and helpers that mount a state and wait for its first list. Several tests hold back, lose
 * or reorder single replies with spies, to check that the list still ends up showing what the
 * server has. The last two test plain functions and need no service.
 */
import { fakeScreens } from '@test/fake_screens'
import { startLocalService } from '@test/local_service'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OwnThingEBModel } from '@/common/events'
import { OrganiType } from '@/common/organization_enums'
import { UserDataModel } from '@/models/account/user_data_model'
import { CompDetailsModel } from '@/models/competition/comp_details_model'
import { CompData } from '@/models/match/mat_comp'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { toastOverlay } from '@/platform/overlay'
import { RequestOrganization } from '@/request/request_organization'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { G } from '@/utils/g'
import { CooperListState } from './cooper_list_state'
import { InviteComSheetView } from './invite_com_sheet_view'
import { invitationQuery } from './invite_competition'
import { MineCooperOrganizListState } from './mine_cooper_list_state'
import { applicationOf } from './parties'

/** The first request plays two weeks of matches. */
const toast = () => toastOverlay.value?.message

async function start() {
  const { control, world } = await startLocalService()
  // Can be called again within a test to go on as another user in the same world; states made
  // afterwards load as that user.
  const signIn = async (id: string) => {
    CacheUserTool.user = UserDataModel.fromJson(await control('signIn', { id }))
  }
  const { association } = world.organisations.seeded
  const args = (partnerKind: number) =>
    OrganiPageRouter.of({ organizationID: association.id, organizationKind: 3, partnerKind, sportType: 0 })
  // Returns only after the first load has ended, so tests can read the rows at once.
  const partners = async (kind: number) => {
    const state = new MineCooperOrganizListState({ args: args(kind) }).mount()
    await vi.waitFor(() => expect(state.list.phase).not.toBe('loading'))
    return state
  }
  const own = async (kind: number) => {
    const state = new CooperListState({ args: args(kind) }).mount()
    await vi.waitFor(() => expect(state.loader.phase).not.toBe('loading'))
    return state
  }
  return { world, association, signIn, partners, own }
}

// User and spies are shared by the whole module and would leak into the next test.
afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test('a team applies with the code; a club waits until the manager confirms', async () => {
  const { signIn, partners, own } = await start()
  await signIn('1003')
  const teams = await own(7)
  const [team] = teams.free
  // No code is given, so nothing is sent: no toast appears and the team stays free.
  const ask = vi.spyOn(G, 'showPwdOrganizationDialog').mockResolvedValueOnce(undefined)
  await teams.apply(team)
  expect([toast(), team.status]).toEqual([undefined, 0])
  // Two codes are queued for a single `apply`, which has to end in success.
  ask.mockResolvedValueOnce('0000').mockResolvedValueOnce('2468')
  await teams.apply(team)
  // The moved team is looked for at the end, where `_move` puts it.
  expect([toast(), teams.linked.at(-1)]).toEqual(['发起合作成功', { ...team, status: 1 }])

  const clubs = await own(5)
  // The club's application is waiting already, which gives the manager, signed in next, something
  // to confirm.
  expect(clubs.linked.map(({ status }) => status)).toEqual([2])
  await signIn('1001')
  const requests = await partners(5)
  const actions = () => requests.list.items.map((row) => requests.actionOf(row))
  const at = actions().findIndex((action) => action?.label === '确认合作')
  // On the way back from a partner's page the list is read again.
  const confirm = RequestOrganization.prototype.organizationCooperationAudit
  // Reads the list again before the real call goes out, so the row that was tapped has been
  // replaced by the time the confirmation succeeds. It is a `function` because the real method
  // needs the instance as `this`.
  vi.spyOn(RequestOrganization.prototype, 'organizationCooperationAudit').mockImplementationOnce(
    async function (this: RequestOrganization, ...ids) {
      await requests.list.refresh()
      return confirm.apply(this, ids)
    },
  )
  actions()[at]?.act?.()
  await vi.waitFor(() => expect(toast()).toBe('确认合作成功'))
  // The new label must appear on the row now in the list, not just on the object that was tapped.
  expect(actions()[at]?.label).toBe('取消合作')

  await signIn('1003')
  // A fresh state reads from the server, which shows that the confirmation was stored and not
  // merely drawn.
  const again = await own(5)
  expect(again.linked.map(({ status }) => status)).toEqual([1])
  await again.cancel(again.linked[0])
  expect([toast(), again.free.length, again.linked.length]).toEqual(['取消合作成功', 1, 0])
})

test('an application and its withdrawal whose answers are lost are found in the list', async () => {
  const { signIn, own } = await start()
  await signIn('1003')
  const teams = await own(7)
  vi.spyOn(G, 'showPwdOrganizationDialog').mockResolvedValue('2468')
  const real = fetch
  // The real request is made first and its answer is thrown away afterwards: the server has
  // carried out the change while the client sees a broken connection.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url, init) => {
    const reply = await real(url, init)
    // Read from a clone, since a body can be read only once and the caller still needs it.
    const { code } = await reply.clone().json()
    if (code === 200 && /OrganizationCooperation$|CooperationReject/.test(String(url)))
      throw new TypeError('lost')
    return reply
  })
  const unsure = '未能确认是否成功，请先查看机构'
  const [{ id }] = teams.free
  await teams.apply(teams.free[0])
  // Searched by `id`, as the reload may have brought new objects. Exactly one match means that the
  // team was neither lost nor doubled.
  const linked = teams.linked.filter((team) => team.id === id)
  expect([toast(), linked.length]).toEqual([unsure, 1])
  await teams.cancel(linked[0])
  expect([toast(), teams.free.some((team) => team.id === id)]).toEqual([unsure, true])
})

test('players are certified, and a request of its own is not for the organisation to confirm', async () => {
  const { signIn, partners, association, world } = await start()
  await signIn('1001')
  const state = await partners(8)
  expect(state.list.items.map((row) => state.actionOf(row)?.label)).toEqual([
    '取消认证',
    '确认认证',
    undefined,
  ])
  const { agency } = world.organisations.seeded
  // Makes a request that comes from the organisation itself, so its row has a label but no `act`.
  world.organisations.link(association.id, agency.id, 'waiting')
  const agencies = await partners(1)
  expect(agencies.actionOf(agencies.list.items[0])).toEqual({ label: '审核中' })
})

test('a blank search is refused, and news of another page reloads with the text as it stands', async () => {
  const { signIn, partners } = await start()
  await signIn('1001')
  const state = await partners(7)
  const all = state.list.items.length
  state.type('  ')
  state.search()
  // The refused text is emptied, while the rows stay as they were.
  expect([toast(), state.text, state.list.items.length]).toEqual(['搜索内容不能为空', '', all])
  // Typed and erased again, nothing has been searched for.
  state.type('没有')
  state.type('')
  expect([state.text, state.list.items.length]).toEqual(['', all])
  state.type('青禾')
  // The text was typed but not searched for; the reload caused by the event uses it nevertheless.
  G.eventBus.fire(OwnThingEBModel.of({ kind: 'organization' }))
  await vi.waitFor(() => expect(state.list.items.map(({ name }) => name)).toEqual(['青禾联']))

  const screens = fakeScreens()
  // The first `add` cannot load its list, so it must open no screen.
  vi.spyOn(RequestOrganization.prototype, 'myCooperationList').mockRejectedValueOnce(new Error())
  await state.add()
  expect([toast(), screens.names()]).toEqual(['加载失败', []])
  await state.add()
  // With a search on, the rows are only a part. `add` drops the text and passes on the full list,
  // so the selection has `all` entries and not the one that was found.
  expect([state.text, state.props.args.selection?.length]).toEqual(['', all])

  // A refused search leaves the rows of the last one, which can still be ended.
  state.type('青禾')
  state.search()
  await vi.waitFor(() => expect(state.list.items).toHaveLength(1))
  state.type(' ')
  state.search()
  // The field is empty, but `keyword` still names the search behind the rows, which is what
  // `clear` ends next.
  expect([state.text, state.keyword]).toEqual(['', '青禾'])
  state.clear()
  await vi.waitFor(() => expect(state.list.items).toHaveLength(all))
})

// The kind decides which screen opens. Kind 9 opens none, yet its selection is filled like the
// others.
test.each([
  [1, '/cooperationAgencyController'],
  [6, '/competitionMore'],
  [7, '/search'],
  [9, undefined],
  [10, 'page'],
])('partners of the kind %i are added on %s', async (kind, name) => {
  const { signIn, partners } = await start()
  await signIn('1001')
  const screens = fakeScreens()
  const state = await partners(kind)
  // Not awaited: with the list loaded and no search on, the screen has to be open as soon as the
  // call returns.
  state.add()
  expect([screens.names().at(-1), state.props.args.selection]).toEqual([name, state.list.items])
})

test('an invitation waits for the competitions that it offers as templates', async () => {
  const partner = OrganiDetailModel.of({ competitionInfo: new CompDetailsModel() })
  vi.spyOn(RequestOrganization.prototype, 'myCooperationList').mockResolvedValue([partner])
  const show = vi.spyOn(InviteComSheetView, 'show').mockReturnValue()
  const args = OrganiPageRouter.of({ partnerKind: OrganiType.Competition })
  // Invites straight after mounting, without waiting for the list; the sheet must still get the
  // one competition.
  await new MineCooperOrganizListState({ args }).mount().invite()
  expect(show.mock.lastCall?.[1].list).toHaveLength(1)
})

test('the reply to an older search is dropped', async () => {
  const { signIn, partners } = await start()
  await signIn('1001')
  const state = await partners(7)
  // A placeholder for the type checker; the promise below replaces it at once, as its executor
  // runs immediately.
  let answerOld = () => {}
  const old = new Promise<OrganiDetailModel[]>((resolve) => {
    answerOld = () => resolve([OrganiDetailModel.of({ name: '旧' })])
  })
  // Only the first search gets the held reply; the second goes to the service.
  vi.spyOn(RequestOrganization.prototype, 'myCooperationList').mockReturnValueOnce(old)
  for (const text of ['旧', '青禾']) {
    state.type(text)
    state.search()
  }
  await vi.waitFor(() => expect(state.list.items).toHaveLength(1))
  // Answered after the newer rows are in, which is the order that could overwrite them.
  answerOld()
  await old
  expect(state.list.items.map(({ name }) => name)).toEqual(['青禾联'])
})

test('a list that was asked for before a confirmation does not take it back', async () => {
  const { signIn, partners } = await start()
  await signIn('1001')
  const state = await partners(5)
  const labels = () => state.list.items.map((row) => state.actionOf(row)?.label)
  const asking = state.list.items[labels().indexOf('确认合作')]
  let answerOld = () => {}
  const old = new Promise<OrganiDetailModel[]>((resolve) => {
    // The late reply has one row, while the list has two, so two labels at the end show that it
    // was not taken over.
    answerOld = () => resolve([asking.clone()])
  })
  vi.spyOn(RequestOrganization.prototype, 'myCooperationList').mockReturnValueOnce(old)
  // This reading takes the held reply and is still open when the confirmation starts.
  state.refresh()
  state.actionOf(asking)?.act?.()
  await vi.waitFor(() => expect(toast()).toBe('确认合作成功'))
  answerOld()
  // Waits until no reading is open, or the check could pass before the old reply had its chance to
  // do harm.
  await vi.waitFor(() => expect(state.list.isReloading).toBe(false))
  expect(labels()).toEqual(['取消合作', '取消合作'])
})

test('a team is the target of its own application, an organisation the target of the others', () => {
  const args = OrganiPageRouter.of({ organizationID: 1, organizationKind: 3 })
  const sides = (kind: number) => {
    const { organizationID, ownOrganizationType, targetOrganizationID, targetOrganizationType } =
      applicationOf(args, { id: 2, kind })
    return [organizationID, ownOrganizationType, targetOrganizationID, targetOrganizationType]
  }
  // With 1 as the organisation and 2 as the party, kinds 7 and 8 keep 1 as the applicant. For 6
  // and 5 the sides are swapped, numbers and kinds together.
  expect([sides(7), sides(8), sides(6), sides(5)]).toEqual([
    [1, 3, 2, 7],
    [1, 3, 2, 8],
    [2, 6, 1, 3],
    [2, 5, 1, 3],
  ])
})

test('an invitation names its template', () => {
  const template = CompData.fromJson({ competition: { seasonID: 5, competitionID: 6, sportType: 0 } })
  // The template's own number goes in as `compTemplateID`, and the second argument becomes
  // `registerOrgID`. Without a template there is no query at all.
  expect(invitationQuery(template, 7)).toBe('seasonID=5&compTemplateID=6&registerOrgID=7&sportType=0')
  expect(invitationQuery(undefined, 7)).toBe('')
})
