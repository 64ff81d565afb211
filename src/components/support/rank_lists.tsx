// What follows a podium: the entries from the fourth place on.
import type { ReactNode } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { showPage } from '@/platform/navigator'
import { screen } from '@/platform/screen'
import { Res } from '@/utils/look/res'
import { FanRow, type OnSupport, PlayerRow } from './rank_rows'
import styles from './rank_rows.module.css'
import { PODIUM, type RankSubject, RankType } from './ranking'

/**
 * Counted without the podium: seven rows starting at place 4 end at place 10, so the button
 * appears once the ranking reaches ten entries.
 */
const OFFERS_MORE_FROM = 7

/**
 * Imported dynamically, so the full page's module isn't a static dependency of these lists.
 */
const MoreSupportListView = screen(() => import('./more_support_list_body'))

interface Props {
  /**
   * The caller must have cut off the podium's entries already, because the first one here is
   * numbered 4.
   */
  rankList: readonly PlayerRankModel[]
  rankType: RankType
  subject: RankSubject
}

export function PlayerSuppListView({ onSupport, ...props }: Props & { onSupport: OnSupport }) {
  return (
    <RankList
      {...props}
      renderRow={(entry, place) => (
        <PlayerRow key={place} place={place} entry={entry} onSupport={onSupport} />
      )}
    />
  )
}

export function ContriSupListView(props: Omit<Props, 'rankType'>) {
  return (
    <RankList
      {...props}
      rankType={RankType.contribution}
      renderRow={(entry, place) => <FanRow key={place} place={place} entry={entry} />}
    />
  )
}

type RenderRow = (entry: PlayerRankModel, place: number) => ReactNode

/**
 * `ranking` is what remains of the props, the subject and the rank type. The full page gets only
 * these and loads its entries itself, from the first place on. With no entries nothing is drawn,
 * not even an empty list.
 */
function RankList({ rankList, renderRow, ...ranking }: Props & { renderRow: RenderRow }) {
  if (rankList.length === 0) return null
  return (
    <div className={styles.list}>
      <ol>{rankList.map((entry, at) => renderRow(entry, PODIUM + 1 + at))}</ol>
      {rankList.length >= OFFERS_MORE_FROM && (
        <CusIconBtn
          className={styles.more}
          icon={Res.png('icon_more_grey')}
          interval={10}
          text="查看更多"
          onTap={() => void showPage(<MoreSupportListView {...ranking} />)}
        />
      )}
    </div>
  )
}
