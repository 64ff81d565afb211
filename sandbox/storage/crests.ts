/*
 * Draws team badges and competition logos as SVG from a name alone. Colours come from paletteOf,
 * and up to two letters of the name stand near the bottom. A badge also draws its outline, pattern
 * and motif from a Random seeded with the name, unless a character in the name decides the motif,
 * while a logo has a fixed design. The order of the picks and of the table entries is therefore
 * part of how existing names look.
 */
import { Random } from '../world/random.ts'
import { label, paletteOf, svg } from './svg.ts'

/**
 * Outlines in a 100 by 100 box. Each serves both as the clip and as the border, so it has to be a
 * closed path.
 */
const SHAPES = [
  'M50 3 91 14v38c0 22-17 37-41 46C26 89 9 74 9 52V14z',
  'M50 3a47 47 0 1 0 .01 0z',
  'M50 2 92 25v50L50 98 8 75V25z',
  'M11 5h78v62L50 98 11 67z',
  'M50 2c10 8 26 10 42 8-4 14 2 26 0 42-3 23-20 38-42 46C28 90 11 75 8 52c-2-16 4-28 0-42 16 2 32 0 42-8z',
  'M22 4h56l13 13v39c0 24-20 36-41 41C29 92 9 80 9 56V17z',
]

/**
 * Patterns in the same box. They may run past the outline, since the clip cuts them off.
 */
const FIELDS = [
  'M20 0h12v100H20zM44 0h12v100H44zM68 0h12v100H68z',
  'M50 0h50v100H50z',
  'M0 78 78 0h22v14L14 100H0z',
  'M0 0h50v45H0zM50 45h50v55H50z',
  'M0 12 50 44l50-32v22L50 66 0 34z',
  'M50 42 38 0h24zM50 42l50-34v24zM50 42 0 8v24zM50 42l50 12v30zM50 42 0 54v30zM50 42l16 58H34z',
]

/** Each is drawn around the origin, about 40 across. */
const MOTIFS = {
  star: 'M0-20 5.9-7.1 20-5.5 9.5 4.1 12.4 18 0 11-12.4 18-9.5 4.1-20-5.5-5.9-7.100z',
  bolt: 'M7-21-14 4h11l-4 17L15-6H3z',
  flame:
    'M1-21C4-10 16-5 16 6A16 14 0 0 1-16 6c0-6 3-10 7-14 0 4 1 6 4 8-1-8 1-15 6-21zM0 3c-9 8-6 14 0 14S9 11 0 3z',
  crown: 'M-20-11-10-1 0-17 10-1l10-10-4 22h-32zM-16 14h32v4h-32z',
  wings: 'M0-13l5 7 20-9-5 10-8 2 7 2-5 7-7-1 3 5L0 19l-10-9 3-5-7 1-5-7 7-2-8-2-5-10 20 9z',
  peaks: 'M-23 16-5-17 5 1l5-8 13 23zM-5-8l-6 11 4-2 3 4 3-5z',
  waves:
    'M-20-11q10-10 20-3t20-3v7q-10 10-20 3t-20 3zM-20 1q10-10 20-3t20-3v7q-10 10-20 3t-20 3zM-20 13q10-10 20-3t20-3v7q-10 10-20 3t-20 3z',
  tower: 'M-16-18h8v6h4v-6h8v6h4v-6h8v13l-4 3 2 20H5V9A5 5 0 0 0-5 9v9h-9l2-20-4-3z',
  leaf: 'M18-19C20 6 8 17-9 13l-5 7-3-2L5-7-13 8C-19-9-2-18 18-19z',
  beast: 'M-17-20-6-10H6l11-10 1 17 3 7L7 13l-3 7h-8l-3-7-14-9 3-7zM-13-2l3 5h6zM13-2 4 3h6zM-4 11l4 5 4-5z',
}

/**
 * The first match wins, so a name with both 雷 and 鹰 gets the bolt. The crown has no hint and turns
 * up only by random pick.
 */
const MOTIF_HINTS: [RegExp, keyof typeof MOTIFS][] = [
  [/[星光]/, 'star'],
  [/[雷电]/, 'bolt'],
  [/[火焰]/, 'flame'],
  [/[鹰翼羽飞]/, 'wings'],
  [/[狼虎豹狮]/, 'beast'],
  [/[潮浪海河湖]/, 'waves'],
  [/[山峰]/, 'peaks'],
  [/[禾叶林竹茶]/, 'leaf'],
  [/[城塔]/, 'tower'],
]

/**
 * Digits, spaces and punctuation are skipped, so "1. FC Korvel" gives "FC". A name without letters
 * gives an empty label.
 */
const initials = (name: string) => (name.match(/\p{L}/gu) ?? []).slice(0, 2).join('')

export function drawBadge(name: string): string {
  const random = new Random(name)
  const { main, dark, accent } = paletteOf(name)
  const shape = random.pick(SHAPES)
  const hinted = MOTIF_HINTS.find(([hint]) => hint.test(name))?.[1]
  // A hinted name makes no pick here, so its field pattern comes from the second draw instead of
  // the third.
  const motif = hinted ? MOTIFS[hinted] : random.pick(Object.values(MOTIFS))
  return svg(
    100,
    100,
    `<clipPath id="c"><path d="${shape}"/></clipPath>
<g clip-path="url(#c)"><path d="M0 0h100v100H0z" fill="${main}"/>
<path d="${random.pick(FIELDS)}" fill="${dark}" opacity=".5"/><path d="M0 61h100v39H0z" fill="${dark}"/>
<path d="${shape}" fill="none" stroke="${accent}" stroke-width="11"/>
<path d="${shape}" fill="none" stroke="${dark}" stroke-width="7"/></g>
<path d="${motif}" transform="translate(50 37)" fill="${accent}" fill-rule="evenodd"/>
${label(initials(name), 50, 77.5, 15, '#fff')}`,
  )
}

const CUP =
  'M-12-19h24v3h8v5c0 6-4 10-10 11-2 3-4 4-7 5v6h5l2 7h-20l2-7h5V5c-3-1-5-2-7-5-6-1-10-5-10-11v-5h8zM12-13v9c3-1 5-4 5-9zM-12-13h-5c0 5 2 8 5 9z'

export function drawLogo(name: string): string {
  const { main, dark } = paletteOf(name)
  const gold = '#FFD66B'
  // Each angle is mirrored by its negative, which makes ten leaves, five on a side.
  const laurel = [62, 80, 98, 116, 134]
    .flatMap((angle) => [angle, -angle])
    .map((angle) => {
      // SVG applies the right-hand rotation first: the leaf tilts by 55 degrees around its own
      // centre at 50,14 and then swings around the middle of the logo. Angle 62 lands 40 degrees
      // from the top and 134 lands at 112, which leaves room for the initials below.
      const place = `rotate(${angle - Math.sign(angle) * 22} 50 50) rotate(${Math.sign(angle) * 55} 50 14)`
      return `<ellipse cx="50" cy="14" rx="2.4" ry="5.5" transform="${place}" fill="${gold}"/>`
    })
  return svg(
    100,
    100,
    `<linearGradient id="g" x2="0" y2="1"><stop stop-color="${main}"/><stop offset="1" stop-color="${dark}"/></linearGradient>
<circle cx="50" cy="50" r="49" fill="url(#g)"/><circle cx="50" cy="50" r="45" fill="none" stroke="${gold}" stroke-width="1.5"/>
${laurel.join('')}<path d="${CUP}" transform="translate(50 43) scale(.95)" fill="${gold}" fill-rule="evenodd"/>
${label(initials(name), 50, 83, 16, '#fff')}`,
  )
}
