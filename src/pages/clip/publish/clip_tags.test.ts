/*
 * Checks the tag lists offered for events and players, and the string made from what is ticked or
 * typed.
 */
import { expect, test } from 'vitest'
import { TeamPatData } from '@/models/team/team_squad_data_model'
import { customTag, eventTags, playerTags, tagString } from './clip_tags'

// Football has 12 events of its own and basketball 11, each followed by the 4 common ones. Sport 3
// has none of its own. The custom tag accounts for the extra one in the expected length.
test.each([
  [0, 16, '进球'],
  [1, 15, '两分'],
  [3, 4, '球星'],
])('sport %i has %i events', (sportType, count, first) => {
  const tags = eventTags(sportType)
  expect([tags.length, tags[0].name, tags.at(-1)?.isCustom]).toEqual([count + 1, first, true])
})

test('players without a name get no tag, and the typed text comes last', () => {
  const custom = { ...customTag(), name: '7号的父亲' }
  const lineup = TeamPatData.fromJson({
    pating: [{ playerID: 1, playerName: '阿杰', shirtNo: '9' }, { playerID: 2 }],
    noPating: [{ playerID: 3, playerName: '小鹿' }],
  })
  const tags = playerTags(lineup, custom)
  expect(tags.map(({ name }) => name)).toEqual(['9阿杰', '小鹿', '7号的父亲'])
  expect(tagString(tags)).toBe('7号的父亲')
  tags[0].isCheck = true
  expect(tagString(tags)).toBe('9阿杰,7号的父亲')
  // The list holds this same object, so the new name shows at once; a lone space counts as nothing
  // typed.
  custom.name = ' '
  expect(tagString(tags)).toBe('9阿杰')
  expect(playerTags(undefined, custom)).toEqual([custom])
})
