/*
 * Shows a programme's picture, title, start time and broadcast state. The numeric status picks the
 * state's text, and also decides on the camera icon and the live colouring.
 */
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { MatActivModel } from '@/models/match/mat_activ_model'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './cus_activ_view.module.css'

/**
 * Indexed by the status, so the order matters: 0 is "即将直播", 1 is LIVE and 2 is ENDED.
 */
const STATES = ['即将直播', '直播中', '直播结束']
const LIVE = 1
const ENDED = 2

/** A live programme. Its list makes it tappable. */
export function CusActivView({ model }: { model: MatActivModel }) {
  const { status } = model
  // A missing status, or one past the list such as 3, gives undefined, and the state is then left
  // out while the time remains. An ended programme keeps its text but loses the camera.
  const state = status === undefined ? undefined : STATES[status]
  const time = TimeTool.formatDate(model.startTime, 'yyyy-MM-dd HH:mm')
  return (
    <article className={styles.card}>
      <CusImgCacheView
        url={model.titleImg}
        w={220}
        h={134}
        defImagePath={Res.png('bg_album')}
        defFit="cover"
      />
      <div className={styles.facts}>
        <h3 className="clamp">{model.title}</h3>
        <p>
          <CusIconBtn icon={Res.calendar} iconSize={23} interval={11} text={`时间:${time}`} />
          {state && (
            <CusIconBtn
              icon={status !== ENDED && Res.matchLiveCamera}
              iconSize={20}
              interval={4}
              tinted
              text={state}
              className={cx(styles.state, status === LIVE && styles.live)}
            />
          )}
        </p>
      </div>
    </article>
  )
}
