/*
 * Checks that picture addresses built by Res lead to files in src/assets: first for its fixed
 * members and the known lists, then for names found by searching the source text.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { EmojiTool } from '@/components/text/emoji_tool'
import { Res } from './res'

const SRC = new URL('../../', import.meta.url)
/**
 * The address brings the slash after "assets", as it does with a base URL of "/".
 */
const missing = (urls: string[]) => urls.filter((url) => !existsSync(new URL(`assets${url}`, SRC)))

test('every named picture, poster theme, emoji and sticker has a file', () => {
  const themed = [Res.getGroupLeftsBg, Res.getGroupRightsBg, Res.getShareTopBg, Res.getShareMatchFootBg]
  const urls = [
    ...Object.values(Res).filter((member) => typeof member === 'string'),
    ...themed.flatMap((picture) => Res.colors.map((_, theme) => picture(theme))),
    ...[...EmojiTool.emojiList, '三个赞', '三个爱心'].map(Res.getEmojiPath),
    ...EmojiTool.gifList.flatMap((name) => [Res.getGifPathWhite(name), Res.getGifPathGrey(name)]),
  ]
  expect(missing(urls)).toEqual([])
})

test('every picture that the code asks for by name has a file', () => {
  // The name is the argument itself or a branch of a condition.
  const call = /Res\.(png|getPng|gif|getPubAssetImg|getFilterPath)\(([^()]*)\)/g
  // Takes a and b from `on ? 'a' : 'b'`. A text followed by =, ! or + is an operand, not a whole
  // name, and is skipped.
  const name = /(?:^|[?:])\s*'(\w+)'(?!\s*[=!+])/g
  const urls = readdirSync(SRC, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .flatMap((file) => [...readFileSync(new URL(file, SRC), 'utf8').matchAll(call)])
    .flatMap(([, builder, args]) => [...args.matchAll(name)].map((found) => Res[builder as 'png'](found[1])))
  // Without this, a pattern that finds nothing would pass as nothing missing.
  expect(urls).not.toEqual([])
  expect(missing(urls)).toEqual([])
})
