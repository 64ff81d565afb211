/*
 * Plays an application to a team through the service twice, once refused and once confirmed, and
 * checks after each step the newest notice of the person concerned.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'

test('the manager hears of an application, and the applicant of the answer', async () => {
  const { call, world } = await startService()
  const { id, sportType, name } = world.teams.seeded.neighbours[0]
  const [applicant, manager] = ['1001', '1002'].map((user) => world.users.signIn(user))
  // Relies on notices being listed newest first.
  const newest = ({ id }: { id: string }) => world.notices.of(world.users.require(id))[0].text
  const playerId = world.players.ofUser(applicant.user.id, sportType)?.id
  const answer = (endpoint: string) =>
    call(endpoint, { teamID: id, sportType, playerId }, { token: manager.accessToken })

  // The refusal runs first, so the second round also shows that a refused applicant can apply
  // again. After a confirmation the applicant would already be a member.
  for (const [endpoint, text] of [
    ['TeamJoinReject', `你加入${name}的申请未通过。`],
    ['TeamJoinConfirm', `你已加入${name}。`],
  ]) {
    const application = { teamId: id, sportType, shirtNo: '23' }
    expect((await call('WebApplyToJoin', application, { token: applicant.accessToken })).code).toBe(200)
    expect(newest(manager.user)).toContain(`申请加入${name}`)
    expect((await answer(endpoint)).code).toBe(200)
    expect(newest(applicant.user)).toBe(text)
  }
})
