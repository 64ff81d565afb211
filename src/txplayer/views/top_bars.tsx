/*
 * Builds the bars over the picture, one for portrait and videos and a fuller one for live rooms in
 * landscape. Both place the same small parts in a common frame, in their own order, and each part
 * decides from the state whether it has anything to show. The like and member counts listen to
 * notifiers themselves, while the rest is drawn from the state passed down.
 */
import type { ReactNode } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { LiveStreamingAnchorView } from '@/components/live/live_streaming_anchor_view'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { useProvider } from '@/platform/notifier'
import { ChatModelNoti } from '@/provider/chat_model_noti'
import { LiveRoomLikeCountModelNoti } from '@/provider/live_room_like_count_model_noti'
import { LiveRoomLikeManager } from '@/utils/chat/live_room_like_manager'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import { PlayerFromPageType, type UIState } from '../ui_state'
import { BarButton } from './bar_button'
import styles from './bars.module.css'

type Props = { state: VideoPlayerViewState }

/** Heads the controls: of videos in either orientation, and of live streams in portrait. */
export function PortraitTopBar({ state }: Props) {
  const { ui } = state
  // Only these two source pages show likes, and the count further requires a live stream.
  const hasLikes =
    ui.fromPageType === PlayerFromPageType.matchDetail || ui.fromPageType === PlayerFromPageType.oldLiveRoom
  return (
    <Frame ui={ui}>
      {ui.showBackButton && (
        <BarButton label="返回" icon={<Icon name="back" />} onTap={() => state.goBack()} />
      )}
      <Title state={state} />
      {ui.isLive && hasLikes && <LikeCount ui={ui} />}
      {ui.isLive && ui.showHotCount && <MemberCount icon={Res.getPng('icon_people_group')} />}
      <FloatButton state={state} />
      <TvButton state={state} />
      {ui.showShareButton && (
        <BarButton label="更多" icon={<Icon name="more" />} onTap={() => state.share()} />
      )}
    </Frame>
  )
}

/**
 * Unlike the portrait bar, this one always offers reporting and closing, and its cross calls
 * `closePage` instead of `goBack`. The definition button shows the current name, or just its arrow
 * when none is set yet.
 */
export function LandscapeTopBar({ state }: Props) {
  const { ui } = state
  return (
    <Frame ui={ui}>
      {ui.likeLiveRoomDetail && (
        <LiveStreamingAnchorView room={ui.likeLiveRoomDetail} onTapAvatar={() => state.openAnchor()} />
      )}
      <Title state={state} />
      {ui.isLive && ui.showHotCount && <MemberCount icon={Res.getPng('hot_anchor')} />}
      {ui.isLive && ui.showRatioButton && (
        <button type="button" className={styles.ratio} onClick={() => state.controls.openDefinitionList()}>
          {ui.currentTemplete?.name}
          <Icon name="forward" />
        </button>
      )}
      <BarButton label="举报" icon={Res.getPng('icon_report_live_white')} onTap={() => state.report()} />
      <TvButton state={state} />
      {ui.showShareButton && (
        <BarButton label="分享" icon={Res.getPng('icon_live_share')} onTap={() => state.share()} />
      )}
      <FloatButton state={state} />
      <BarButton label="关闭" icon={<Icon name="close" />} onTap={() => state.closePage()} />
    </Frame>
  )
}

/**
 * Both bars use this, so `casting.isOffered` is the single place that decides whether a TV can be
 * chosen from them.
 */
function TvButton({ state: { casting } }: Props) {
  if (!casting.isOffered) return null
  return <BarButton label="投屏" icon={Res.alivc_screen_cast} onTap={() => casting.onTvClick()} />
}

function FloatButton({ state: { ui, floating } }: Props) {
  if (!ui.canFloat) return null
  return <BarButton label="小窗播放" icon={Res.getPng('ic_floatplay')} onTap={() => floating.floatPlay()} />
}

/**
 * The padding is set inline because it comes from the state, and so it wins over any padding in
 * the classes.
 */
function Frame({ ui, children }: { ui: UIState; children: ReactNode }) {
  return (
    <div
      className={cx(styles.top, ui.showTopGradient && styles.shaded, ui.isLandscape && styles.lowered)}
      style={{ padding: ui.titleBarPadding }}
    >
      {children}
    </div>
  )
}

/**
 * A title view lent by the page comes before the plain `videoTitle`. The element is drawn even
 * when the title is hidden, so it keeps its place between the buttons around it.
 */
function Title({ state: { ui, player } }: Props) {
  return (
    <div className={cx(styles.title, 'ellipsis')}>
      {ui.showVideoTitle && (player.options.titleTextWidget ?? ui.videoTitle)}
    </div>
  )
}

/**
 * Gives both counts the same size and spacing; the callers supply finished text.
 */
function Count({ icon, text }: { icon: string; text: string }) {
  return <CusIconBtn icon={icon} iconSize={28} interval={6} text={text} className={styles.count} />
}

function LikeCount({ ui }: { ui: UIState }) {
  // Listening here, not in the bar, means that a new like count redraws this small part and not
  // the whole row.
  const pushes = useProvider(LiveRoomLikeCountModelNoti)
  const text = LiveRoomLikeManager.instance.getLikeCount(ui.likeLiveRoomDetail, pushes)
  return <Count icon={Res.getPng('like_view_finger_selected')} text={text} />
}

/**
 * The icon is a parameter because the two bars use different pictures for the same number, which
 * comes from the chat notifier and not from the player's state.
 */
function MemberCount({ icon }: { icon: string }) {
  return <Count icon={icon} text={G.getClickCount(useProvider(ChatModelNoti).memberCount)} />
}
