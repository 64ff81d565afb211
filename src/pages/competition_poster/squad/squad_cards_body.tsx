import { useLayoutEffect, useRef } from 'react'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamManager } from '@/models/match/team_and_player_model'
import { Res } from '@/utils/look/res'
import { givenMeasure, playersIn, SquadPoster, type SquadProps } from './squad'
import styles from './squad.module.css'

/** In design units. */
const LARGEST_NAME = 26
const SMALLEST_NAME = 2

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

/** On one line, smaller if need be. */
function Name({ text }: { text: string }) {
  const line = useRef<HTMLParagraphElement>(null)
  useLayoutEffect(() => {
    const { clientWidth = 0, scrollWidth = 0 } = line.current ?? {}
    const size = Math.max(
      SMALLEST_NAME,
      Math.floor((LARGEST_NAME * clientWidth) / (scrollWidth || 1) / 2) * 2,
    )
    line.current?.style.setProperty('font-size', `calc(${Math.min(LARGEST_NAME, size)} * var(--t))`)
  }, [text])
  return (
    <p ref={line} className="ellipsis">
      {text}
    </p>
  )
}
