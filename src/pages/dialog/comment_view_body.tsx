/*
 * Lays out the comments sheet: an area above it that dismisses, the paged list under a header with
 * the count, and the input bar at the bottom. All of it works on one CommentViewDialogState, which
 * owns the list and the input controller, so a sent comment shows up in the list without passing
 * through this view.
 */
import { CommenItemView } from '@/components/comment/commen_item_view'
import { SheetHeader } from '@/components/dialog/sheet_frame'
import { CusInputBtn } from '@/components/input/cus_input_btn'
import { keepFocus } from '@/components/input/editable_field'
import { CusDefDisplayView } from '@/components/lists/empty_views'
import { PagedListView } from '@/components/lists/paged_list_view'
import { useKeyboardInset } from '@/platform/keyboard'
import { useViewState } from '@/platform/view_state'
import { useCommentCount } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import styles from './comment_view_body.module.css'
import { CommentViewDialogState, type CommentViewProps } from './comment_view_state'

export default function CommentViewBody(props: CommentViewProps) {
  const state = useViewState(CommentViewDialogState, props)
  // The sheet body calls this in the capture phase, so the keyboard is put away before a tap
  // reaches the comment under it.
  const hideInput = () => state.input.hideInput()
  // A press outside has to leave the input active, because dismiss() asks on the click whether it
  // is, and otherwise closes the sheet at once.
  return (
    <div className={styles.screen} style={{ paddingBottom: useKeyboardInset() }}>
      <div
        className={styles.outside}
        aria-hidden
        onMouseDown={keepFocus}
        onTouchMove={hideInput}
        onClick={() => state.dismiss()}
      />
      <section className={styles.sheet}>
        <div className={styles.body} onClickCapture={hideInput} onTouchMove={hideInput}>
          <SheetHeader>评论{useCommentCount(props)}条</SheetHeader>
          <Comments state={state} />
        </div>
        <CusInputBtn className={styles.bar} controller={state.input} onSend={() => void state.send()} />
      </section>
    </div>
  )
}

/**
 * Opening replies calls the opener's onPause, and closing them calls onResume.
 */
function Comments({ state }: { state: CommentViewDialogState }) {
  const { contentID, publishDate, onPause, onResume } = state.props
  return (
    <PagedListView
      list={state.list}
      empty={<CusDefDisplayView image={Res.noComment} message="立即发布第一条评论吧" />}
      renderItem={(comment) => (
        <CommenItemView
          comment={comment}
          contentID={contentID}
          publishDate={publishDate}
          onBeforeReport={() => state.input.hideInput()}
          onBeforeReply={onPause}
          onReplyClosed={onResume}
        />
      )}
    />
  )
}
