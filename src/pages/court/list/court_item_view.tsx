import { useState } from 'react'
import { ImgCacheType } from '@/common/img_cache_type'
import { CardTap } from '@/components/buttons/card_tap'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { StadiumDataModel } from '@/models/court/stadium_data_model'
import { cx } from '@/platform/class_names'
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
  onSaved: (court: StadiumDataModel) => void
  onDeleted: (id: number | undefined) => void
}

const FAILED = '删除球馆失败'

export function CourtItemView({ type, court, onSaved, onDeleted }: Props) {
  const [isExpanded, setExpanded] = useState(false)
  const action = useAction()
  const { stadiumID, name, address = '', addressDetail = '' } = court
  const isManaged = type === 0

  const open = () => void CourtDetailView.startMyselfCallback(StadiumPageRouter.of({ stadiumId: stadiumID }))
  const manage = async () => {
    const result = await CourtEditView.startMyselfCallback({ stadiumId: stadiumID })
    if (!(result instanceof EditStadiumResult)) return
    setExpanded(false)
    onSaved(result.stadium)
  }
  const remove = async () => {
    G.pop()
    const reply = await action.run(() => new RequestTool().stadium.removeStadium(stadiumID), {
      failure: FAILED,
    })
    if (!reply?.okOrToast(FAILED)) return
    G.toast('删除球馆成功')
    onDeleted(stadiumID)
  }
  const askToRemove = () => G.showCustomDialog({ contentText: '删除该场馆', rightOnTap: remove })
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
      <div className={cx(styles.card, isExpanded && styles.open)}>
        <CardTap label={name || '球场'} onTap={isManaged ? () => setExpanded(!isExpanded) : open} />
        <CusImgCacheView
          className={styles.cover}
          url={court.thumbnail}
          w={306}
          h={204}
          imageType={ImgCacheType.multiplePicture}
          defImagePath={Res.png('icon_stadium_default')}
        />
        <div className={styles.texts}>
          <h2 className="clamp">{name}</h2>
          <p className="clamp">
            地点: {address}
            {addressDetail}
          </p>
          <p>距离: -</p>
        </div>
      </div>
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
