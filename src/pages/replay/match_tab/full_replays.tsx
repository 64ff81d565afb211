/*
 * Shows a match's full replays in two forms: a row of tiles, and a sheet of lines that the row can
 * open once it is long. Both read the same state object, which says which replay is playing and
 * starts the one that is tapped. Neither form keeps a selection of its own, so the playing marks
 * follow the state at each render.
 */
import { SheetFrame } from '@/components/dialog/sheet_frame'
import { Icon } from '@/components/pictures/icons'
import { PayMark, PlayingBadge, VideoLength } from '@/components/video/video_marks'
import { showSheet } from '@/platform/navigator'
import { useListen } from '@/platform/notifier'
import { useClose } from '@/platform/route_context'
import type { MatDetailCollectionViewState } from './collection_state'
import styles from './full_replays.module.css'
import { Heading } from './heading'

/**
 * With six replays the row stands alone; from the seventh on it also gets the button that opens
 * the sheet.
 */
const MORE_FROM = 7

type Props = { state: MatDetailCollectionViewState }

export function FullReplayRow({ state }: Props) {
  return (
    <div className={styles.row}>
      <div className={styles.tiles}>
        {state.fullReplays.map((replay, at) => (
          <button
            key={at}
            type="button"
            className={styles.tile}
            aria-current={state.isActive(replay)}
            onClick={() => state.playReplay(replay)}
          >
            <span className="clamp">{replay.subName}</span>
            <PayMark small paid={replay.paid} bought={state.isBought} />
            {state.isActive(replay) && <PlayingBadge small />}
          </button>
        ))}
      </div>
      {state.fullReplays.length >= MORE_FROM && (
        <button
          type="button"
          className={styles.more}
          aria-label="更多回放"
          onClick={() => showSheet(<FullReplaySheet state={state} />)}
        >
          {'更\n多'}
        </button>
      )}
    </div>
  )
}

function FullReplaySheet({ state }: Props) {
  // The element given to showSheet keeps the props it was made with, so the sheet listens to the
  // state itself. Otherwise the playing mark would stay on the old line after a tap.
  useListen(state)
  const close = useClose()
  // Type 1 is labelled as a replay, any other value as a highlight reel. Names can hold line
  // breaks, which suit the tiles but are taken out here to keep each entry on one line.
  return (
    <SheetFrame className={styles.sheet} aria-label="完整回看">
      <header>
        <Heading>完整回看</Heading>
        <button type="button" aria-label="关闭" onClick={() => close()}>
          <Icon name="down" />
        </button>
      </header>
      <div className={styles.lines}>
        {state.fullReplays.map((replay, at) => (
          <button
            key={at}
            type="button"
            className={styles.line}
            aria-current={state.isActive(replay)}
            onClick={() => state.playReplay(replay)}
          >
            {state.isActive(replay) && <PlayingBadge small inline />}
            <span className={styles.kind}>{replay.videoType === 1 ? '回放  ·' : '集锦  ·'}</span>
            <span className="ellipsis">{replay.subName?.replaceAll('\n', '')}</span>
            <PayMark inline paid={replay.paid} bought={state.isBought} />
            <VideoLength inline seconds={replay.time} className={styles.length} />
          </button>
        ))}
      </div>
    </SheetFrame>
  )
}
