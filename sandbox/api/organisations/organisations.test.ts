/*
 * Tests the organisation endpoints through a started service, from the rights of managers to the
 * effect of the terms. Each test starts its own service and world, so changes do not leak from one
 * to the next. Calls go out as a chosen user, and results are read from the answers or straight
 * from the world.
 */
import { expect, test } from 'vitest'
import type { Json } from '../../core/call.ts'
import { startService } from '../../test_client.ts'
import { PartyKind } from '../../world/organisations.ts'

async function start() {
  const { call, world } = await startService()
  // The user comes first and the call second, so the type of the answer can be given for each
  // call. Every call signs the user in anew.
  const as =
    (id: string) =>
    <T = Json>(endpoint: string, body: Json = {}) =>
      call<T>(endpoint, body, { token: world.users.signIn(id).accessToken })
  return { as, world, association: world.organisations.seeded.association }
}

test("only an organisation's managers see and change how it is run", async () => {
  const { as, association } = await start()
  const { id } = association
  // A deep copy, because handlers change the organisation in place; a mere reference would be
  // equal to itself whatever happened.
  const before = structuredClone(association)
  const calls: [string, Json][] = [
    ['OrganizationDetail', { organizationID: id }],
    ['OrganizationSave', { organizationID: id, name: '改名' }],
    ['GetOrganizationManagers', { organizationId: id }],
    ['SaveOrganizationManagers', { OrganizationID: id, AddManagerUserIds: ['1004'] }],
    ['MyCooperationList', { organizationID: id, organizationType: PartyKind.team }],
  ]
  for (const [endpoint, body] of calls)
    expect(await as('1004')(endpoint, body), endpoint).toMatchObject({
      status: 0,
      msg: '你不是该机构的管理员',
    })
  // Two of the refused calls would have written a new name or manager, so this shows that the
  // refusal came before any change.
  expect(association).toEqual(before)
  // 1001 is the only manager here, so removing that user would leave none.
  const leave = { OrganizationID: id, AddManagerUserIds: [], RemoveManagerUserIds: ['1001'] }
  expect((await as('1001')('SaveOrganizationManagers', leave)).msg).toBe('机构至少需要一位管理员')
})

test('the terms decide who may cooperate, and the page counts whom it took', async () => {
  const { as, association, world } = await start()
  const society = world.organisations.all.find(({ kind }) => kind === PartyKind.schoolSociety)
  const target = { targetOrganizationId: association.id, targetOrganizationType: association.kind }
  const refused = await as('1004')('OrganizationCooperation', { organizationID: society?.id, ...target })
  // This message comes from the terms, after the check of roles. User 1004 was thus accepted as
  // acting for the society, and only its kind was turned down.
  expect(refused.msg).toBe('对方暂不接受该类型的合作申请')

  // Reads the count from the page as a client sees it, so the test covers the statistics as well
  // as the link.
  const teams = async () => {
    const { data } = await as('1001')<{ statsData: { data: { organizationType: number; count: number }[] } }>(
      'OrganizationIndex',
      { organizationID: association.id },
    )
    return data.statsData.data.find(({ organizationType }) => organizationType === PartyKind.team)?.count
  }
  const before = await teams()
  const team = world.teams.seeded.league[1]
  // The organisation stands first although the team's manager applies, as clients send it. The
  // type is that of the named target, the team, while the code is the one that the association
  // asks for.
  const offer = {
    organizationID: association.id,
    targetOrganizationId: team.id,
    targetOrganizationType: PartyKind.team,
    accessPassWord: '2468',
  }
  expect((await as('1003')('OrganizationCooperation', offer)).data).toEqual({ isAudit: true })
  expect(await teams()).toBe(Number(before) + 1)
})
