/*
 * Renders a comment row and wires its buttons to the row's state object. Author details and likes
 * come from shared hooks, while the text, pictures and reply count come from the comment itself.
 * Tapping the body is handled by a popup menu that offers the same actions as the row's own
 * buttons. The content is a list of blocks, each drawn according to its type.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusPopupMenuView } from '@/components/buttons/popup_menu/cus_popup_menu_view'
import { SteadyButton } from '@/components/buttons/steady_button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { Icon } from '@/components/pictures/icons'
import { CusPhotoWidget } from '@/components/pictures/photo_viewer/cus_photo_widget'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import type { ContentData } from '@/models/content/content_data'
import { Spinner } from '@/platform/overlay_view'
import { useViewState } from '@/platform/view_state'
import { useProfile } from '@/provider/user_model_noti'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { CusUserLvMarkView } from '../badges/cus_user_lv_mark_view'
import { type CommenItemProps, CommenItemViewState } from './commen_item_state'
import styles from './commen_item_view.module.css'

/** One comment or reply. */
export function CommenItemView(props: CommenItemProps) {
  const state = useViewState(CommenItemViewState, props)
  const { comment, inReplyList } = props
  // The author goes through useProfile, and avatar, name, level and the link to the profile page
  // all use its result.
  const user = useProfile(comment.user)
  // Until the relation holds something for this comment, the row shows it as not liked, with a
  // count of 0.
  const { is: isLiked = false, count = 0 } = useRelation({ type: 'comment', id: comment.id })
  const openAuthor = () =>
    G.pushNamed('/mineFollow', UserPageRouter.of({ userID: user?.id ?? '', isLive: false }))
  // A deleted comment loses its body and with it the menu, but the like button and the link to its
  // replies stay. The answer count is turned into a boolean because React would print a bare 0.
  return (
    <article className={styles.row}>
      <button type="button" aria-label="个人主页" onClick={openAuthor}>
        <UserAvatar user={user} size={64} borderWidth={1} borderColor="#E2E5EC" badgeRight={2} />
      </button>
      <div className={styles.column}>
        <div className={styles.author}>
          <b className="ellipsis">{user?.nickName}</b>
          <CusUserLvMarkView user={user} />
        </div>
        <SteadyButton
          className={styles.like}
          aria-pressed={isLiked}
          aria-busy={state.isLiking}
          onClick={() => void state.like()}
        >
          {state.isLiking ? (
            <Spinner />
          ) : (
            <img src={isLiked ? Res.iconLikeActive : Res.iconLike} alt="点赞" />
          )}
          {count}
        </SteadyButton>
        <time>{comment.postdate}</time>
        <div className={styles.body}>
          {comment.isDelete === 1 ? '评论已删除' : comment.contentDatas && <Body state={state} />}
        </div>
        {!state.isOwn && (
          <button
            type="button"
            className={styles.report}
            aria-label="举报"
            onClick={() => void state.report()}
          >
            <Icon name="close" />
          </button>
        )}
        {!inReplyList && Boolean(comment.answerCount) && (
          <button type="button" className={styles.replies} onClick={() => void state.showReply()}>
            <span className="ellipsis">{comment.lastAnswerName}</span>
            等人：<em>共{comment.answerCount}条回复</em>
          </button>
        )}
      </div>
    </article>
  )
}

/**
 * The menu offers a reply even when the answer count is 0, where the row has no replies link; so
 * this is the way to the first reply. Inside a reply list that entry is left out, and on the
 * user's own comment the report entry is.
 */
function Body({ state }: { state: CommenItemViewState }) {
  const { comment, inReplyList } = state.props
  // Builds one menu entry from a label and an action.
  const entry = (label: string, act: () => Promise<void>) => (
    <button
      type="button"
      role="menuitem"
      onClick={() => {
        // The menu closes first, since the action may open a page or a dialog and is not awaited.
        state.menu.hideMenu()
        void act()
      }}
    >
      {label}
    </button>
  )
  // A function, so the entries are built when the popup asks for its content.
  const menu = () => (
    <div className={styles.menu}>
      {entry('点赞', () => state.like())}
      {!inReplyList && entry('回复', () => state.showReply())}
      {!state.isOwn && entry('举报', () => state.report())}
    </div>
  )
  return (
    <CusPopupMenuView notifier={state.menu} menuContent={menu}>
      {comment.contentDatas?.map((block, index) => (
        <Block key={index} block={block} />
      ))}
    </CusPopupMenuView>
  )
}

function Block({ block: { type, content, icon, gif } }: { block: ContentData }) {
  if (type === 1) return <CusTextEmojiView text={content} maxLines={100} />
  // Types 2 and 3 are pictures and need an icon address; a block of another type, or one without
  // an icon, draws nothing.
  if ((type !== 2 && type !== 3) || !icon) return null
  // The row shows the icon, but a tap on a type 3 block opens its gif if there is one, else the
  // icon. The viewer gets a list of one, hence index 0.
  return (
    <button
      type="button"
      className={styles.picture}
      onClick={() => void CusPhotoWidget.startMyself([(type === 3 && gif) || icon], 0)}
    >
      <CusImgCacheView
        url={icon}
        alt="图片"
        imageType={ImgCacheType.multiplePicture}
        isShowGif={type === 3}
        w={240}
        h={240}
        borderRadius={4}
      />
    </button>
  )
}
