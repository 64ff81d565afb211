/*
 * Shows one full ranking as a page that can be pulled to refresh and loads more at its end.
 * `MoreSupportListState` does the loading and sorting; the page cuts the sorted entries at
 * `PODIUM`, the first ones becoming large cells and the others numbered rows. A tap on a support
 * button goes to the state's `save`, which refreshes the list after a gift.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { PhaseView } from '@/components/lists/loader_view'
import { RefreshScroll } from '@/components/lists/pull_to_refresh'
import { CusDefCircleImgView } from '@/components/pictures/def_images'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import styles from './more_support_list_body.module.css'
import { MoreSupportListState, type RankingProps } from './more_support_list_state'
import { type OnSupport, PlayerRow, SupportButton } from './rank_rows'
import { PODIUM, RANK_TITLES, RankType } from './ranking'

/**
 * Indexed by the place counted from zero, so it needs a picture for each of the `PODIUM` places.
 */
const MEDALS = ['popular_anchor_champion', 'popular_anchor_second', 'popular_anchor_third']

export default function MoreSupportListView(props: RankingProps) {
  // `entries` is the sorted copy and `list` holds the pages as they were loaded. Rows must be
  // drawn from `entries`, since a place is simply the position in it.
  const { list, entries, save } = useViewState(MoreSupportListState, props)
  // Fans are ranked by what they gave and can't be supported themselves; undefined here takes the
  // buttons out of the cells and rows.
  const onSupport = props.rankType === RankType.contribution ? undefined : save
  // Until the first entries are there, `PhaseView` stands alone and no further page can be asked
  // for.
  const isReady = list.phase === 'ready'
  return (
    <>
      <AppNavBar title={RANK_TITLES[props.rankType]} />
      <RefreshScroll
        className={styles.page}
        controller={list.controller}
        itemCount={entries.length}
        onRefresh={() => void list.refresh()}
        onLoading={isReady ? () => void list.loadMore() : undefined}
      >
        <PhaseView of={list} />
        {isReady && (
          <>
            <ol className={styles.top}>
              {entries.slice(0, PODIUM).map((entry, at) => (
                <TopCell key={at} at={at} entry={entry} onSupport={onSupport} />
              ))}
            </ol>
            <ol className={styles.rows}>
              {entries.slice(PODIUM).map((entry, at) => (
                <PlayerRow key={entry.playerID} place={PODIUM + 1 + at} entry={entry} onSupport={onSupport} />
              ))}
            </ol>
          </>
        )}
      </RefreshScroll>
    </>
  )
}

/**
 * `at` counts from zero: 0 gets the champion's medal and the label 第1名. The rows after these cells
 * go on at `PODIUM + 1`, which is 4.
 */
function TopCell({ at, entry, onSupport }: { at: number; entry: PlayerRankModel; onSupport?: OnSupport }) {
  const size = at === 0 ? 122 : 94
  return (
    <li className={styles.cell}>
      <span className={styles.avatar}>
        <CusDefCircleImgView url={entry.photo} width={size} height={size} />
      </span>
      <img className={styles.medal} src={Res.png(MEDALS[at])} alt={`第${at + 1}名`} />
      <h3 className="ellipsis">{entry.playerName}</h3>
      <b>{entry.likeNum ?? 0}</b>
      {onSupport && <SupportButton entry={entry} onSupport={onSupport} />}
    </li>
  )
}
