/*
 * Shows one comment with its replies in a paged list and lets the user write a further reply. The
 * bar at the bottom does not take typing itself: a tap opens a sheet with the real input. Bar and
 * sheet share one controller from the view state, so both work on the same text.
 */
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CommenItemView } from '@/components/comment/commen_item_view'
import { CusInputBtn } from '@/components/input/cus_input_btn'
import { CusInputBtn2 } from '@/components/input/publish_bars'
import { PagedListView } from '@/components/lists/paged_list_view'
import type { ReplyCommentData } from '@/models/content/comment_models'
import { showSheet } from '@/platform/navigator'
import { useClose } from '@/platform/route_context'
import { useViewState } from '@/platform/view_state'
import type { CommentPageRouter } from '@/routes/entity/page_routers'
import { DefThemeColor } from '@/utils/look/def_theme_color'
import styles from './commen_reply_list_body.module.css'
import { CommenReplyListViewState } from './commen_reply_list_state'

export default function CommenReplyListView(props: { args: CommentPageRouter }) {
  const state = useViewState(CommenReplyListViewState, props)
  const { contentID, publishDate } = props.args
  // Until the comment is there, both the heading and the bar are left out, while the reply list is
  // drawn regardless.
  const { comment } = state
  // The same row serves the comment at the top and every reply under it.
  const row = (one: ReplyCommentData) => (
    <CommenItemView comment={one} contentID={contentID} publishDate={publishDate} inReplyList />
  )
  return (
    <>
      <AppNavBar title="回复" bgColor={DefThemeColor.themeColor} titleColor="#fff" brightness="dark" />
      <PagedListView
        list={state.replies}
        empty="暂无回复"
        renderItem={row}
        head={
          comment && (
            <>
              {row(comment)}
              <h2 className={styles.title}>全部回复({comment.answerCount ?? 0})</h2>
            </>
          )
        }
      />
      {comment && (
        <CusInputBtn
          className={styles.bar}
          controller={state.input}
          inputEnable={false}
          buttonText="发布"
          onTap={() => void showSheet(<ReplySheet state={state} />)}
          onSend={() => void state.send()}
        />
      )}
    </>
  )
}

function ReplySheet({ state }: { state: CommenReplyListViewState }) {
  const close = useClose()
  // Each step runs only if the one before gave a truthy value. A failed send therefore leaves the
  // sheet open, with `finish` not called.
  const send = async () => (await state.send()) && state.input.finish() && close()
  return <CusInputBtn2 controller={state.input} onSend={send} />
}
