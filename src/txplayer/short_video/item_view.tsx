/*
 * Draws one clip of the feed with its caption, action buttons and progress strip.
 * ShortVideoListItemView obtains the ShortVideoListItemViewState and passes it to the smaller
 * components, which read its fields and send taps and drags back to its methods. Counts and
 * relations such as likes, favourites and follows come from shared hooks instead, so they follow
 * changes made elsewhere. The video sits at the bottom, under a transparent button that takes the
 * taps for play, pause and likes.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { FavType } from '@/common/fav_type'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { SteadyButton } from '@/components/buttons/steady_button'
import { useFollow } from '@/components/buttons/use_follow'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { cx } from '@/platform/class_names'
import { pointIn } from '@/platform/landscape'
import { VideoSurface } from '@/platform/video/video_surface'
import { useViewState } from '@/platform/view_state'
import { useProfile } from '@/provider/user_model_noti'
import { useCommentCount, useRelation } from '@/service/use_relation'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import { Res } from '@/utils/look/res'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import { LoadingView } from '../loading_view'
import { TXPlayerSliderView } from '../sliders/slider'
import { type ItemProps, LIKING, ShortVideoListItemViewState } from './item_state'
import styles from './item_view.module.css'
import { LikeAnimatCoverView, LikeAnimationView } from './like_animations'

/**
 * Shared by the thin line and the slider, so that the played part keeps its colour when one takes
 * over from the other.
 */
const PLAYED = '#3067ff'

type Props = { state: ShortVideoListItemViewState }

/** One page of the feed. */
export function ShortVideoListItemView(props: ItemProps) {
  const state = useViewState(ShortVideoListItemViewState, props)
  // Until the video's size is known it counts as square and is laid out like a wide one. A 9:16
  // video then has an aspect of 0.5625, gets a box of its own shape and fills it, whereas a 16:9
  // one takes the full width and is fitted in whole.
  const { videoData: data, aspect = 1 } = state
  const cover = data.mediaList?.[0]?.bigImg
  return (
    <article className={styles.item} aria-current={data.isCurrent}>
      <div className={styles.stage}>
        <div className={styles.video} style={aspect < 1 ? { aspectRatio: aspect } : { width: '100%' }}>
          <VideoSurface controller={props.clip.model.controller} fit={aspect < 1 ? 'cover' : 'contain'} />
        </div>
        {state.showCover && (
          <div className={styles.cover}>{cover && <CusImgCacheView url={cover} fit="contain" />}</div>
        )}
        <button
          type="button"
          className={styles.veil}
          aria-label="播放或暂停"
          onClick={(event) => {
            // The point is taken relative to the button, since a double tap places its heart
            // there.
            const { x, y } = pointIn(event, event.currentTarget)
            state.onTap(x, y)
          }}
        />
        <Caption state={state} />
        <Actions state={state} />
        <ProgressStrip state={state} />
      </div>
      <button type="button" className={styles.inputBar} onClick={() => state.onCommentClicked()}>
        <img src={Res.svideoInput} alt="" />
        大神，说两句，就服你...
      </button>
      {!state.hidePlayButton && (
        <button type="button" className={styles.play} onClick={() => state.play()}>
          <img src={Res.buttonPlay} alt="播放" />
        </button>
      )}
      {state.likeOverlays.map(({ key, ...heart }) => (
        <LikeAnimatCoverView key={key} {...heart} />
      ))}
    </article>
  )
}

