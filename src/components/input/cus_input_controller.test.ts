/*
 * Checks how the controller edits text around a cursor or selection, how it holds to a length
 * limit, and what happens to a draft during a send or a change of user. The editing tables go
 * through one helper that turns a marked string into text and selection, runs the edit and marks
 * the result again. The last two tests drive a controller directly.
 */
import { expect, it } from 'vitest'
import { draftsOwner } from '@/cache/drafts_owner'
import { CusInputController } from './cus_input_controller'

/** One bar marks the cursor, two a selection. */
function edited(marked: string, edit: (input: CusInputController) => void): string {
  const input = new CusInputController()
  const [before, ...rest] = marked.split('|')
  input.setText(before + rest.join(''))
  // Must follow `setText`, which puts the cursor at the end. '一|二|三' gives the text 一二三 with the
  // selection 1 to 2, while a single bar gives an empty selection.
  input.selection = { start: before.length, end: before.length + (rest.length > 1 ? rest[0].length : 0) }
  edit(input)
  return `${input.text.slice(0, input.selection.start)}|${input.text.slice(input.selection.end)}`
}

it.each([
  ['好|球', '好[酷]|球'],
  ['|好|球', '[酷]|球'],
])('inserts into %s', (before, after) => {
  expect(edited(before, (input) => input.insert('[酷]'))).toBe(after)
})

// Only a code whose name is a known emoji goes as a whole; any other bracketed text loses just its
// last character. A selection is removed without touching what stands before it.
it.each([
  ['好[点赞]|球', '好|球'],
  ['[不是表情]|', '[不是表情|'],
  ['好👨‍👩‍👧|', '好|'],
  ['好|[酷]球|啊', '好|啊'],
  ['|好', '|好'],
])('deletes from %s', (before, after) => {
  expect(edited(before, (input) => input.manualDelete())).toBe(after)
})

// The excess is counted over the whole text but cut before the cursor: 一二六三四五 is one too long, so
// the new 六 goes and 三四五 stays. A text already at seven may shrink to six, but not grow to eight.
it.each<[string, (input: CusInputController) => void, string]>([
  ['一二|三', (input) => input.insertEmoji('[酷]'), '一二|三'],
  ['一|二|三', (input) => input.insertEmoji('[酷]'), '一[酷]|三'],
  ['一|二', (input) => input.insert('甲乙👨‍👩‍👧丁戊'), '一甲乙👨‍👩‍👧|二'],
  ['一二|三四五', (input) => input.edit('一二六三四五', 3), '一二|三四五'],
  ['一二三四五六七|', (input) => input.manualDelete(), '一二三四五六|'],
  ['一二三四五六七|', (input) => input.insert('八'), '一二三四五六七|'],
])('keeps %s within five characters', (before, edit, after) => {
  expect(edited(before, (input) => edit(Object.assign(input, { maxLength: 5 })))).toBe(after)
})

it.each([
  [true, '第二句'],
  [false, '第一条 第二句'],
])('while a text is sent, with the outcome %s, the next one is written: %s', async (outcome, left) => {
  const input = new CusInputController()
  input.setText('第一条')
  const typeOn = async () => {
    input.insert('第二句')
    return outcome
  }
  // The array is evaluated in order, so the text is read after the send has settled. `finish` then
  // answers false because something is still written.
  expect([await input.send(typeOn), input.text, input.finish()]).toEqual([outcome, left, false])
})

it('keeps a text and its colour for their user only', () => {
  const input = new CusInputController()
  const found = () => [input.text, input.barrageFontColors, input.isBarrageMode]
  draftsOwner.id = '1'
  input.setText('好球')
  input.setBarrage(true, ['#f00'])
  expect(found()).toEqual(['好球', ['#f00'], true])
  draftsOwner.id = '2'
  expect(found()).toEqual(['', [], false])
  // Writing as the second user starts from the empty draft, so the first user's colour isn't
  // carried along with the new text.
  input.setText('漂亮')
  expect(found()).toEqual(['漂亮', [], false])
})
