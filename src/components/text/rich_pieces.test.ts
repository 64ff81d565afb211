/*
 * Pins how `splitRichText` cuts text into kinds, including typed tags that must stay plain text.
 */
import { expect, test } from 'vitest'
import { splitRichText } from './rich_pieces'

test.each([
  ['', []],
  ['好[酷][三个赞]', ['text 好', 'emoji [酷]', 'emoji [三个赞]']],
  ['[不是表情] emj huati', ['text [不是表情] emj huati']],
  ['#冠军[酷]夜# 来了', ['topic #冠军[酷]夜#', 'text  来了']],
  ['#联赛#https://a.cn/i.html#/m?id=1看', ['topic #联赛#', 'link https://a.cn/i.html#/m?id=1', 'text 看']],
  ['<emj>../../secret</emj>', ['text <emj>../../secret</emj>']],
  ['<kvl>javascript:alert(1)</kvl>', ['text <kvl>javascript:alert(1)</kvl>']],
])('%j is cut into its pieces', (text, expected) => {
  // Links go first: the greedy topic pattern would otherwise run from `#联赛#` on to the `#` inside
  // the address.
  const pieces = splitRichText(text, ['link', 'topic', 'emoji'])
  expect(pieces.map((piece) => `${piece.kind} ${piece.text}`)).toEqual(expected)
})
