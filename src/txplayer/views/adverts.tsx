/*
 * Draws the adverts that lie over a player: one from the queue, either covering the player before
 * the content or as a card, and pictures at the sides that appear independently of it. What to
 * show is read on each draw from the queue and from the side adverts' visible entries, and taps
 * and closings are handed back to those parts. The covering advert and the card share one content
 * component, so tapping, labelling and muting work alike in both.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { settings } from '@/common/settings'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import type { LiPlayerAdvert } from '@/models/advert/li_player_advert'
import { cx } from '@/platform/class_names'
import { useAdvertTime } from '@/platform/unasked'
import { VideoSurface } from '@/platform/video/video_surface'
import { useViewState } from '@/platform/view_state'
import { Res } from '@/utils/look/res'
import { AdKind, isVideoAd } from '../state/advert_queue'
import { SideAdContentViewState, type SideAdProps } from '../state/advert_sides'
import type { Adverts } from '../state/adverts'
import type { VideoPlayerViewState } from '../state/video_player_view_state'
import styles from './adverts.module.css'
import { BarButton } from './bar_button'

type Layer = { state: VideoPlayerViewState }
type AdProps = { adverts: Adverts; ad: LiPlayerAdvert }

export function AdvertLayer({ state }: Layer) {
  const { adverts, sideAdverts } = state
  // An advert can still be showing in the queue while adDismissed keeps its overlay off the
  // screen. beginAd only chooses between the covering form and the card.
  const { showing, beginAd, adDismissed } = adverts.queue
  // Side adverts ignore adDismissed. Their key joins the side with the advert's start time, so a
  // later advert on the same side mounts afresh with its own view state instead of inheriting the
  // previous one's.
  return (
    <>
      {showing &&
        !adDismissed &&
        (beginAd ? (
          <FullPlayerAd state={state} ad={beginAd} />
        ) : (
          <MidPlayerAd adverts={adverts} ad={showing} />
        ))}
      {[...sideAdverts.visible].map(([side, advert]) => (
        <SideAdContentView
          key={`${side} ${advert.adPlayTimeStart}`}
          advert={advert}
          isLeft={side === AdKind.leftSide}
          onClick={(ad) => adverts.onAdClick(ad)}
          onFinish={(seconds) => sideAdverts.onFinish(side, seconds)}
        />
      ))}
    </>
  )
}

function FullPlayerAd({ state: { ui, adverts }, ad }: Layer & { ad: LiPlayerAdvert }) {
  useAdvertTime()
  // The wait is separate from the seconds left: an advert may become closable well before it ends.
  const { adSecondsLeft, secondsUntilClosable: wait } = adverts.queue
  // The countdown button is never disabled and calls onCountdownTap whatever its label, so that
  // method has to tell the cases apart. With a wait of 5, it shows the membership offer if
  // vipOffersEnabled is set, otherwise the text with 5s; at exactly 0 it offers to close the
  // advert.
  return (
    <aside className={styles.full} aria-label="片头广告">
      <AdContent adverts={adverts} ad={ad} />
      <div className={cx(styles.top, ui.safeTop && styles.safeTop)}>
        <div className={styles.back} style={{ padding: ui.titleBarPadding }}>
          <BarButton label="返回" icon={<Icon name="back" />} onTap={() => adverts.goBack()} />
        </div>
        <button type="button" className={styles.countdown} onClick={() => adverts.onCountdownTap()}>
          {adSecondsLeft}
          <span className={styles.separator}> | </span>
          {wait === 0 ? (
            '关闭广告'
          ) : settings.vipOffersEnabled ? (
            <span className={styles.offer}>开通会员跳过广告</span>
          ) : (
            `${wait}s后可关闭  `
          )}
        </button>
      </div>
    </aside>
  )
}

function MidPlayerAd({ adverts, ad }: AdProps) {
  useAdvertTime()
  // Any kind other than AdKind.end is announced as a pause advert, so a new kind of card would
  // need its own label here.
  return (
    <aside className={styles.card} aria-label={ad.advertisingType === AdKind.end ? '片尾广告' : '暂停广告'}>
      <AdContent adverts={adverts} ad={ad} />
      <CloseButton onTap={() => adverts.closeCard()} />
    </aside>
  )
}

/** The picture or video with what lies on both overlays: the tap area, the label and the mute button. */
function AdContent({ adverts, ad }: AdProps) {
  // Comes from the queue, not from the player, whose own controller getter answers with the
  // content's.
  const { controller, adMuted } = adverts.queue
  // The tap area and the mute button are siblings, not nested, so muting does not also count as a
  // tap on the advert. An advert without a name is announced by the generic word, and one flagged
  // NoAd carries no visible label.
  return (
    <>
      {ad.urlResourceType === 1 && <AdPicture ad={ad} className={styles.fill} />}
      {isVideoAd(ad) && <VideoSurface controller={controller} className={styles.video} />}
      <button
        type="button"
        className={styles.fill}
        aria-label={ad.advertisingName || '广告'}
        onClick={() => adverts.onAdClick(ad)}
      />
      {!ad.adContentModel.NoAd && <span className={styles.label}>广告</span>}
      {isVideoAd(ad) && (
        <button type="button" className={cx(styles.round, styles.mute)} onClick={() => adverts.toggleMute()}>
          <img
            src={Res.getPng(adMuted ? 'ic_volume_mute' : 'ic_volume_unmute')}
            alt={adMuted ? '取消静音' : '静音'}
          />
        </button>
      )}
    </>
  )
}

/**
 * onFinish is not called here; it reaches the view state inside the props, and the close button
 * goes through finishEarly.
 */
function SideAdContentView(props: SideAdProps) {
  const state = useViewState(SideAdContentViewState, props)
  const { advert, isLeft } = props
  // Closing and opening are separate buttons, so a tap on the cross does not also open the advert.
  // The cross appears only once the view state sets showClose.
  return (
    <aside
      className={cx(styles.side, isLeft ? styles.left : styles.right)}
      aria-label={isLeft ? '左侧广告' : '右侧广告'}
    >
      {state.showClose && <CloseButton onTap={() => state.finishEarly()} />}
      <button
        type="button"
        aria-label={advert.advertisingName || '广告'}
        onClick={() => props.onClick(advert)}
      >
        <AdPicture ad={advert} className={styles.sidePicture} isShowGif />
      </button>
    </aside>
  )
}

/**
 * The caller's look props are spread last, so they win over the defaults. Only the side adverts
 * ask for isShowGif.
 */
function AdPicture({ ad, ...look }: { ad: LiPlayerAdvert; className: string; isShowGif?: boolean }) {
  return (
    <CusImgCacheView
      url={ad.imgURL}
      imageType={ImgCacheType.ad}
      defImagePath={Res.noData1}
      customPlaceholder={null}
      {...look}
    />
  )
}

/**
 * Serves the card and the side adverts; the covering advert is closed through its countdown button
 * instead.
 */
function CloseButton({ onTap }: { onTap: () => void }) {
  return (
    <button type="button" className={cx(styles.round, styles.close)} aria-label="关闭广告" onClick={onTap}>
      <Icon name="close" />
    </button>
  )
}
