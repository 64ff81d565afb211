/*
 * Shows a paged list of matches whose pages come from the caller's request. The paged list holds
 * the items, and the same items go to the live scores and to the rows.
 */
import { type PagedListOptions, usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { cx } from '@/platform/class_names'
import styles from './match_card_list.module.css'
import { MatchRowView } from './match_row_view'
import { useLiveScores } from './use_live_scores'

interface Props extends Pick<PagedListOptions<MatInfoDataModel>, 'isOwn' | 'isWhole' | 'shows'> {
  /** It tells of a failure itself. */
  request: PagedListOptions<MatInfoDataModel>['request']
}

/** Matches with their dates, all on one white card. */
export function MatchCardList(options: Props) {
  const list = usePagedList<MatInfoDataModel>({
    ...options,
    // An id of 0 turns into undefined, so that matches without an id don't share one key.
    keyOf: ({ matchID }) => matchID || undefined,
    failure: '',
    goesOn: true,
  })
  useLiveScores(list.items)
  return (
    <PagedListView
      className={styles.list}
      list={list}
      failed="暂无数据"
      renderItem={(match, at) => {
        // A lone match is both first and last. When a page is added, the last mark moves to the
        // new end.
        const [isFirst, isLast] = [at === 0, at === list.items.length - 1]
        return (
          <div className={cx(isFirst && styles.first, isLast && styles.last)}>
            <MatchRowView match={match} showDate isFirst={isFirst} isLast={isLast} />
          </div>
        )
      }}
    />
  )
}
