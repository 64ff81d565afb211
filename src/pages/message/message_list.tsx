/*
 * Gives the message pages their common frame: a title bar over a paged list, and a row that pairs
 * a user's avatar with the page's own content. A page supplies a request and a way to draw one
 * item; the request's replies are turned into the items and cursor that the paged list works with.
 */
import type { ReactNode } from 'react'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { usePagedList } from '@/components/lists/paged_list'
import { PagedListView } from '@/components/lists/paged_list_view'
import { CusCircleAvatarView } from '@/components/pictures/def_images'
import type { UserDataModel } from '@/models/account/user_data_model'
import { useAction } from '@/platform/view_state'
import { pushUserPerson } from '@/service/open_user'
import { Res } from '@/utils/look/res'
import styles from './message.module.css'

interface Props<T> {
  title: string
  /**
   * Takes the minTime of the page before, or undefined when there is none to continue from.
   */
  request: (minTime: string | undefined) => Promise<{ list?: T[]; minTime?: string }>
  renderItem: (item: T) => ReactNode
  className?: string
}

/** The page of one kind of message. */
export function MessageList<T>({ title, request, ...view }: Props<T>) {
  // Each reply's minTime becomes the cursor, which comes back as the argument for the next page. A
  // reply without a list counts as an empty page.
  const list = usePagedList<T>({
    async request({ cursor }) {
      const { list = [], minTime } = await request(cursor)
      return { items: list, cursor: minTime }
    },
    isOwn: true,
  })
  return (
    <>
      <AppNavBar title={title} shadowColor="#D3D3D359" />
      <PagedListView list={list} {...view} />
    </>
  )
}

/** A message from a user, whose avatar opens their homepage. */
export function UserMessage({ user, children }: { user?: UserDataModel; children: ReactNode }) {
  // The action runner is taken here, since hooks can't be called from the tap handler that uses
  // it.
  const action = useAction()
  return (
    <article className={styles.fromUser}>
      <button
        type="button"
        aria-label={user?.nickName ?? '用户主页'}
        onClick={() => pushUserPerson(action, { user })}
      >
        <CusCircleAvatarView
          url={user?.photo}
          width={96}
          height={96}
          fallback={Res.png('login_default_avatar')}
        />
      </button>
      <div>{children}</div>
    </article>
  )
}
