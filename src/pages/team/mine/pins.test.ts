/*
 * Checks the order and the marks that `withPins` gives to a fresh list and to one already marked.
 */
import { expect, test } from 'vitest'
import { TeamModel } from '@/models/team/team_model'
import { TeamTopModel } from '@/models/team/team_top_model'
import { withPins } from './pins'

test('the latest pin comes first, an unpinned team below the others, and a foreign pin does nothing', () => {
  const teams = [1, 2, 3, 4].map((teamID) => TeamModel.of({ teamID }))
  const pinned = (...ids: number[]) => ids.map((teamID) => TeamTopModel.of({ teamID }))
  const ids = (list: TeamModel[]) =>
    list.map(({ teamID, isPinned }) => (isPinned ? `*${teamID}` : `${teamID}`))
  const both = withPins(teams, pinned(3, 99, 4))
  expect(ids(both)).toEqual(['*4', '*3', '1', '2'])
  // Team 4 comes in marked from the call before, so this shows that old marks are cleared too.
  expect(ids(withPins(both, pinned(99, 3)))).toEqual(['*3', '4', '1', '2'])
})
