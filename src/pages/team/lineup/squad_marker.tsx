/*
 * Draws one slot of the line-up as a button over the shared SquadState. It asks the state for the
 * slot's player on each render and keeps nothing itself; a tap goes back as updateSelect, while a
 * held drag ends in the caller's onDrop with the box where the marker was let go.
 */
import type { CSSProperties } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { TeamDetailLineUpPlayerModel } from '@/models/team/team_line_up'
import { Res } from '@/utils/look/res'
import styles from './squad.module.css'
import type { SquadState } from './squad_state'
import { useHeldDrag } from './use_held_drag'

/** A photo with the shirt number over its foot. */
export function NumberedPhoto({ player }: { player: TeamDetailLineUpPlayerModel }) {
  return (
    <>
      <CusImgCacheView
        url={player.photo}
        w={Infinity}
        h={Infinity}
        fit="cover"
        imageType={ImgCacheType.playerLogo_120}
        defImagePath={Res.defaultBestPlayer}
      />
      <b className={styles.number}>{player.shirtNo || '-'}</b>
    </>
  )
}

interface Props {
  state: SquadState
  slot: string
  style: CSSProperties
  /** It can be dragged, and tells where it was dropped. */
  onDrop?: (player: TeamDetailLineUpPlayerModel, box: DOMRect) => void
}

/** A place on the pitch, with its player if it has one. */
export function SquadMarker({ state, slot, style, onDrop }: Props) {
  const player = state.getPlayer(slot)
  // Truthy only for an editor, a filled slot and a caller that takes drops. An empty slot gives
  // undefined, so its "+" stays put.
  const canDrag = state.isEditable && player && onDrop
  // Called on every render, as a hook must be. With undefined it returns no handlers, so the
  // spread on the button adds nothing.
  const drag = useHeldDrag(canDrag ? (box) => onDrop(player, box) : undefined)
  return (
    <button
      type="button"
      className={styles.marker}
      style={style}
      aria-label={`${slot} ${player?.playerName ?? '空位'}`}
      aria-pressed={slot === state.selectedSlot}
      data-drags={canDrag ? true : undefined}
      disabled={!state.isEditable}
      onClick={() => state.updateSelect(slot)}
      {...drag}
    >
      <span className={styles.disc} data-empty={!player || undefined}>
        {player ? <NumberedPhoto player={player} /> : '+'}
      </span>
      <span className="ellipsis">{player?.playerName}</span>
    </button>
  )
}
