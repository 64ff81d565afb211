/*
 * Draws menu icons and feed banners as SVG. An icon depends on an exact match of its title in
 * GLYPHS, which decides both the strokes and, by position, the colour. A banner takes its
 * background, cup and line style from the adverts, so changes there show here too, and shrinks its
 * words to fit beside the cup.
 */
import { cup, ground, LINES } from './adverts.ts'
import { label, svg } from './svg.ts'

const COLOURS = ['#FF7A45', '#3D7BFF', '#19B879', '#8B5CF6', '#F5A623']

/** Strokes on a grid of 24, by the shortcut's title. */
const GLYPHS: Record<string, string> = {
  赛事: 'M7 4h10v6a5 5 0 0 1-10 0zM7 6H4c0 4 1 5 3.5 6M17 6h3c0 4-1 5-3.5 6M12 15v5m-4 0h8',
  场馆: 'M3 6h18v12H3zm9 0v12m-2.5-6a2.5 2.5 0 1 0 5 0 2.5 2.5 0 1 0-5 0',
  协会: 'M3 9l9-5 9 5zm3 3v5m6-5v5m6-5v5M4 20h16',
  知识库: 'M12 6c-2-2-5-2-8-1v13c3-1 6-1 8 1 2-2 5-2 8-1V5c-3-1-6-1-8 1v13',
  任务中心: 'M5 5h14v15H5zm4-2v4m6-4v4m-6 6 2.5 2.5L15 11',
  积分商城: 'M5 8h14l1 12H4zm4 3V7a3 3 0 0 1 6 0v4',
  合作机构: 'M5 20V4h9v16m0-10h5v10M3 20h18M8.5 8h2m-2 4h2m-2 4h2',
  裁判: 'M4 14a5 5 0 1 0 10 0l7-2V9H9a5 5 0 0 0-5 5M9 3v2m5-1-1 2M4 4l1 2',
  教练: 'M4 4h16v16H4zm3 3 3 3m0-3-3 3m1 6c5 0 8-3 8-8m-2 1.5L16 8l1.5 2',
  运动保险: 'M12 3l8 3v6c0 4-3 7-8 9-5-2-8-5-8-9V6zm0 6v6m-3-3h6',
  校园社团: 'M2 9l10-4 10 4-10 4zm4 2v5c3 3 9 3 12 0v-5',
  院校协会: 'M6 21V4h13l-3 4 3 4H6',
  青训俱乐部: 'M9 4 3 7l2 4 2-1v10h10V10l2 1 2-4-6-3a3 3 0 0 1-6 0',
  办赛介绍: 'M4 10v4h4l8 5V5l-8 5zm15 0v4',
  直播介绍: 'M3 7h12v10H3zm12 4 6-3v8l-6-3',
  我的球票: 'M4 7h16v3a2 2 0 0 0 0 4v3H4v-3a2 2 0 0 0 0-4zm10 1v8',
  我的收益: 'M4 19h16M6 15l4-5 3 3 5-7',
  我的积分: 'M12 4l2.4 5 5.6.7-4.1 3.8 1.1 5.5-5-2.8L7 19l1.1-5.5L4 9.7 9.6 9z',
  我的卡券: 'M3 7h18v10H3zm4 4h6m-6 3h3',
  观赛券: 'M3 7h18v10H3zm7 2.5v5l4.5-2.5z',
  我的礼物: 'M4 10h16v10H4zm8 0v10M3 7h18v3H3zm9 0c-5 0-5-4-2.5-4S12 7 12 7s0-4 2.5-4S17 7 12 7',
  我的保险: 'M12 3l8 3v6c0 4-3 7-8 9-5-2-8-5-8-9V6zm-3.5 9 2.5 2.5 4.5-4.5',
}
/**
 * Stands in for titles that have no strokes of their own.
 */
const GLOBE = 'M3 12a9 9 0 1 0 18 0 9 9 0 1 0-18 0h18M12 3c-5 5-5 13 0 18 5-5 5-13 0-18'

export function drawMenuIcon(title: string): string {
  // The colour follows the position in GLYPHS, so 积分商城 at index 5 wraps round to the first one,
  // and a title inserted in the middle recolours those after it. An unknown title has index -1,
  // and at(-1) picks the last colour.
  const colour = COLOURS.at(Object.keys(GLYPHS).indexOf(title) % COLOURS.length)
  const strokes =
    'fill="none" stroke="#fff" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round"'
  const glyph = Object.hasOwn(GLYPHS, title) ? GLYPHS[title] : GLOBE
  return svg(
    40,
    40,
    `<rect width="40" height="40" rx="14" fill="${colour}"/><path transform="translate(8 8)" d="${glyph}" ${strokes}/>`,
  )
}

/** `text` is the headline, a bar and the line below it. */
export function drawFeedBanner(text: string): string {
  // Without a bar the second line is empty, and anything after a second bar is dropped.
  const [headline, line = ''] = text.split('|')
  const pitch = `<g ${LINES}><path d="M0 28h30v84H0"/><circle cx="284" cy="70" r="88"/></g>`
  // Keeps the headline within about 200 units: 8 characters still get the full 24, while 10 get
  // 20. An empty text divides by zero, and the minimum turns that Infinity into the full size.
  const size = Math.min(24, 200 / headline.length)
  const words =
    label(headline, 124, 66, size, '#fff') + label(line, 124, 90, Math.min(12, 200 / line.length), '#FFE9AE')
  return svg(350, 139, ground(text, 350, 139) + pitch + cup(284, 70, 0.7) + words)
}
