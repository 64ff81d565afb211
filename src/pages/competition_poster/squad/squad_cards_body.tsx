/*
 * Shows a squad as cards, staff first and then the players who joined the match, each list left
 * out when it is empty. Both kinds go through Card, which shows its shirt number and measures
 * differently for staff, and Name, which measures itself in the page and shrinks until it fits.
 */
import { useLayoutEffect, useRef } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamManager } from '@/models/match/team_and_player_model'
import { Res } from '@/utils/look/res'
import { givenMeasure, playersIn, SquadPoster, type SquadProps } from './squad'
import styles from './squad.module.css'

/** In design units. */
const LARGEST_NAME = 26
const SMALLEST_NAME = 2
/** Below this a name is hard to read, so it takes two lines. */
const SMALLEST_LINE = 18

/** The squad as cards. */
export default function CompTeamGridStyleQr({ team, roster }: SquadProps) {
  const { teamManager = [] } = roster
  const players = playersIn(roster)
  return (
    <SquadPoster team={team}>
      <div className={styles.panel}>
        {teamManager.length > 0 && (
          <ul className={styles.staffCards}>
            {teamManager.map((one, at) => (
              <Card key={at} person={one} isStaff />
            ))}
          </ul>
        )}
        {players.length > 0 && (
          <ul className={styles.cards}>
            {players.map((one, at) => (
              <Card key={at} person={one} />
            ))}
          </ul>
        )}
      </div>
    </SquadPoster>
  )
}

/**
 * Heights and weights that are not given leave no stray slash: "175" and "70" become "175cm/70kg",
 * "175" and "0.0" become "175cm", and two of "0.0" become an empty string.
 */
export function measuresText(person: Pick<TeamManager, 'height' | 'weight'>): string {
  const [height, weight] = [person.height, person.weight].map(givenMeasure)
  return [height && `${height}cm`, weight && `${weight}kg`].filter(Boolean).join('/')
}

function Card({ person, isStaff }: { person: TeamManager; isStaff?: boolean }) {
  const { shirtNo = '-', playerName = '-', photo } = person
  return (
    <li className={styles.card} data-staff={isStaff}>
      <CusImgCacheView
        className={styles.photo}
        url={photo}
        fit="cover"
        defImagePath={Res.png('default_best_player')}
        defFit="cover"
      />
      <b className={styles.number}>{isStaff ? shirtNo : `#${shirtNo}`}</b>
      <Name text={playerName} />
      {!isStaff && <small className="ellipsis">{measuresText(person)}</small>}
    </li>
  )
}

/** As large as fits. */
function Name({ text }: { text: string }) {
  const ref = useRef<HTMLParagraphElement>(null)
  // A layout effect runs before the browser paints, so the sizes tried on the way are not seen.
  useLayoutEffect(() => {
    const name = ref.current
    if (!name) return
    const isTooLarge = () => name.scrollWidth > name.clientWidth || name.scrollHeight > name.clientHeight
    // Tries 26, 24, 22 and so on down to 2. Wrapping starts at 16, because 18 is not below
    // SMALLEST_LINE. If even 2 is too large, the loop ends and leaves the name at that size.
    for (let size = LARGEST_NAME; size >= SMALLEST_NAME; size -= 2) {
      name.style.fontSize = `calc(${size} * var(--t))`
      name.toggleAttribute('data-wraps', size < SMALLEST_LINE)
      if (!isTooLarge()) return
    }
  }, [text])
  return <p ref={ref}>{text}</p>
}
