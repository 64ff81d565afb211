/*
 * Draws avatars and covers as SVG from a name or title. An avatar is put together from picks of a
 * Random seeded with the name, over clothes in the colours of paletteOf. The two covers make no
 * random picks and differ only in how they fit their words, which pitch then lays over the same
 * background.
 */
import { Random } from '../world/random.ts'
import { label, paletteOf, svg } from './svg.ts'

const BACKDROPS = ['#D6ECFF', '#FFE7CC', '#D9F5E3', '#F1E0FF', '#FFE0E3', '#FFF3C4']
const SKINS = ['#F9D5B5', '#F1C197', '#E0A878']
const HAIR_COLOURS = ['#20202A', '#3B2A22', '#5B3A29']
const HAIRCUTS = [
  'M30 44c-3-19 8-26 20-26s23 7 20 26c-2-7-4-11-7-13-8 3-18 3-26 0-3 2-5 6-7 13z',
  'M30 45c-5-20 7-29 22-28 14 0 22 10 18 28-2-6-5-10-10-15-6 6-16 9-27 9z',
  'M31 41c-3-9-1-15 3-19l1-6 6 3 5-6 5 5 7-4 2 6 7 1c4 6 4 12 2 20-3-8-8-11-19-11s-16 3-19 11z',
  'M31 41c-1-14 8-20 19-20s20 6 19 20c-4-8-9-11-19-11s-15 3-19 11z',
]

export function drawAvatar(name: string): string {
  // The picks run in a fixed order: skin, backdrop, hair colour, haircut, mouth. Adding or moving
  // one would change the faces that existing names get.
  const random = new Random(name)
  const skin = random.pick(SKINS)
  const { main, accent } = paletteOf(name)
  return svg(
    100,
    100,
    `<path d="M0 0h100v100H0z" fill="${random.pick(BACKDROPS)}"/>
<path d="M14 100c2-19 16-26 36-26s34 7 36 26z" fill="${main}"/><path d="M38 75l12 15 12-15z" fill="${accent}"/>
<g fill="${skin}"><path d="M43 62h14v14l-7 8-7-8z"/><ellipse cx="50" cy="46" rx="19" ry="22"/><ellipse cx="50" cy="48" rx="22" ry="5"/></g>
<g fill="${random.pick(HAIR_COLOURS)}"><path d="${random.pick(HAIRCUTS)}"/><circle cx="42" cy="47" r="2"/><circle cx="58" cy="47" r="2"/></g>
<path d="M44 56q6 ${random.int(3, 7)} 12 0" fill="none" stroke="#A4553C" stroke-width="2" stroke-linecap="round"/>`,
  )
}

/** A 16:9 picture of a floodlit pitch with the title across it. */
export function drawCover(title: string): string {
  // Up to 10 characters get the full size of 26, and 20 get 14. Spreading the title counts a
  // surrogate pair as one character.
  return pitch(title, label(title, 160, 80, Math.min(26, 280 / [...title].length), '#fff'))
}

/** Portrait cards show only the middle of a cover, so its words keep to that. */
export function drawRoomCover(title: string): string {
  // Only the part before the first colon, bracket or middle dot is shown.
  const [words] = title.split(/[：（·]/)
  // Settles the number of lines first, at most 6 characters each, and then evens them out: 7
  // characters become 4 and 3, not 6 and 1. An empty text gives NaN here, which the fallback to 1
  // below catches.
  const perLine = Math.ceil(words.length / Math.ceil(words.length / 6))
  const lines = words.match(new RegExp(`.{1,${perLine || 1}}`, 'gu')) ?? []
  // Centres the lines around 76, so three of them sit at 54, 76 and 98.
  const top = 76 - 11 * (lines.length - 1)
  return pitch(title, lines.map((line, at) => label(line, 160, top + 22 * at, 18, '#fff')).join(''))
}

/**
 * The colours run from dark at the top to main at the bottom, and the words come last so that
 * nothing covers them.
 */
function pitch(title: string, words: string): string {
  const { main, dark } = paletteOf(title)
  return svg(
    320,
    180,
    `<linearGradient id="g" x2="0" y2="1"><stop stop-color="${dark}"/><stop offset="1" stop-color="${main}"/></linearGradient>
<path d="M0 0h320v180H0z" fill="url(#g)"/><path d="M20 0 190 180H50zM300 0l-30 180H130z" fill="#fff" opacity=".09"/>
<g fill="none" stroke="#fff" stroke-width="1.5" opacity=".45"><path d="M-10 176 50 120h220l60 56zM160 120v56"/><ellipse cx="160" cy="145" rx="38" ry="12"/></g>
${words}`,
  )
}
