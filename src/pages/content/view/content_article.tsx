/*
 * Renders the body of a content page from one shared view state: title, author header, content
 * blocks in order, related link, action buttons and a closing source line. The two components here
 * fetch nothing and keep no state of their own. Liked and followed flags come from `useRelation`,
 * while taps go back to methods of the state, so a button changes only once the relation does.
 * When the page was opened with a `comp`, the header shows that competition in place of the
 * author.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { SteadyButton } from '@/components/buttons/steady_button'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import { HeadList } from '@/models/content/content_detail_models'
import { MyFollowView } from '@/pages/user/my_follow_view'
import { cx } from '@/platform/class_names'
import { useProfile } from '@/provider/user_model_noti'
import { UserPageRouter } from '@/routes/entity/page_routers'
import { useRelation } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import { TimeTool } from '@/utils/text/time_tool'
import type { ContentDetailViewState } from '../content_detail_state'
import styles from './content_article.module.css'
import { ContentBlock } from './content_block'

/**
 * Takes the place of the source name at the foot of the article when the state has a `circle`.
 */
const DISCLAIMER =
  '特别声明：所有言论仅代表发布者个人意见，Korvel仅提供发布平台， 信息内容请自行判断。如有侵权，请联系删除'
/**
 * Content of this related type gets no link, although its number passes the `>= 0` test.
 */
const RELATED_TO_CIRCLE = 20
const RING = { borderWidth: 1, borderColor: '#E2E5EC' }

interface Props {
  state: ContentDetailViewState
}

/** The content itself, from its title to its source. */
export function ContentArticle({ state }: Props) {
  const { item } = state
  // A missing type becomes -1 and so fails the `>= 0` test below, while type 0 still counts as
  // related.
  const { title, relatedType = -1, relatedData } = item
  // Uses the same type and id as the bottom bar, so both like buttons follow one relation.
  const { is: isLiked = false, count = 0 } = useRelation({ type: 'post', id: item.contentID })
  // Ends as `false` or a name. An empty name from `relatedData` also falls through to
  // `OrganiRelatType`, because `||` passes over empty strings as well as missing ones.
  const relatedName =
    relatedType >= 0 &&
    relatedType !== RELATED_TO_CIRCLE &&
    (relatedData?.getShowName(relatedType) || OrganiRelatType.getRelatedNameByType(relatedType, item))
  // Blocks are keyed by their place in the list, so anything a block remembered would stay with
  // the position, not with the content, if the list were reordered.
  return (
    <article className={styles.article}>
      {title && (
        <h1 className={cx(styles.title, state.isNotice && styles.centred)}>
          <CusTextEmojiView text={title} maxLines={99} />
        </h1>
      )}
      <Author state={state} />
      {state.blocks.map((block, at) => (
        <ContentBlock key={at} state={state} block={block} />
      ))}
      {relatedName && (
        <button
          type="button"
          className={styles.related}
          onClick={() => OrganiRelatType.goRelatedDetail(item)}
        >
          #{relatedName}
        </button>
      )}
      <div className={styles.actions}>
        <SteadyButton aria-pressed={isLiked} onClick={() => void state.onLikeClicked()}>
          <img src={isLiked ? Res.iconLikeActive : Res.iconLike} alt="点赞" />
          <span className="ellipsis">{count}</span>
        </SteadyButton>
        {!state.isOwn && (
          <button type="button" onClick={() => void state.showReportDialog()}>
            <img src={Res.detailJubao} alt="" />
            举报
          </button>
        )}
        <button type="button" onClick={() => void state.shareTool.toWX()}>
          <img src={Res.shareWeiXin} alt="" />
          微信
        </button>
        <button type="button" onClick={() => void state.shareTool.toWXTimeline()}>
          <img src={Res.shareWeiXinZone} alt="" />
          朋友圈
        </button>
      </div>
      <p className={styles.source}>
        {state.circle ? DISCLAIMER : (state.detail?.headList ?? new HeadList()).getSrcName()}
      </p>
    </article>
  )
}

function Author({ state }: Props) {
  const { pubTime = '' } = state.item
  // The name and the tap target come from the item's author. The picture and the level mark prefer
  // the user handed over by the opening page.
  const author = useProfile(state.item.user)
  const { comp } = state.props.args
  // A link or a notification brings no record of the author.
  const user = useProfile(state.props.args.user) ?? author
  // Hooks must run in the same order on each render, so this is read even when `canFollow` hides
  // the button.
  const { is: isFollowed = false } = useRelation(state.followed)
  // The button is disabled for a competition or while there is no author, so the empty id is left
  // for an author who has none.
  const onUserClicked = () =>
    MyFollowView.startMyself(UserPageRouter.of({ userID: author?.id ?? '', isLive: false }))
  return (
    <header className={styles.author}>
      <button type="button" className={styles.who} disabled={!!comp || !author} onClick={onUserClicked}>
        {comp ? (
          <CusImgCacheView
            {...RING}
            url={comp.competitionLogo}
            imageType={ImgCacheType.competitionLogo}
            defImagePath={Res.png('default_competition_logo')}
            borderShape="circle"
            w={80}
            h={80}
          />
        ) : (
          <UserAvatar {...RING} user={user} size={80} />
        )}
        <span>
          <span className={styles.name}>
            <b className="ellipsis">{comp ? comp.competitionName : author?.nickName}</b>
            {!comp && <CusUserLvMarkView user={user} />}
          </span>
          <time>{TimeTool.toMdhm(pubTime)}</time>
        </span>
      </button>
      {state.canFollow && (
        <SteadyButton
          className={styles.follow}
          aria-pressed={isFollowed}
          onClick={() => void state.onFollowClick()}
        >
          <img
            src={isFollowed ? Res.buttonUnFollow : Res.buttonFollow}
            alt={isFollowed ? '已关注' : '关注'}
          />
        </SteadyButton>
      )}
    </header>
  )
}
