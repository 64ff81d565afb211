/*
 * Covers registering an organisation, managing its managers, editing its details, and the
 * calculations behind the statistics. The first four tests run the state classes against a local
 * service after signing in, and check both the toast the user sees and the data the service ends
 * up with. The others call pure functions. Since the signed-in user and the spies are shared
 * between tests, they are reset after each one.
 */
import { startLocalService } from '@test/local_service'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { columnHeights } from '@/components/charts/column_chart'
import { curveThrough } from '@/components/charts/line_chart'
import { UserDataModel } from '@/models/account/user_data_model'
import { FansDataModel, StatisticModel } from '@/models/organization/organi_stats'
import { toastOverlay } from '@/platform/overlay'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { FileTool } from '@/utils/files/file_tool'
import { OrganizEnterState } from '../mine/organiz_enter_state'
import { canAdd, changesOf, fansTotal } from './figures'
import { ManageOrganizAuthState } from './organiz_auth_state'
import { OrganizInfoEditState } from './organiz_info_edit_state'

/** The first request plays two weeks of matches. */
const toast = () => toastOverlay.value?.message

/**
 * Returns the association as the service itself holds it, not a copy. Tests can therefore read the
 * outcome of a save from it, and change it to play the part of another user.
 */
async function signIn() {
  const service = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await service.control('signIn', {}))
  return service.world.organisations.seeded.association
}

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

test('a text that was emptied again is missing from the registration', async () => {
  await signIn()
  const state = new OrganizEnterState({ args: 5 }).mount()
  // The number is given as empty text rather than left out, which is what remains after typing
  // something and deleting it.
  state.change({ name: '城北青训', contacts: '周', contactNumber: '' })
  await state.onSubmit()
  expect(toast()).toBe('表单未填写完整')
  state.change({ contactNumber: '13800000001' })
  await state.onSubmit()
  expect(toast()).toBe('机构入驻成功')
  // The same form is sent a second time. The service refuses the duplicate, and the state must not
  // be left running after the refusal.
  await state.onSubmit()
  expect([toast(), state.isRunning()]).toEqual(['该机构已入驻', false])
})

test('a manager can be added, saved, removed again and saved again', async () => {
  const association = await signIn()
  const args = OrganiPageRouter.of({ organizationID: association.id })
  const state = new ManageOrganizAuthState({ args }).mount()
  // The managers are loaded after mounting. Adding before that would work on a list that isn't
  // there yet.
  await vi.waitFor(() => expect(state.managers).toHaveLength(1))
  const add = async (text: string) => {
    state.type(text)
    await state.addUser()
  }
  await add('13900000000')
  expect(toast()).toBe('用户不存在')
  // The spy starts after the failed attempt above, so only the messages of the following steps are
  // counted.
  const told = vi.spyOn(toastOverlay, 'show')
  // Neither of the two adds is awaited, as with a quick double tap. The expected messages show
  // that the second finds the user already in the list, and that the save still includes the
  // first.
  state.type('13800000002')
  void state.addUser()
  void state.addUser()
  await state.onSave()
  expect(told.mock.calls.map(([text]) => text)).toEqual(['该用户已经是管理员', '保存成功'])
  expect(association.managerIds).toEqual(['1001', '1002'])

  // The manager just added stands second, after the one who was there from the start.
  state.removeUser(state.managers[1])
  await state.onSave()
  expect([toast(), association.managerIds]).toEqual(['保存成功', ['1001']])

  // What a colleague has changed meanwhile isn't shown here. Only 添加 adds whoever stands in the field.
  association.managerIds.push('1002')
  // The number is typed but never added. The save sends the list as this page knows it, so 1002 is
  // gone again, and the text stays in the field.
  state.type('13800000002')
  await state.onSave()
  expect([toast(), association.managerIds, state.text]).toEqual(['保存成功', ['1001'], '13800000002'])

  // Removed and added again before the save, a manager stays one.
  state.removeUser(state.managers[0])
  // The list is now the same as before the removal, and the service must end up with that one
  // manager, neither none nor two.
  await add('13800000001')
  await state.onSave()
  expect(association.managerIds).toEqual(['1001'])
})

