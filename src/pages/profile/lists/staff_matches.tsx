import { CusNoDataView } from '@/components/lists/empty_views'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { MatchRowView } from '@/components/match_days/match_row_view'
import type { MatInfoDataModel } from '@/models/match/mat_info_data_model'
import { cx } from '@/platform/class_names'
import { RequestTool } from '@/request/request_tool'
import type { StaffCareer } from '../staff_career_mat_list_view'
import styles from './lists.module.css'

/** All of them at once: the server doesn't page them. */
export function CoachJudgeMatView({ sportType, staffId, staffTypes }: StaffCareer) {
  const list = usePagedList<MatInfoDataModel>({
    request: async () => {
      const { user } = new RequestTool()
      const items = staffId ? await user.getStaffCareerMatchList(sportType, staffId, staffTypes) : []
      return items && { items, hasMore: false }
    },
    failure: '',
  })
  return (
    <PagedListView
      className={styles.matches}
      list={list}
      footer={null}
      failed={<CusNoDataView bgColor="transparent" showButton onTap={() => void list.reload()} />}
      renderItem={(match, at) => {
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
