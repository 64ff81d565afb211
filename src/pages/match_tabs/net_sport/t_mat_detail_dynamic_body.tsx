/*
 * Draws the live tab of a match played in sets: the score by set, then the basic facts when there
 * are any. `TMatDetailDynamicViewState` loads the data and works out the rows, and the match's
 * cache entry makes the scores follow the pushes.
 */
import { useMatchCache } from '@/cache/match_web_socket_cache'
import { LoaderView } from '@/components/lists/loader_view'
import { useViewState } from '@/platform/view_state'
import type { TabProps } from '@/service/match_details/tabs'
import { dateValue, FactsCard } from '../common/facts_card'
import styles from '../common/tab.module.css'
import { TabStrips } from '../common/tab_strips'
import { TMatchCountWidget } from '../t_match_count_view'
import { TMatDetailDynamicViewState } from './t_mat_detail_dynamic_state'

export default function TMatDetailDynamicBody(props: TabProps) {
  // Called for its subscription, not its result. `scoreRows` reads the cache by itself, but only
  // when the tab is drawn, so without this line a push would not show up by itself.
  useMatchCache(props.detail)
  const { loader, match, scoreRows } = useViewState(TMatDetailDynamicViewState, props)
  // The team photo and one further cell are no sets, hence the 2 taken off the row length for
  // `setCount`: nine cells mean seven sets.
  return (
    <div className={styles.tab}>
      <LoaderView loader={loader} scrolls>
        {({ basicInfo }) => (
          <div className={styles.cards}>
            <TabStrips {...props} />
            <TMatchCountWidget rows={scoreRows} setCount={(scoreRows.at(0)?.length ?? 0) - 2} />
            {basicInfo && (
              <FactsCard
                title="基本信息"
                facts={{
                  时间: dateValue(basicInfo.info?.date),
                  地点: basicInfo.info?.place,
                  获胜局数: match.winOutCount ?? '',
                  主队队服: basicInfo.info?.homeClothes,
                  客队队服: basicInfo.info?.awayClothes,
                }}
              />
            )}
          </div>
        )}
      </LoaderView>
    </div>
  )
}
