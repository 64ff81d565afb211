/*
 * Two sheets that open over a live room, one with the match's data tabs and one with the anchor's
 * page. Both get the room page's state as a prop and listen to it, so they redraw with the room
 * and keep nothing of their own.
 */
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { MatDetailPlayerDataView } from '@/pages/match_tabs/mat_detail_player_data_view'
import { useListen } from '@/platform/notifier'
import { useClose } from '@/platform/route_context'
import { screen } from '@/platform/screen'
import type { LiveStreamingDetailsState } from './live_streaming_details_state'
import styles from './streaming.module.css'

type Props = { page: LiveStreamingDetailsState }

const LiAnchorV = screen(() => import('../anchor/li_anchor_v'))

/** Covers the screen below the player. */
export function MatchDataSheet({ page }: Props) {
  const { match } = useListen(page)
  return (
    <SheetFrame aria-label="比赛数据" className={styles.dataSheet}>
      <MatDetailPlayerDataView tabs={match.tabs} />
    </SheetFrame>
  )
}

export function AnchorSheet({ page }: Props) {
  const { room, props } = useListen(page)
  const close = useClose()
  return (
    <SheetFrame aria-label="主播主页" className={styles.anchorSheet}>
      {room && (
        <LiAnchorV
          room={room}
          followListKind={props.args.anchorTabIndex}
          onPlayReplay={(playBack) => {
            // The sheet goes first, so that the replay page opens over the room and not over this
            // sheet.
            close()
            page.openReplay(playBack)
          }}
        />
      )}
    </SheetFrame>
  )
}
