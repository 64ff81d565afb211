/*
 * Draws the bar under a content page, with buttons to write a comment, jump to the comments, like,
 * collect and share. Counts and pressed states are read through hooks, and the taps go to the
 * page's state or to the callback that scrolls. Writing opens a sheet whose input belongs to the
 * state's comments, not to the sheet.
 */
import { FavType } from '@/common/fav_type'
import { SteadyButton } from '@/components/buttons/steady_button'
import { CusInputBtn2 } from '@/components/input/publish_bars'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { useCommentCount, useRelation } from '@/service/use_relation'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import styles from '../content_detail.module.css'
import type { ContentDetailViewState } from '../content_detail_state'

/**
 * Larger counts are cut, not marked: 250 comments show as 99. A count of 0 shows no number at all.
 */
const MOST_SHOWN = 99

interface Props {
  state: ContentDetailViewState
  onCommentScroll: () => void
}

export function ContentBottomBar({ state, onCommentScroll }: Props) {
  const { contentID: id } = state.item
  const commentCount = useCommentCount(state.item)
  const { is: isLiked = false, count: likes = 0 } = useRelation({ type: 'post', id })
  // Collecting is kept under `FavType.news`, apart from the like, though both use the same content
  // id.
  const { is: isCollected = false } = useRelation({ type: FavType.news, id })
  // Without a sign-in the `&&` stops here and no sheet opens.
  const write = () => G.requireSignIn() && showSheet(<CommentSheet state={state} />)
  return (
    <footer className={styles.bar}>
      <button type="button" className={styles.write} onClick={write}>
        <img src={Res.icInputPen} alt="" />
        写评论...
      </button>
      <button type="button" onClick={onCommentScroll}>
        <img src={Res.detailComment} alt="查看评论" />
        {commentCount > 0 && <span className={styles.badge}>{Math.min(commentCount, MOST_SHOWN)}</span>}
      </button>
      <SteadyButton aria-pressed={isLiked} onClick={() => void state.onLikeClicked()}>
        <img src={isLiked ? Res.detailLiked : Res.detailLike} alt="赞" />
        {likes > 0 && <b>{Math.min(likes, MOST_SHOWN)}</b>}
      </SteadyButton>
      <SteadyButton aria-pressed={isCollected} onClick={() => void state.onCollectClick()}>
        <img src={isCollected ? Res.detailCollected : Res.detailCollect} alt="收藏" />
      </SteadyButton>
      <button type="button" onClick={() => state.showShare({ showReport: false })}>
        <img src={Res.detailShare} alt="分享" />
      </button>
    </footer>
  )
}

function CommentSheet({ state }: Pick<Props, 'state'>) {
  const close = useClose()
  const { comments } = state
  // Each step runs only if the one before it succeeded. After a send that answers false the input
  // is not finished and the sheet stays open.
  const send = async () => (await comments.send()) && comments.input.finish() && close()
  return <CusInputBtn2 controller={comments.input} onSend={send} />
}
