/*
 * Checks that a changed name and photo of a player reach both the search and the line-ups of a
 * match.
 */
import { expect, test } from 'vitest'
import { startService } from '../../test_client.ts'
import { Sport } from '../../world/sports.ts'
import { squadSections } from '../matches/match_sections.ts'

test('a player’s new name and photo show in searches and line-ups', async () => {
  const { call, world } = await startService()
  const player = world.players.ofUser('1001', Sport.football) ?? expect.fail()
  const match = world.matches.all.find(({ game }) => game.squads.flat().some(({ id }) => id === player.id))
  // Changed on the stored player after the match was found, so a copy of the name made earlier
  // would fail the test.
  Object.assign(player, { name: '阿杰本人', details: { photo: 'https://new.photo' } })

  const { data: found } = await call('SearchPlayer', { Keywords: '阿杰本人', page: 1 })
  expect(JSON.stringify(found)).toContain('https://new.photo')
  // squadSections is called directly, with a call that holds nothing but an origin.
  const lineUps = squadSections(match ?? expect.fail(), { origin: '' } as Parameters<typeof squadSections>[1])
  expect(JSON.stringify(lineUps)).toContain('"playerName":"阿杰本人"')
  expect(JSON.stringify(lineUps)).toContain('https://new.photo')
})
