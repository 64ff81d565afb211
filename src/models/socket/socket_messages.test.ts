/*
 * Pins down the wire format of the socket records.
 */
import { expect, test } from 'vitest'
import { BkbPushModel, FtbPushModel } from './score_push_models'
import { MatWebSocketOperCommand } from './socket_messages'

test('a command is written as the frame that the server expects', () => {
  const command = MatWebSocketOperCommand.of({ iDs: ['17'], action: 'FBScore', command: 'JoinGroup' })
  // Comparing text also fixes the key order, which follows `fields` and not the argument, and the
  // null for an unset timestamp.
  expect(JSON.stringify(command)).toBe(
    '{"Command":"JoinGroup","Action":"FBScore","Timestamp":null,"IDs":["17"]}',
  )
})

test('a gap in a score row leaves the later periods in their places', () => {
  expect(BkbPushModel.fromJson({ aScore: [30, null, '12'] })).toMatchObject({
    aScore: [30, null, '12'],
    status: 0,
  })
})

test('a malformed score push is refused, even for a key that is not kept', () => {
  // `score` is valid here; the 1 is refused because `redCard` must be a list.
  expect(() => FtbPushModel.fromJson({ score: [1, 0], redCard: 1 })).toThrow('redCard')
})
