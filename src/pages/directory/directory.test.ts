/*
 * Checks the rules of the directory pages: the texts on a court, the label of the cooperation
 * button, empty against refused replies, and how searches survive or end. The state classes are
 * mounted without a page, and requests meet queued replies or a local service. Reloads are not
 * awaited by the state, so the tests poll with vi.waitFor until the rows or the search arrive.
 */
import { startLocalService } from '@test/local_service'
import { answer, ok } from '@test/replies'
import { expect, onTestFinished, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OrganiType } from '@/common/organization_enums'
import { CooperationState } from '@/components/organisation/cooperation_state'
import { UserDataModel } from '@/models/account/user_data_model'
import { UserLocationModel } from '@/models/account/user_location_model'
import { StadiumDataModel } from '@/models/court/stadium_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { LocationView } from '@/pages/city/location_view'
import { CourtEditView } from '@/pages/court/court_edit_view'
import { RequestTool } from '@/request/request_tool'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { EditStadiumResult } from '@/routes/entity/court_routers'
import { CooperAgencyState } from './agencies/cooper_agency_state'
import { addressText, scaleText } from './courts/court_texts'
import { StadiListState } from './courts/stadi_list_state'

test('a court names its fields, football first, and its region once', () => {
  const court = (fields: Partial<StadiumDataModel>) => StadiumDataModel.of(fields)
  // The unknown 99 is skipped, 12 and 11 keep the order in which they were given, and the btb code
  // follows them.
  expect(scaleText(court({ fbFieldScales: [12, 99, 11], btbFieldScales: [5] }))).toBe('5人场，11人场，全场')
  expect(scaleText(court({ btbFieldScales: [99] }))).toBe('')
  const address = '浙江杭州西湖区'
  expect(addressText(court({ address, addressDetail: '黄龙路 1 号' }))).toBe('浙江杭州西湖区黄龙路 1 号')
  // A detail that already holds the region is not given it twice.
  expect(addressText(court({ address, addressDetail: `${address}黄龙路` }))).toBe(`${address}黄龙路`)
  expect([addressText(court({ address })), addressText(court({}))]).toEqual([address, ''])
})

// States 2 and 3 depend on who asked: in state 2 the asking side waits while the other can
// confirm, and in state 3 only the asking side gets a text.
test.each([
  [0, false, '发起合作'],
  [1, true, '取消合作'],
  [2, true, '审核中'],
  [2, false, '确认合作'],
  [3, true, '已被拒绝'],
  [3, false, undefined],
  [undefined, false, undefined],
])(
  'an organisation in state %s, asked by us: %s, offers %s',
  (cooperationStatus, activeCooperative, label) => {
    const partner = OrganiDetailModel.of({
      organizationID: 2,
      sportType: 0,
      cooperationStatus,
      activeCooperative,
    })
    const organization = OrganiPageRouter.of({ organizationID: 1, selection: [partner] })
    // The record stays at 0 while the selected partner with the same id carries the row's state,
    // so the expected labels show that the selection wins over the record.
    const record = OrganiDetailModel.of({ organizationID: 2, sportType: 0, cooperationStatus: 0 })
    const props = { organization, kind: OrganiType.JuniorClub, id: 2, sportType: 0, record }
    expect(CooperationState.labelOf(props)).toBe(label)
  },
)

test('an accepted reply without rows is an empty list, a refused one a failure', async () => {
  const { stadium, organization } = new RequestTool()
  const refused = { code: 500, msg: '稍后再试' }
  // Replies are used in this order: the first three go to courts, the last two to agencies.
  // Another call in between would shift them.
  answer(ok(), ok({}), refused, ok(), refused)
  const courts = () =>
    stadium.stadiumList({ cityID: 1, fieldScale: undefined, keywords: '', page: 1, tag: undefined })
  expect([await courts(), await courts()]).toEqual([[], []])
  await expect(courts()).rejects.toThrow('稍后再试')
  const agencies = () =>
    organization.getOrganizationList({ name: '', organizationType: OrganiType.Organization, page: 1 })
  expect(await agencies()).toEqual([])
  await expect(agencies()).rejects.toThrow('稍后再试')
})

test('a new court ends the search and the filter that would hide it', async () => {
  const { control } = await startLocalService()
  // Without a signed-in user, create returns before it opens the edit page.
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
  const place = UserLocationModel.of({ city: '宁波市', cityID: '330200' })
  // At first the edit page gives back nothing, as when the user leaves it without saving.
  const save = vi.spyOn(CourtEditView, 'startMyselfCallback').mockResolvedValue(undefined)
  const state = new StadiListState({}).mount()
  onTestFinished(() => {
    state.unmount()
    CacheUserTool.user = undefined
    vi.restoreAllMocks()
  })
  const names = () => state.list.items.map(({ name }) => name)
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(5))
  state.apply({ place, fieldScale: 11 })
  await vi.waitFor(() => expect(names()).toEqual(['青训基地']))
  state.type('青训')
  state.search()
  await state.create()
  // No result means no new court, so the filter and the search still hold.
  await vi.waitFor(() => expect(names()).toEqual(['青训基地']))
  save.mockResolvedValue(EditStadiumResult.of({}))
  await state.create()
  await vi.waitFor(() => expect(names().length).toBeGreaterThan(5))
  // create drops the filter, and the reload fills it again with the home place, which is the whole
  // country when no city is saved.
  expect([state.text, state.keyword, state.filter?.place?.city]).toEqual(['', undefined, '全国'])
})

test('a search for organisations that is sent before the home city is known keeps its words', async () => {
  const home = UserLocationModel.of({ city: '杭州市', cityID: '330100' })
  vi.spyOn(LocationView, 'getHomeSelectedLocationModel').mockResolvedValue(home)
  const state = new CooperAgencyState({}).mount()
  // This runs before the awaited home city can arrive, so the words are parked and merged later.
  state.searchFor({ keyword: '足球' })
  await vi.waitFor(() => expect(state.search).toEqual({ keyword: '足球', cityID: home.cityID }))
})
