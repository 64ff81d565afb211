/*
 * Shows one court of the user's lists with what can be done to it. A tap on a followed court opens
 * its page, while a managed one unfolds a row of tools through the parent's onTap. Changing and
 * deleting start here, but the list is not touched: the outcome goes to the parent by onSaved and
 * onDeleted.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CourtCard } from '@/components/cards/court_card'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { EditStadiumResult } from '@/routes/entity/court_routers'
import { StadiumPageRouter } from '@/routes/entity/page_routers'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { CourtDetailView } from '../court_detail_view'
import { CourtEditView } from '../court_edit_view'
import styles from './mine_court.module.css'

interface Props {
  /** 0 is a court that the user manages. */
  type: number
  court: StadiumDataModel
  /** The tools of a managed court are shown. */
  isExpanded: boolean
  onTap: () => void
  onSaved: (court: StadiumDataModel) => void
  onDeleted: () => void
}

const FAILED = '删除球馆失败'

export function CourtItemView({ type, court, isExpanded, ...props }: Props) {
  const action = useAction()
  const { stadiumID, address = '', addressDetail = '' } = court
  const isManaged = type === 0

  const open = () => void CourtDetailView.startMyselfCallback(StadiumPageRouter.of({ stadiumID }))
  const manage = async () => {
    const result = await CourtEditView.startMyselfCallback({ stadiumID })
    // Anything but an EditStadiumResult leaves the list as it is.
    if (result instanceof EditStadiumResult) props.onSaved(result.stadium)
  }
  const remove = async () => {
    // Closes the question before the request starts, so that it is not answered twice.
    G.pop()
    const reply = await action.run(() => new RequestTool().stadium.removeStadium(stadiumID), {
      failure: FAILED,
    })
    // No reply means that the request itself failed, which run reports with the same text; a reply
    // that refuses is reported by okOrToast. Either way the court stays in the list.
    if (!reply?.okOrToast(FAILED)) return
    G.toast('删除球馆成功')
    props.onDeleted()
  }
  // Deletes nothing yet; remove runs from the dialog's right button.
  const askToRemove = () => G.showCustomDialog({ costs: true, contentText: '删除该场馆', rightOnTap: remove })
  const tool = (text: string, icon: string, onTap: () => void) => (
    <CusIconBtn
      icon={Res.png(icon)}
      iconSize={40}
      interval={6}
      arrange="vertical"
      text={text}
      onTap={onTap}
    />
  )
  return (
    <article className={styles.item}>
      <CourtCard
        court={court}
        width={306}
        className={isExpanded ? styles.open : undefined}
        onTap={isManaged ? props.onTap : open}
      >
        <p className="clamp">
          地点: {address}
          {addressDetail}
        </p>
        <p>距离: -</p>
      </CourtCard>
      {isManaged && isExpanded && (
        <footer className={styles.tools}>
          {tool('主页', 'icon_team_home', open)}
          {tool('管理', 'icon_mgr', () => void manage())}
          {tool('删除', 'icon_delete', askToRemove)}
        </footer>
      )}
    </article>
  )
}