test('settings that this version does not know are saved back as they came', async () => {
  const association = await signIn()
  // Put into the service's data before the state is mounted, so that the state loads it along with
  // the rest.
  association.terms.push({ organizationType: 13, cooperationAllow: true, humanAudit: true })
  const state = new OrganizInfoEditState({ args: association.id }).mount()
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  // expect.fail throws, so from here on the value is known to be there.
  const organisation = state.loader.value ?? expect.fail()
  // A deep copy is needed because association is the live record; comparing its terms with
  // themselves would always succeed.
  const before = structuredClone(association.terms)
  state.change({ name: '' })
  // An empty name is refused with a message, and the same state can be submitted again once the
  // name is corrected.
  await state.onSubmit(organisation)
  expect(toast()).toBe('机构名称不能为空')
  state.change({ name: '新名称' })
  await state.onSubmit(organisation)
  expect([toast(), association.name]).toEqual(['机构信息修改成功', '新名称'])
  expect(association.terms).toEqual(before)
})

test('whoever goes back while the pictures are uploaded saves nothing', async () => {
  const association = await signIn()
  const state = new OrganizInfoEditState({ args: association.id }).mount()
  await vi.waitFor(() => expect(state.loader.phase).toBe('ready'))
  // Unmounting inside the upload stands for the user going back at that moment. The upload itself
  // still succeeds, so only the check for a page that is gone can stop the save.
  const upload = vi.spyOn(FileTool, 'uploadToOss').mockImplementation(async () => {
    state.unmount()
    return 'http://localhost/storage/a.jpg'
  })
  // Read before the submit, because the record would change if the save went through.
  const { name } = association
  Object.assign(state.chosen, { pic: '/a.jpg', logo: '/b.jpg' })
  state.change({ name: '新名称' })
  await state.onSubmit(state.loader.value ?? expect.fail())
  // Two pictures were chosen but only one upload was started: the work ends after the first, and
  // the name at the service is unchanged.
  expect([upload.mock.calls.length, association.name]).toEqual([1, name])
})

test('changes lose their trailing zeros, and a missing one keeps the colour of a rise', () => {
  // Type 0 is the day, so the first of the three results is the one to look at. Without a value
  // the data is empty, which is the case of a missing change.
  const change = (value?: number) =>
    changesOf(StatisticModel.fromJson({ data: value === undefined ? [] : [{ type: 0, value }] }))[0]
  expect([change(7.1), change(-2), change(0), change(12.3456), change()]).toEqual([
    { label: '日', text: '7.1%', color: '#3465FF' },
    { label: '日', text: '-2%', color: '#FF2806' },
    { label: '日', text: '0%', color: '#ABB0B9' },
    { label: '日', text: '12.35%', color: '#3465FF' },
    { label: '日', text: '0%', color: '#3465FF' },
  ])
  // The limit itself isn't shortened yet; only a larger count gets the unit.
  expect([10_000, 12_345].map((fansCount) => fansTotal(FansDataModel.of({ fansCount })))).toEqual([
    { count: 10_000 },
    { count: '1.2', unit: '万' },
  ])
})

test('who may add which partners', () => {
  // The organisation's kind comes first, the partner's second. The last call relies on both
  // defaults, for which the table has no row.
  expect([
    canAdd(3, 3),
    canAdd(2, 3),
    canAdd(3, 6),
    canAdd(1, 6),
    canAdd(12, 6),
    canAdd(3, 9),
    canAdd(),
  ]).toEqual([true, false, false, true, true, false, false])
})

test('charts of nothing stay within their frame', () => {
  // A value of 0 still gets a height of 0.02, and a scale made only of zeros must not lead to a
  // division by zero.
  expect(columnHeights({ values: [0, 0] })).toEqual([0.02, 0.02])
  // With full given, heights are shares of it: 5 of 20 is 0.25 and 10 of 20 is 0.5.
  expect(columnHeights({ values: [5, 10, 0], full: 20 })).toEqual([0.25, 0.5, 0.02])
  // Two zeros give a flat curve at height 60 from 0 to 110, with both control points halfway at
  // 55. Without values the path is empty.
  expect(curveThrough({ values: [0, 0] })).toBe('M0 60C55 60 55 60 110 60')
  expect(curveThrough({ values: [] })).toBe('')
})
