/*
 * Lays out the comments of a content: the hot ones, if there are any, above the latest ones. Both
 * lists are drawn by the same row function, and `PhaseView` adds the loading, empty or failed view
 * below the latest rows.
 */
import type { ReactNode } from 'react'
import { CommenItemView } from '@/components/comment/commen_item_view'
import { CusDefDisplayView, CusLoadErrorView, CusProgressView } from '@/components/lists/empty_views'
import { PhaseView } from '@/components/lists/loader_view'
import type { ReplyCommentData } from '@/models/content/comment_models'
import { Res } from '@/utils/look/res'
import type { ContentComments } from '../content_comments_state'
import styles from '../content_detail.module.css'

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={styles.section} aria-label={title}>
      <h2>{title}</h2>
      {children}
    </section>
  )
}

interface Props {
  comments: ContentComments
  contentID?: string
  publishDate?: string
}

export function CommentSections({ comments, ...content }: Props) {
  // A comment without an id is keyed by its place; the `#` keeps "#3" apart from a real id "3".
  const rows = (list: readonly ReplyCommentData[]) =>
    list.map((comment, at) => <CommenItemView key={comment.id ?? `#${at}`} comment={comment} {...content} />)
  // One view serves both failure and being offline, and its button loads the comments again.
  const failed = <CusLoadErrorView height={380} showButton onTap={() => void comments.load()} />
  const views = {
    loading: (
      <div className={styles.waiting}>
        <CusProgressView />
      </div>
    ),
    empty: <CusDefDisplayView image={Res.noComment} message="立即发布第一条评论吧" height={280} />,
    failed,
    offline: failed,
  }
  // The latest section stays even without rows, since the phase view inside it is what reports
  // loading, emptiness or failure.
  return (
    <>
      {comments.hot.length > 0 && <Section title="热门评论">{rows(comments.hot)}</Section>}
      <Section title="最新评论">
        {rows(comments.items)}
        <PhaseView of={comments} views={views} />
      </Section>
    </>
  )
}