function Caption({ state }: Props) {
  const { title, relatedType } = state.videoData
  const user = useProfile(state.videoData.user)
  // The name may come with a leading '#'. It is cut off below because the button draws its own, so
  // '#abc' and 'abc' look the same.
  const related = OrganiRelatType.getRelatedNameByType(relatedType, state.videoData)
  return (
    <div className={styles.caption}>
      {user && (
        <div className={styles.author}>
          <span className="ellipsis">@{user.nickName}</span>
          <CusUserLvMarkView user={user} />
        </div>
      )}
      <p className="clamp">{title}</p>
      {related && (
        <button
          type="button"
          className={cx(styles.related, 'ellipsis')}
          onClick={() => state.onRelatedClicked()}
        >
          <b>#</b>
          {related.replace(/^#/, '')}
        </button>
      )}
    </div>
  )
}

function Actions({ state }: Props) {
  const { contentID: id } = state.videoData
  // Below 1 the button shows the word for comments instead of a zero.
  const commentCount = useCommentCount(state.videoData)
  const user = useProfile(state.videoData.user)
  // A relation not known yet counts as not liked, with no likes.
  const { is = false, count = 0 } = useRelation({ type: 'post', id })
  const { is: isCollected = false } = useRelation({ type: FavType.news, id })
  // A like shows at once, and is taken back when the server refuses it.
  const isLiked = is !== state.isRunning(LIKING)
  // The count is moved by the like under way: with 5 likes, a new one shows 6 and one being
  // withdrawn shows 4. When nothing is running the two terms cancel out, and the floor keeps a
  // withdrawal from a count of 0 from showing -1.
  const likes = Math.max(0, count + Number(isLiked) - Number(is))
  const button = { arrange: 'vertical', iconSize: 64, interval: 4 } as const
  return (
    <div className={styles.actions}>
      <div className={styles.avatar}>
        <button type="button" aria-label="作者主页" onClick={() => state.onUserAvatarClicked()}>
          <UserAvatar user={user} size={92} borderWidth={3} borderColor="#fff" />
        </button>
        {user?.id && !CacheUserTool.isViewer(user.id) && <FollowBadge state={state} />}
      </div>
      <LikeAnimationView isLiked={isLiked} likeCount={likes} onTap={() => state.onLikeClicked()} />
      <CusIconBtn
        {...button}
        icon={Res.svideoComment}
        text={commentCount < 1 ? '评论' : String(commentCount)}
        onTap={() => state.onCommentClicked()}
      />
      <SteadyButton className={styles.collect} aria-pressed={isCollected} onClick={() => state.onFavClick()}>
        <CusIconBtn {...button} icon={isCollected ? Res.detailCollected : Res.svideoCollect} text="收藏" />
      </SteadyButton>
      <CusIconBtn {...button} icon={Res.svideoShare} text="分享" onTap={state.props.onShare} />
    </div>
  )
}

/**
 * A component of its own because hooks can't be called conditionally: useFollow runs just for
 * authors who have an id and are not the viewer.
 */
function FollowBadge({ state }: Props) {
  const { user } = state.videoData
  // onTap is reached only when somebody is signed in; otherwise the tap opens the login and
  // follows nobody.
  const { isFollow, onTap } = useFollow({ favoriteID: user?.id, favType: FavType.user })
  return (
    <SteadyButton
      className={styles.follow}
      aria-pressed={isFollow}
      onClick={() => state.requireSignIn() && onTap()}
    >
      <img src={isFollow ? Res.svideoFollowed : Res.svideoFollow} alt={isFollow ? '已关注' : '关注'} />
    </SteadyButton>
  )
}

function ProgressStrip({ state }: Props) {
  // While paused the slider stays, even after the timer has cleared showSeekBar. Hiding it is a
  // matter of style: it remains mounted, so a press on the strip can show it and drag it in one
  // movement. Its presses bubble up to the strip, whose release or cancel starts the wait to hide.
  // Values run from 0 to 1, and onSeekEnd turns them into seconds.
  const isSliderShown = state.showSeekBar || state.playerState === 'paused'
  return (
    <div
      className={styles.strip}
      onPointerDown={() => state.onStripDown()}
      onPointerUp={() => state.hideSeekbarDelay()}
      onPointerCancel={() => state.hideSeekbarDelay()}
    >
      {state.isLoading ? (
        <LoadingView width="100%" height={1} duration={800} color="#fff" />
      ) : (
        <div className={styles.line}>
          <i style={{ scale: `${state.progress} 1`, background: PLAYED }} />
        </div>
      )}
      <TXPlayerSliderView
        className={cx(styles.slider, !isSliderShown && styles.unseen)}
        value={state.progress}
        max={1}
        thumbRadius={5}
        inset={0}
        activeColor={PLAYED}
        thumbColor={PLAYED}
        trackColor={DefThemeColor.progressBackgroundColor}
        onChangeStart={() => state.onSeekStart()}
        onChanged={(value) => state.onSeekMove(value)}
        onChangeEnd={(value) => state.onSeekEnd(value)}
      />
    </div>
  )
}
