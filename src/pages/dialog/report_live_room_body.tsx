import { JuBaoType } from '@/common/constants/ju_bao_type'
import { CusReportExpansionItemView, CusReportListTitleView } from '@/components/report/report_rows'
import { ReModel } from '@/models/account/report_models'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/res'
import styles from './report_live_room_body.module.css'
import {
  LIVE_ROOM_TARGET,
  type ReportLiveRoomProps,
  ReportLiveRoomState,
  ShieldKind,
} from './report_live_room_state'

export default function ReportLiveRoomBody(props: ReportLiveRoomProps) {
  const state = useViewState(ReportLiveRoomState, props)
  const shieldRow = (title: string, icon: string, kind: ShieldKind) => (
    <CusReportListTitleView title={title} icon={icon} onTap={() => void state.toggleShield(kind)} />
  )
  return (
    <section className={styles.sheet}>
      <div className={styles.ground} aria-hidden onClick={() => state.close()} />
      <header>
        <h2>更多功能</h2>
        <button type="button" onClick={() => state.close()}>
          <img src={Res.png('live_steaming_details_close')} alt="关闭" />
        </button>
      </header>
      <div className={styles.card}>
        {shieldRow('不感兴趣', Res.iconNotLike, ShieldKind.notInterested)}
        {shieldRow('屏蔽', Res.iconShield, ShieldKind.shield)}
        <CusReportExpansionItemView
          report={ReModel.of({ reportType: LIVE_ROOM_TARGET, liveRoomId: state.roomId })}
          reasons={JuBaoType.reasonTypes}
        />
        {shieldRow('看过相似内容', Res.iconHaveSeen, ShieldKind.seenSimilar)}
      </div>
    </section>
  )
}
