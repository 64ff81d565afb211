/*
 * Lays out a replay screen with the player on top and the given content below, under a light
 * status bar. The caller owns the player: nothing here starts, stops or releases it.
 */
import type { ReactNode } from 'react'
import { useStatusBar } from '@/components/bars/use_status_bar'
import { PlayerScreenView } from '@/txplayer/player_screen_view'
import type { VideoPlayerView } from '@/txplayer/video_player_view'
import styles from './replay_page.module.css'

/** A player above what there is to play. */
export function ReplayPage({ player, children }: { player: VideoPlayerView; children: ReactNode }) {
  useStatusBar('light')
  return (
    <div className={styles.page}>
      <div className={styles.player}>
        <PlayerScreenView player={player} />
      </div>
      {children}
    </div>
  )
}
