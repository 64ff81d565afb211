/*
 * Checks the words and the effects of the cooperation button against a local service.
 * `cooperation` builds a mounted state whose partner stands in the organisation's list, and the
 * tests then compare the toast, the record and the list entry. Tests that call `act` sign in
 * first, as it ends early without a user.
 */
import { startLocalService } from '@test/local_service'
import { loseReplies } from '@test/replies'
import { afterEach, expect, test, vi } from 'vitest'
import { CacheUserTool } from '@/cache/cache_user_tool'
import { OrganiType } from '@/common/organization_enums'
import { UserDataModel } from '@/models/account/user_data_model'
import { OrganiDetailModel } from '@/models/organization/organi_detail_model'
import { TeamModel } from '@/models/team/team_model'
import { toastOverlay } from '@/platform/overlay'
import { OrganiPageRouter } from '@/routes/entity/competition_routers'
import { CooperationState } from './cooperation_state'

const toast = () => toastOverlay.value?.message

async function signIn(): Promise<void> {
  const { control } = await startLocalService()
  CacheUserTool.user = UserDataModel.fromJson(await control('signIn', {}))
}

afterEach(() => {
  CacheUserTool.user = undefined
  vi.restoreAllMocks()
})

/**
 * `listed` overrides the entry's defaults, so another `sportType` there makes an entry that
 * doesn't match the props. `partnerKind` affects only the words of a confirmation.
 */
function cooperation(id: number, listed: Partial<OrganiDetailModel>, partnerKind = OrganiType.Team) {
  const partner = OrganiDetailModel.of({ organizationID: id, sportType: 0, ...listed })
  const organization = OrganiPageRouter.of({ organizationID: 10_001, partnerKind, selection: [partner] })
  const record = TeamModel.of({ teamID: id, sportType: 0 })
  const state = new CooperationState({
    organization,
    kind: OrganiType.Team,
    id,
    sportType: 0,
    record,
  }).mount()
  const label = () => CooperationState.labelOf(state.props)
  // Stands in for the first render: it copies the list's status into the record, which starts
  // without one. Otherwise `act` would take the status for 0 and apply.
  label()
  return { state, partner, record, label }
}

test("the organisation's list decides the action, but only its entry of the same sport", () => {
  expect(cooperation(20_009, { cooperationStatus: 2 }).label()).toBe('确认合作')
  expect(cooperation(20_009, { cooperationStatus: 2, sportType: 1 }).label()).toBe('发起合作')
  expect(cooperation(20_009, { cooperationStatus: 3 }).label()).toBeUndefined()
})

test.each(['', 'OrganizationCooperationAudit'])(
  'a confirmation reaches the record and the list, even when the row has scrolled away (lost: %s)',
  async (lost) => {
    await signIn()
    if (lost) loseReplies(lost)
    const { state, partner, record } = cooperation(20_009, { cooperationStatus: 2 }, OrganiType.Player)
    const acting = state.act()
    // The state is gone before the reply comes, yet the record and the list entry must still
    // change from 2 to 1.
    state.unmount()
    await acting
    expect([toast(), record.cooperationStatus, partner.cooperationStatus]).toEqual(['确认认证成功', 1, 1])
  },
)

test('a refused or lost cancellation changes nothing', async () => {
  await signIn()
  const { state, label } = cooperation(20_003, { cooperationStatus: 1 })
  await state.act()
  expect([toast(), label()]).toEqual(['合作关系不存在', '取消合作'])
  // Now the list of partners can't be read either, so nothing can tell whether the cancellation
  // went through.
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('no route'))
  await state.act()
  expect([toast(), label()]).toEqual(['未能确认是否成功，请先查看机构', '取消合作'])
})

test('a button does what it says, also when the list has learnt meanwhile that a colleague was faster', async () => {
  await signIn()
  const { state, partner, label } = cooperation(20_009, { cooperationStatus: 2 })
  // The record still holds 2 from the last label, so `act` confirms and doesn't cancel, although
  // the list already says 1.
  partner.cooperationStatus = 1
  await state.act()
  expect([toast(), label()]).toEqual(['确认合作成功', '取消合作'])
})
