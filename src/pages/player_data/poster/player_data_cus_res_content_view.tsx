/*
 * Lays out the poster from the route's argument: the movable photo, the two background pictures,
 * the code with the match's address, the player, the score and three figures. It keeps no state,
 * so a change shows once the owner renders it again. The ref sits on the outermost element, which
 * makes the whole poster available for capture.
 */
import type { Ref } from 'react'
import { CusBarcodeQRCode } from '@/components/poster/cus_barcode_qr_code'
import type { PlayerDataPageRouter } from '@/routes/entity/match_routers'
import { Res } from '@/utils/look/res'
import { StringTool } from '@/utils/text/string_tool'
import { TimeTool } from '@/utils/text/time_tool'
import { matchPageUrl, teamNameOf } from '../player_data'
import styles from './poster.module.css'
import { PosterPhoto } from './poster_photo'

/** What two lines beside the score hold. */
const TEAM_NAME_LENGTH = 12
/**
 * Each label doubles as the React key of its slot, so the three must differ. The keys stay the
 * same whatever is chosen.
 */
const EMPTY_SLOTS = ['第一项', '第二项', '第三项'].map((label) => ({ label, value: '0' }))

interface Props {
  ref: Ref<HTMLDivElement>
  router: PlayerDataPageRouter
  quarterTurns: number
}

/** The poster itself, at its full size. */
export function PlayerDataCusResContentView({ ref, router, quarterTurns }: Props) {
  const { player, match, chosenStats } = router
  // Names and the player's number use || so that blank text turns into a dash. The scores use ??
  // because 0 is a real score: 0 against a missing one reads "0:-".
  return (
    <div ref={ref} className={styles.poster}>
      <PosterPhoto photo={router.photo} quarterTurns={quarterTurns} />
      <img className={styles.top} src={Res.getPng('player_data_custom_top_bg')} alt="" />
      <img className={styles.bottom} src={Res.getPng('player_data_custom_bottom_bg')} alt="" />
      <CusBarcodeQRCode className={styles.code} data={matchPageUrl(match)} />
      <div className={styles.player}>
        <span className={styles.number}>
          <small>#</small>
          {player?.playerNo || '-'}
        </span>
        <p className="ellipsis">{teamNameOf(match, router.isHomeTeam) || '-'}</p>
        <h2 className="ellipsis">{player?.playerName || '-'}</h2>
      </div>
      <div className={styles.score}>
        <p className="clamp">{StringTool.shorten(match?.homeTeamName, TEAM_NAME_LENGTH)}</p>
        <b>{`${match?.homeScoreAll ?? '-'}:${match?.awayScoreAll ?? '-'}`}</b>
        <p className="clamp">{StringTool.shorten(match?.awayTeamName, TEAM_NAME_LENGTH)}</p>
        <time>{TimeTool.formatDate(match?.date, 'yyyy.MM.dd')}</time>
      </div>
      <ol className={styles.figures}>
        {EMPTY_SLOTS.map((empty, at) => {
          // Slots fill in the order of choosing. With two figures chosen, the third index finds
          // nothing and the slot shows 第三项 with 0.
          const { label, value } = chosenStats[at] ?? empty
          return (
            <li key={empty.label}>
              <b>{value}</b>
              {label}
            </li>
          )
        })}
      </ol>
    </div>
  )
}
