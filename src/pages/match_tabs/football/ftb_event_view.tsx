/*
 * Draws a football match's events as a timeline, the latest at the top, with a switch that narrows
 * it to goals. The match's cache entry supplies the events and the match info, and the loaded
 * props stand in where it has none. `timelineOf` filters them and adds the start and end markers,
 * then each event goes through `Tile`, which sets side and minute, and `Content`, which picks the
 * layout for its type.
 */
import { type ReactNode, useState } from 'react'
import { useMatchCache } from '@/cache/match_web_socket_cache'
import { SportType } from '@/common/sport_type'
import { Switch } from '@/components/forms/switch'
import { CusNoDataView } from '@/components/lists/empty_views'
import { type FtbDynamicEventModel, FtbEventType } from '@/models/match/ftb_dynamic_event_model'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { TabCard } from '../common/tab_card'
import styles from './ftb_event_view.module.css'
import { AWAY, isMarker, minuteLabel, timelineOf } from './timeline'

interface Props {
  /** As loaded. They are shown only where no pushes keep the match's entry. */
  events?: readonly FtbDynamicEventModel[]
  match: MatDetailModel
  /**
   * Shown under the timeline only; the no-data view comes without it.
   */
  legend: ReactNode
}

export function FtbEventView({ events = [], match, legend }: Props) {
  const [onlyGoals, setOnlyGoals] = useState(false)
  // Subscribes to the football entry of this match, so a push draws the timeline again.
  const entry = useMatchCache({ matchID: match.matchID, sportType: SportType.football })
  // List and match info fall back separately. An empty pushed list still replaces the loaded one,
  // because `??` passes over null and undefined only.
  const entries = timelineOf(entry?.ftbEventList ?? events, entry?.matchInfo ?? match, onlyGoals)
  const filter = (
    <div className={styles.filter}>
      只看进球
      <Switch label="只看进球" value={onlyGoals} onChanged={setOnlyGoals} className={styles.switch} />
    </div>
  )
  // Each key is the event's place counted from the oldest, taken before `reverse()`. An event
  // added at the end therefore leaves the keys of the earlier tiles as they were.
  return (
    <TabCard title="比赛事件" more={filter}>
      {entries.length === 0 ? (
        <CusNoDataView height={620} />
      ) : (
        <>
          <ol className={styles.timeline}>
            {entries.map((event, at) => <Tile key={at} event={event} />).reverse()}
          </ol>
          {legend}
        </>
      )}
    </TabCard>
  )
}

function Tile({ event }: { event: FtbDynamicEventModel }) {
  // The closing marker alone gets the whistle style; the opening one is drawn as an ordinary tile
  // on its side.
  const isWhistle = event.type === FtbEventType.matchEnd
  return (
    <li className={cx(styles.tile, event.teamType === AWAY && styles.away, isWhistle && styles.whistle)}>
      <img className={styles.indicator} src={event.icon} alt={event.typeName ?? ''} />
      <div className={styles.box}>
        <b className={styles.minute}>{minuteLabel(event)}</b>
        <div className={styles.lines}>
          <Content event={event} />
        </div>
      </div>
    </li>
  )
}

/**
 * Lays out one event by type. The early returns matter: a substitution shows no score, and an
 * assist puts the player above the score, where the remaining types put the score first.
 */
function Content({ event }: { event: FtbDynamicEventModel }) {
  const { type, playerNo, playerName, subPlayerNo, subPlayerName } = event
  // Built once and placed by the branches below.
  const score = <p className={isMarker(event) ? styles.marker : styles.score}>{event.score}</p>
  if (type === FtbEventType.substitution) {
    return (
      <>
        <PlayerRow number={playerNo} name={playerName}>
          <img className={styles.arrow} src={Res.FB_upward} alt="换上" />
        </PlayerRow>
        <PlayerRow number={subPlayerNo} name={subPlayerName}>
          <img className={styles.arrow} src={Res.FB_down} alt="换下" />
        </PlayerRow>
      </>
    )
  }
  if (type === FtbEventType.assist) {
    return (
      <>
        <p className={styles.assistant}>{`${playerNo ?? ''}  ${playerName ?? ''}`}</p>
        {score}
      </>
    )
  }
  // A corner shows its type name in place of a player. A goal gets a second row for the assisting
  // player only when that name is present and not empty.
  return (
    <>
      {score}
      {type === FtbEventType.corner ? (
        <PlayerRow name={event.typeName} />
      ) : (
        <PlayerRow number={playerNo} name={playerName} />
      )}
      {type === FtbEventType.goal && subPlayerName && (
        <PlayerRow number={subPlayerNo} name={subPlayerName}>
          <img className={styles.assist} src={Res.assist} alt="助攻" />
        </PlayerRow>
      )}
    </>
  )
}

/**
 * `children` is the icon before the text. A missing or empty number leaves out its span, while the
 * string '0' would still be shown.
 */
function PlayerRow({ number, name, children }: { number?: string; name?: string; children?: ReactNode }) {
  return (
    <div className={styles.player}>
      {children}
      <p>
        {number && <span>{number}</span>}
        <span className="ellipsis">{name}</span>
      </p>
    </div>
  )
}
