/*
 * Pins how `EmojiTool` cuts text into tagged pieces and how it draws a message from them.
 */
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { EmojiTool } from './emoji_tool'

// An empty piece stands before a match that starts the text or directly follows another match.
// Unknown codes stay inside the surrounding text, and no text at all gives one empty piece.
test.each([
  [undefined, ['']],
  ['[酷]', ['', '<emj>酷</emj>']],
  ['你好[酷][点赞]!', ['你好', '<emj>酷</emj>', '', '<emj>点赞</emj>', '!']],
  ['[不存在][三个赞]', ['[不存在]', '<emj>三个赞</emj>']],
  ['[] [不存在]', ['[] [不存在]']],
])('emoji codes in %s', (text, pieces) => {
  expect(EmojiTool.matchEmoji(text)).toEqual(pieces)
})

test('a topic has no spaces and takes as much as it can', () => {
  expect(EmojiTool.matchHuati('#话题#')).toEqual(['', '<huati>#话题#</huati>'])
  expect(EmojiTool.matchHuatiStr('# 话题 # 看#a#b#吧')).toBe('# 话题 # 看<huati>#a#b#</huati>吧')
})

test('a link ends where its characters end', () => {
  expect(EmojiTool.matchKvlLink('看https://a.example:80/x-y?k=1&b=%20这里')).toEqual([
    '看',
    '<kvl>https://a.example:80/x-y?k=1&b=%20</kvl>',
    '这里',
  ])
  expect(EmojiTool.matchKvlLinkStr(undefined)).toBe('')
})

test('a message shows known emoji as pictures and everything else as text', () => {
  const html = (text: string) => renderToStaticMarkup(EmojiTool.getMsgSpan(text, { fontSize: 20 }))
  // Size 20 makes an emoji 20 * 1.3 = 26 units high, here 13px. `看VAR` has its own width of 154,
  // hence 77px.
  expect(html('好[酷]')).toMatch(/>好<\/span><img src="\/emoji\/酷.svg"[^>]*width:13px;height:13px/)
  expect(html('[看VAR]')).toContain('width:77px;height:13px')
  // Typed tags must not become a picture, since the name in them would end up in the image path.
  for (const text of ['emj', '<emj>../images/vs</emj>']) expect(html(text)).not.toContain('<img')
})
