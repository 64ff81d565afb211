/*
 * Shows what the user follows as a row of pictures, after a button that leads to the page for
 * following more. The given list is filtered through Relations on each render, so an entry known
 * to be unfollowed disappears without the list being loaded again. A tap picks its destination by
 * the type of the entry, and a user whose status is 1 carries a LIVE mark.
 */
import { FavType } from '@/common/fav_type'
import { CusCornerMarkView } from '@/components/badges/cus_corner_mark_view'
import { Icon } from '@/components/pictures/icons'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { UserDataModel } from '@/models/account/user_data_model'
import type { FindFollowData } from '@/models/content/feed_models'
import { CircleMainPageView } from '@/pages/circle/circle_main_page_view'
import { useProvider } from '@/platform/notifier'
import { useAction } from '@/platform/view_state'
import { Relations } from '@/provider/relations'
import { pushUserPerson } from '@/service/open_user'
import { G } from '@/utils/g'
import styles from './find_cards.module.css'

export function MyFollows({ follows }: { follows: FindFollowData[] }) {
  const action = useAction()
  const relations = useProvider(Relations)
  // Only an explicit false hides an entry. One whose relation isn't known yet stays, since the
  // list itself says that it is followed. An entry without a type is looked up as a user.
  const isFollowed = ({ type = FavType.user, id }: FindFollowData) => relations.get({ type, id }).is !== false
  // A circle is opened by its id, a topic by its name: 'Run' is passed as '#Run#'. A topic without
  // a name, or a type not named here, does nothing.
  const open = ({ type, id, name }: FindFollowData) => {
    // pushUserPerson takes an object that has a user, so the bare id is wrapped in a model first.
    if (type === FavType.user) void pushUserPerson(action, { user: UserDataModel.of({ id }) })
    else if (type === FavType.clique) CircleMainPageView.startMyself(id)
    else if (type === FavType.topic && name) CircleMainPageView.startMyself(`#${name}#`)
  }
  return (
    <section className={styles.follows} aria-label="我的关注">
      <h2>我的关注</h2>
      <div className={styles.followRow}>
        <button type="button" onClick={() => G.pushNamed('/followMore')}>
          <span className={styles.followMore}>
            <Icon name="add" />
          </span>
          更多关注
        </button>
        <div className={styles.followed}>
          {follows.filter(isFollowed).map((target, at) => (
            <button key={at} type="button" onClick={() => open(target)}>
              <UserAvatar user={target} size={96} />
              {target.type === FavType.user && target.status === 1 && (
                <CusCornerMarkView
                  className={styles.live}
                  isGradient
                  colors={['#FF5A19', '#FF300E']}
                  borderRadius={[12, 0, 12, 0]}
                >
                  LIVE
                </CusCornerMarkView>
              )}
              <span className="ellipsis">{target.name}</span>
            </button>
          ))}
        </div>
      </div>
    </section>
  )
}
