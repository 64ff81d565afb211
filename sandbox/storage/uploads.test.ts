/*
 * Runs the picture rules of three save forms against a live service: a team, a player and an
 * organisation. Each is read for its present picture, then saved twice under a new name with that
 * picture. After that come addresses that the save has to refuse.
 */
import { expect, test } from 'vitest'
import type { Json } from '../core/call.ts'
import { startService } from '../test_client.ts'
import { Sport } from '../world/sports.ts'

test('what was renamed can be saved again with the picture of its old name, and shows that of the new one', async () => {
  const { call, world } = await startService()
  const token = world.users.signIn('1001').accessToken
  const SportType = Sport.football
  const { id } = world.teams.seeded.league[0]
  const team = { TeamID: id, teamId: id, sportType: SportType, areaId: 330_100 }
  const player = { SportType, PlayerID: world.players.ofUser('1001', SportType)?.id }
  const organisation = { organizationID: world.organisations.seeded.association.id }

  type Form = [read: string, key: string, save: string, form: (name: string, picture: unknown) => Json]
  const forms: Form[] = [
    ['TeamInfo', 'teamLogo', 'TeamUpdate', (teamName, teamLogo) => ({ ...team, teamName, teamLogo })],
    ['MyPlayer', 'photo', 'PlayerUpdate', (Name, Photo) => ({ ...player, Name, Photo })],
    ['OrganizationDetail', 'logo', 'OrganizationSave', (name, logo) => ({ ...organisation, name, logo })],
  ]
  for (const [read, key, save, form] of forms) {
    // The save form doubles as the query of the read, since it already carries the IDs.
    const shown = async () => (await call(read, form('', ''), { token })).data[key]
    const send = async (picture: unknown) => (await call(save, form('新名字', picture), { token })).msg
    const old = await shown()
    // This save does the renaming. The next one therefore sends a picture that belongs to a name
    // no longer in use.
    await send(old)
    expect(await send(old), save).not.toBe('图片未上传')
    expect(await shown(), read).toContain(`/${encodeURIComponent('新名字')}.svg`)
    // One address has another host; the other keeps the service's own but swaps its last folder
    // and file name.
    for (const foreign of ['https://foreign.test/logo.svg', String(old).replace(/\w+\/[^/]+$/, 'none/a.svg')])
      expect(await send(foreign), save).toBe('图片未上传')
  }
})
