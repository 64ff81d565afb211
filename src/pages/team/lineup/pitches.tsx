/*
 * Draws the markers on a football pitch or a basketball court from one SquadState. On the pitch
 * the formation supplies the slots, and a player's own position overrides that of the slot. A drop
 * is turned into ratios and handed to `state.move`, and later renders read `posX` and `posY` back.
 * The court has fixed places for each role and passes no drop handler.
 */
import { type CSSProperties, useLayoutEffect, useRef } from 'react'
import type { TeamDetailLineUpPlayerModel } from '@/models/team/team_line_up'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import { type Slot, slotsOf } from './formations'
import styles from './squad.module.css'
import { SquadMarker } from './squad_marker'
import type { SquadState } from './squad_state'

/** Ratios from elsewhere must not put anybody beside the pitch. */
const _along = (ratio: number) => `calc(${Math.min(1, Math.max(0, ratio))} * (100% - var(--marker)))`

/**
 * Two scales meet here. `posX`, `posY` and `top` are fractions of the room left beside one marker,
 * while `centre` is a fraction of the full width, hence the half marker taken off. At 0.5 both
 * give the same `left`. A player with just one coordinate stands at the slot's place.
 */
function _placeOf({ centre, top }: Slot, player?: TeamDetailLineUpPlayerModel): CSSProperties {
  const { posX, posY } = player ?? {}
  if (posX !== undefined && posY !== undefined) return { left: _along(posX), top: _along(posY) }
  return { left: `calc(${centre * 100}% - var(--marker) / 2)`, top: _along(top) }
}

export function FtbSquadSet({ state }: { state: SquadState }) {
  const pitch = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    if (pitch.current) state.pitch = { width: pitch.current.clientWidth, marker: StyleUtil.w(96) }
  })
  const drop = (player: TeamDetailLineUpPlayerModel, marker: DOMRect) => {
    const box = pitch.current?.getBoundingClientRect()
    if (!box) return
    const { width } = marker
    // Dividing by the box less the marker makes 1 the far edge: 180 into a box 400 wide, with a
    // marker of 40, gives 180 / 360 = 0.5.
    state.move(player, (marker.x - box.x) / (box.width - width), (marker.y - box.y) / (box.height - width))
  }
  return (
    <div className={styles.area}>
      <div ref={pitch} className={styles.pitch} style={{ backgroundImage: `url(${Res.footballSquadBG})` }}>
        {slotsOf(state.formation).map((slot) => (
          <SquadMarker
            key={slot.label}
            state={state}
            slot={slot.label}
            style={_placeOf(slot, state.getPlayer(slot.label))}
            onDrop={drop}
          />
        ))}
      </div>
    </div>
  )
}

const _css = StyleUtil.css
const CENTRED = 'calc(50% - var(--marker) / 2)'

/** Where each role stands, by the number of players. */
const COURTS: Record<number, Record<string, CSSProperties> | undefined> = {
  3: {
    SF: { left: _css(124), top: _css(223) },
    PF: { right: _css(121), top: _css(223) },
    PG: { left: CENTRED, bottom: _css(178) },
  },
  5: {
    C: { left: CENTRED, top: _css(70) },
    SF: { left: _css(124), top: _css(223) },
    PF: { right: _css(121), top: _css(223) },
    PG: { left: _css(200), bottom: _css(178) },
    SG: { right: _css(204), bottom: _css(178) },
  },
}

/**
 * Only 3 and 5 have places; another number leaves the court without markers.
 */
export function BkbSquadSet({ state }: { state: SquadState }) {
  return (
    <div className={styles.court} style={{ backgroundImage: `url(${Res.basketballSquadBG})` }}>
      {Object.entries(COURTS[state.people] ?? {}).map(([role, place]) => (
        <SquadMarker key={role} state={state} slot={role} style={place} />
      ))}
    </div>
  )
}
