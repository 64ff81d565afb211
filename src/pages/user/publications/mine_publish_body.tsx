/*
 * Lists what the user has published, each row with a mark for the state of its review. The look,
 * the mark and the texts for deleting are handed to the shared content list as row options.
 */
import { BandPage } from '@/components/bars/band_page'
import { useContentList } from '@/components/content/content_list'
import { ContentListView } from '@/components/content/content_list_view'
import type { ContentRowOptions } from '@/components/content/find_list_item_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { RequestTool } from '@/request/request_tool'
import { Res } from '@/utils/look/res'
import { OPENING } from '../posts/opening'
import styles from './mine_publish.module.css'

/** Nothing once it has passed. */
function _reviewMark({ isValidate }: DisDataModel) {
  // Three states share this field: true draws no mark, false means refused, and a missing value
  // means still under review. The strict comparison below keeps the last two apart.
  if (isValidate) return null
  const [icon, text] = isValidate === false ? ['audit_failure', '未通过'] : ['under_review', '审核中']
  return <img className={styles.mark} src={Res.png(icon)} alt={text} />
}

/**
 * Stays outside the component, so every render passes the same object.
 */
const ROWS: ContentRowOptions = {
  ...OPENING,
  displayType: 1,
  markOf: _reviewMark,
  deleteTexts: { done: '删除发布项成功', refused: '删除发布项失败: ', broken: '删除发布项出错：' },
}

export default function MinePubHome() {
  const list = useContentList({
    request: ({ cursor }) => new RequestTool().minePublish.getMinePublishCircle(cursor),
    isOwn: true,
  })
  return (
    <BandPage title="我的发布">
      <ContentListView list={list} rows={ROWS} />
    </BandPage>
  )
}
