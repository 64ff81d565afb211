/*
 * Lists the cameras of one court, each with its picture and a button that opens the camera's own
 * page. The loader asks for the equipment of the court in `args`, and its rows become the items;
 * the no-network view starts the same loader again. The court is passed down to each item only so
 * that it can travel on to the detail page together with the camera.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CusNoNetView } from '@/components/lists/empty_views'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { CourtMonitorListModel } from '@/models/court/court_monitor_models'
import type { StadiumDetailsDataModel } from '@/models/court/stadium_data_model'
import { RequestTool } from '@/request/request_tool'
import { CourtMonitorDetailRouter } from '@/routes/entity/court_routers'
import { Res } from '@/utils/look/res'
import { CourtMonitorDetail } from '../court_monitor_view'
import styles from './court_monitor_list.module.css'

export default function CourtMonitorList({ args }: { args?: StadiumDetailsDataModel }) {
  const loader = useLoader<CourtMonitorListModel[]>({
    async request() {
      // Without a court the id sent is 0, so a request is made in that case too.
      const reply = await new RequestTool().stadium.getStadiumEquipments(args?.stadium?.stadiumID ?? 0)
      // Any status but 1 gives undefined and not an empty list, so a refusal isn't mistaken for a
      // court without cameras.
      return reply.ok && reply.status === 1 ? reply.rows(CourtMonitorListModel) : undefined
    },
  })
  return (
    <div className={styles.page}>
      <AppNavBar
        title={args?.stadium?.name ?? ''}
        titleColor="#fff"
        bgColor="var(--theme)"
        brightness="dark"
      />
      <LoaderView loader={loader} pullDown failed={<CusNoNetView onTap={() => void loader.reload()} />}>
        {(cameras) =>
          cameras.map((camera, at) => <CourtMonitorListItem key={at} court={args} camera={camera} />)
        }
      </LoaderView>
    </div>
  )
}

interface ItemProps {
  court?: StadiumDetailsDataModel
  camera: CourtMonitorListModel
}

/**
 * Both texts may be missing: without an updateTime the caption stays empty, and the button's label
 * then does without a name. Only a deviceStatus of exactly 0 shows the online mark, so an unknown
 * status shows none.
 */
function CourtMonitorListItem({ court, camera }: ItemProps) {
  const { deviceName, updateTime } = camera
  // The whole model goes along, not just an id: the detail page reads deviceID and channelID from
  // it.
  const open = () => CourtMonitorDetail.push(CourtMonitorDetailRouter.of({ stadiumDetails: court, camera }))
  return (
    <article className={styles.item}>
      <div className={styles.picture}>
        <CusImgCacheView
          url={camera.cameraPic}
          w={750}
          h={356}
          fit="cover"
          defImagePath={Res.homeDefaultImg}
        />
        <p>{updateTime && `更新于${updateTime}`}</p>
      </div>
      <div className={styles.info}>
        <h2 className="ellipsis">{deviceName}</h2>
        {camera.deviceStatus === 0 && <span>在线</span>}
        <button type="button" aria-label={`播放 ${deviceName ?? ''}`} onClick={open}>
          <img src={Res.png('court_monitoring_play')} alt="" />
        </button>
      </div>
    </article>
  )
}
