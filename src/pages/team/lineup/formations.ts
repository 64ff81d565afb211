import type { FormDataModel } from '@/models/config/choice_models'

type Choice<Value> = Pick<FormDataModel<Value>, 'label' | 'value'>

/** Where a marker stands unless its player has been dragged. */
export interface Slot {
  label: string
  /** The marker's centre, as a fraction of the pitch's width. */
  centre: number
  /** As a fraction of the height that a marker can move in. */
  top: number
}

/** Back, middle and front. */
const LINES = [
  { letter: 'D', top: 0.6684 },
  { letter: 'M', top: 0.4128 },
  { letter: 'F', top: 0.155 },
]
const KEEPER: Slot = { label: 'G', centre: 0.5, top: 0.8604 }
const FEWEST = 3
const MOST = 11

/** How many play on a side, the goalkeeper included. */
export const FOOTBALL_RULES: Choice<number>[] = Array.from({ length: MOST - FEWEST + 1 }, (_, at) => {
  const people = FEWEST + at
  return { label: people === FEWEST ? '3人制' : `${people - 1}+1人制`, value: people }
})

/** The ways to share out the players over the lines, from the back. */
export function formationsOf(people: number): string[] {
  const players = people === FEWEST ? FEWEST : people - 1
  if (people < 5) return Array.from({ length: players - 1 }, (_, at) => `${at + 1}-${players - at - 1}`)
  const fewestBack = people < 6 ? 1 : people < 8 ? 2 : 3
  const fewestMiddle = people < 10 ? 1 : 2
  const formations: string[] = []
  for (let back = fewestBack; back <= players - fewestMiddle - 1; back++) {
    for (let front = 1; front <= players - back - fewestMiddle; front++) {
      formations.push([back, players - back - front, front].join('-'))
    }
  }
  return formations
}

export function slotsOf(formation: string): Slot[] {
  const lines = formation.split('-').map(Number)
  return [
    ...lines.flatMap((count, line) =>
      Array.from({ length: count }, (_, at) => ({
        label: `${LINES[line].letter}${at + 1}`,
        centre: (at + 1) / (count + 1),
        top: LINES[line].top,
      })),
    ),
    KEEPER,
  ]
}
