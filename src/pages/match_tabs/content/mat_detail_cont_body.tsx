import { CusPlazaRefView } from '@/components/buttons/cus_plaza_ref_view'
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import { CusLoadErrorView, CusNoDataView } from '@/components/lists/empty_views'
import { showPopup } from '@/platform/navigator'
import { RequestTool } from '@/request/request_tool'
import type { TabProps } from '@/service/match_details/tabs'
import { Res } from '@/utils/look/res'
import tabStyles from '../common/tab.module.css'
import styles from './content.module.css'
import { PublishMenu } from './publish_menu'

export default function MatDetailContBody({ detail }: TabProps) {
  const list = useContentList({
    async request({ cursor }) {
      const page = await new RequestTool().matchDetails.matchDetailCont(
        detail.matchID,
        cursor,
        detail.sportType,
      )
      return page ?? []
    },
  })
  const onReload = () => {
    list.controller.jumpTo(0)
    if (list.controller.beginRefresh()) void list.refresh()
  }
  return (
    <div className={tabStyles.tab}>
      <ContentListView
        list={list}
        rows={{ displayType: 1 }}
        empty={<CusNoDataView bgColor="transparent" />}
        failed={<CusLoadErrorView />}
      />
      <button
        type="button"
        className={styles.publish}
        aria-label="发布"
        onClick={() => void showPopup(<PublishMenu match={detail} />)}
      >
        <img src={Res.png('button_plaza_publish')} alt="" />
      </button>
      <CusPlazaRefView onTap={onReload} />
    </div>
  )
}
