/*
 * Provides what opens or floats beside the picture: the barrage settings, the match data and the
 * like button. Each panel is shown by a flag in `ui` together with the orientation, and closes by
 * clearing that flag through `player.refreshUI`, whether from the strip beside it or the back
 * action. The settings write their choices to the same `ui`.
 */
import { LiveRoomLikeAnimateView } from '@/components/chat/live_room_like_animate_view'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { useBackToClose } from '@/platform/route_context'
import { Res } from '@/utils/look/res'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import { BarButton } from './bar_button'
import styles from './side_panels.module.css'

type Props = { state: VideoPlayerViewState }

export function BarrageSettingView({ state: { ui, player, extras } }: Props) {
  // Turning to portrait or locking hides the panel without clearing its flag, so it comes back
  // once landscape is restored or the lock is lifted.
  const isShown = ui.showBarrageSetting && ui.isLandscape && !ui.isLock && ui.isLive
  const onClose = () => player.refreshUI({ showBarrageSetting: false })
  // Called before the early return, since a hook may not be skipped; `isShown` tells it when the
  // back action matters.
  useBackToClose(isShown, onClose)
  if (!isShown) return null
  // Switching barrage off also takes away the range and transparency choices, but leaves their
  // values as they were.
  const { isBarrageOn } = extras
  return (
    <section className={styles.settings} aria-label="弹幕设置">
      <button type="button" className={styles.beside} aria-label="收起" onClick={onClose} />
      <div className={styles.content}>
        <h2 className={styles.title}>
          <BarButton label="关闭弹幕设置" icon={<Icon name="close" />} onTap={onClose} />
          弹幕设置
        </h2>
        <label className={styles.switch}>
          以弹幕形式观看评论
          <button
            type="button"
            role="switch"
            aria-checked={isBarrageOn}
            onClick={() => extras.switchBarrage()}
          >
            <img src={Res.getPng(isBarrageOn ? 'icon_switch_open' : 'icon_switch_close')} alt="" />
          </button>
        </label>
        {isBarrageOn && (
          <>
            <Options
              title="弹幕范围"
              labels={['顶部', '半屏', '全部']}
              value={ui.rangeBarrageType}
              onChanged={(rangeBarrageType) => player.refreshUI({ rangeBarrageType })}
            />
            <Options
              title="弹幕透明度"
              labels={['微弱', '普通', '明显']}
              value={ui.transparencyBarrageType}
              onChanged={(transparencyBarrageType) => player.refreshUI({ transparencyBarrageType })}
            />
          </>
        )}
      </div>
    </section>
  )
}

interface OptionsProps {
  title: string
  labels: string[]
  /**
   * The index of the chosen label, from 0: tapping 半屏, the second of its three, reports 1 and
   * stores `rangeBarrageType: 1`. Reordering the labels would therefore change what a stored
   * number means. They are also the keys, so none may repeat.
   */
  value: number
  onChanged: (value: number) => void
}

function Options({ title, labels, value, onChanged }: OptionsProps) {
  return (
    <>
      <h3 className={styles.heading}>{title}</h3>
      <div className={styles.options}>
        {labels.map((label, index) => (
          <button key={label} type="button" aria-pressed={index === value} onClick={() => onChanged(index)}>
            {label}
          </button>
        ))}
      </div>
    </>
  )
}

export function LikeButton({ state: { ui, player, extras } }: Props) {
  // It would cover the begin advert's mute button.
  if (!ui.showsRoomLayer || player.adverts.beginAd) return null
  // Likes are reported as a count, not tap by tap from here. Outside live streams the button is
  // styled to clear the bottom bar.
  return (
    <LiveRoomLikeAnimateView
      size={72}
      imageName="icon_like_black_bg"
      className={cx(styles.like, !ui.isLive && styles.overBottomBar)}
      onLikeCount={(count) => extras.dealWithClickLikeBtn(count)}
    />
  )
}

/** The match's data over the right half of the picture. The page lends what is in it. */
export function DataPanel({ state: { ui, player, extras } }: Props) {
  // Needs landscape as well as the flag, so turning to portrait hides the data but doesn't clear
  // the flag.
  const isShown = ui.showDataInPlayer && ui.isLandscape
  const onClose = () => player.refreshUI({ showDataInPlayer: false })
  useBackToClose(isShown, onClose)
  if (!isShown) return null
  return (
    <section className={styles.data} aria-label="比赛数据">
      <button type="button" className={styles.beside} aria-label="收起" onClick={onClose} />
      <div className={styles.sheet}>{extras.buildDataView()}</div>
    </section>
  )
}
