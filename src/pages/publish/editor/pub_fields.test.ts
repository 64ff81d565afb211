/*
 * Pins down how the editor's field counts letters, undoes edits that are too long and deletes
 * special pieces, and how text is split into spans. The controller and the span builder are used
 * directly, without rendering anything.
 */
import { expect, it } from 'vitest'
import { PubFieldController } from './pub_field_controller'
import { PubSpecialBuilder } from './pub_special_builder'

/**
 * `setText` fills the field without checking the limit, so a test can begin with a text that is
 * already too long.
 */
const field = (limit: number, text: string, cursor = text.length) => {
  const controller = new PubFieldController(limit)
  controller.setText(text, cursor)
  return controller
}

// Each text fills its limit exactly: 4 letters and 1 emoji make 5, 4 and the 5 characters of [abc]
// make 9, and 1 and the 8 units of the joined family make 9.
it.each([
  ['a listed emoji is one letter', 5, '四个字母[点赞]', 0],
  ['an unknown one is spelt out', 9, '四个字母[abc]', 0],
  ['UTF-16 units count', 9, '一👨‍👩‍👧', 0],
])('%s', (_, limit, text, remaining) => {
  const controller = field(limit, '')
  controller.edit(text, text.length)
  expect([controller.text, controller.remaining]).toEqual([text, remaining])
  // One letter more is refused: text and cursor are as before, but `remaining` stays negative
  // until `setMode` counts again.
  controller.edit(`${text}x`, text.length + 1)
  expect([controller.text, controller.selection.end]).toEqual([text, text.length])
  expect(controller.remaining).toBeLessThan(0)
  controller.setMode('keyboard')
  expect(controller.remaining).toBe(remaining)
})

// The text has 8 units against a limit of 4. Growing to 9 is undone, while 7 is accepted although
// it is still too long.
it('a topic may make the text too long, which can then only become shorter', () => {
  const controller = field(4, '#话题# 三个字')
  controller.edit('#话题# 三个字四', 9)
  expect(controller.text).toBe('#话题# 三个字')
  controller.edit('#话题# 三个', 7)
  expect(controller.text).toBe('#话题# 三个')
})

// The topic runs from 3 to 7 with its closing space, so deleting at 7 leaves the cursor at 3.
// Without that space #话题 is ordinary text and loses one letter.
it.each([
  ['我们 #足球 真好', 7, '我们 真好', 3],
  ['好[点赞]', 5, '好', 1],
  ['好👨‍👩‍👧', 9, '好', 1],
  ['好#话题', 4, '好#话', 3],
  ['好', 0, '好', 0],
])('the delete key takes from %s what stands before %i', (text, cursor, after, end) => {
  const controller = field(1000, text, cursor)
  controller.manualDelete()
  expect([controller.text, controller.selection.end]).toEqual([after, end])
})

it('shows topics, emoji and known pictures, and nothing special behind a mark that is never closed', () => {
  const shown = (text: string) =>
    PubSpecialBuilder((path) => (path === '/a.jpg' ? { url: 'blob:a', ratio: 2 } : undefined))(text)
      .filter((span) => span.text)
      .map((span) => `${span.color ? 'blue' : span.picture ? 'picture' : 'plain'} ${span.text}`)
  expect(shown('我们 #足球 真好[看VAR][abc]{/a.jpg}{/b.jpg}')).toEqual([
    'plain 我们 ',
    'blue #足球 ',
    'plain 真好',
    'picture [看VAR]',
    'plain [abc]',
    'picture {/a.jpg}',
    'plain {/b.jpg}',
  ])
  // The # is never closed, so everything behind it stays one plain span.
  expect(shown('a#b[酷]')).toEqual(['plain a', 'plain #b[酷]'])
})
