// The captcha service: a picture of four digits, which are traded for a ticket.
import { randomInt, randomUUID } from 'node:crypto'
import { type Call, Code, type Handlers, Refusal } from './core/call.ts'
import { svg } from './storage/svg.ts'
import { perWorld } from './world/world.ts'

/** Strokes and not text, so that the answer can't be read from the file. */
const DIGITS = [
  'M0-13c-11 0-11 26 0 26s11-26 0-26',
  'M-5-8l6-5v26',
  'M-7-7c1-9 18-7 12 4l-12 16h15',
  'M-6-10c12-9 17 9 4 9 15 0 9 21-5 11',
  'M4 13v-26l-12 18h17',
  'M7-13h-12l-1 11c17-6 17 22-1 13',
  'M5-13c-15 3-15 26-4 26s8-21-8-11',
  'M-8-13h15l-10 26',
  'M0-1c-10-4-7-12 0-12s10 8 0 12-9 14 0 14 10-10 0-14',
  'M-5 13c15-3 15-26 4-26s-8 21 8 11',
]
/**
 * The number of inks is also the number of digits: `challenge` rolls one digit for each ink, and
 * `draw` gives each digit its own.
 */
const INKS = ['#1463d8', '#0e9360', '#d7263d', '#6a3bc2']

/** Both by the challenge's `randstr`. */
const answers = perWorld(() => new Map<string, string>())
const tickets = perWorld(() => new Map<string, string>())
const service = perWorld(() => ({ isDown: false }))

/**
 * Sets the digits 33 apart, at x = 30, 63, 96 and 129 of 160. `randomInt` leaves out its upper
 * bound, so y runs from 21 to 29 and the tilt from -18 to 18 degrees.
 */
function draw(digits: number[]): string {
  const glyphs = digits.map((digit, n) => {
    const place = `translate(${30 + n * 33} ${randomInt(21, 30)}) rotate(${randomInt(-18, 19)})`
    return `<path d="${DIGITS[digit]}" transform="${place}" stroke="${INKS[n]}" stroke-width="3"/>`
  })
  // One curve in each ink, so colour alone doesn't tell a digit from the noise.
  const noise = INKS.map(
    (ink) =>
      `<path d="M0 ${randomInt(50)}Q80 ${randomInt(50)} 160 ${randomInt(50)}" stroke="${ink}" opacity=".4"/>`,
  )
  const strokes = [...glyphs, ...noise].join('')
  return svg(160, 50, `<g fill="none" stroke-linecap="round" stroke-linejoin="round">${strokes}</g>`)
}

const steps: Handlers = {
  challenge({ world }) {
    const randstr = randomUUID()
    const digits = INKS.map(() => randomInt(10))
    // Kept as text, so zeros in front count: 0, 4, 0, 7 is stored as '0407'.
    answers(world).set(randstr, digits.join(''))
    return { randstr, picture: `data:image/svg+xml,${encodeURIComponent(draw(digits))}` }
  },

  /** A picture is good for one try. */
  answer(call) {
    const randstr = call.requireText('randstr')
    // An unknown or used `randstr` gives undefined, which equals no text. A call without an answer
    // is refused right here, before the picture is used up.
    const isRight = answers(call.world).get(randstr) === call.requireText('answer')
    answers(call.world).delete(randstr)
    if (!isRight) throw new Refusal('输入有误，请重试')
    const ticket = randomUUID()
    tickets(call.world).set(randstr, ticket)
    return { ticket, randstr }
  },
}

/** Unsigned `POST /captcha/<step>`. */
export function answerCaptcha(step: string, call: Call): unknown {
  // Own keys only, or a step named 'toString' would find the method that every object inherits.
  if (!Object.hasOwn(steps, step)) throw new Refusal(`No such step: ${step}`, Code.notFound)
  if (service(call.world).isDown) throw new Refusal('The captcha service is down', Code.failed)
  return steps[step](call)
}

/** Lets a call through that carries a ticket, once. */
export function redeemTicket(call: Call): void {
  const randstr = call.requireText('Randstr')
  // A wrong ticket is refused before the deletion, so the real one stays good. `isDown` isn't
  // asked, so tickets already given out still work after `stopCaptcha`.
  if (tickets(call.world).get(randstr) !== call.requireText('Ticket'))
    throw new Refusal('安全验证已失效，请重试')
  tickets(call.world).delete(randstr)
}

export const controls: Handlers = {
  // A map keeps the order of insertion, so this is the newest challenge not yet answered, or
  // undefined if there is none.
  captchaAnswer: ({ world }) => [...answers(world).values()].at(-1),
  stopCaptcha({ world }) {
    service(world).isDown = true
  },
}
