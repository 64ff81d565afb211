/*
 * Draws a user's homepage: a header with counts above tabs for posts, fans and follows. The
 * profile is loaded by the userID of the route, and the tabs wait for it because they take their
 * id from the answer. The header need not wait on the user's own page, where the logged-in account
 * fills it at once. After such a load the fresh counts are also written to the shared account.
 */
import { useState } from 'react'
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { AttBtn } from '@/components/buttons/att_btn'
import { useLoader } from '@/components/lists/loader'
import { LoaderView } from '@/components/lists/loader_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTabBarV } from '@/components/tabs/cus_tab_bar_v'
import { TabBar } from '@/components/tabs/tab_bar'
import type { UserDataModel } from '@/models/account/user_data_model'
import { Provider, useProvider } from '@/platform/notifier'
import { UserModelNoti, useProfile } from '@/provider/user_model_noti'
import { RequestTool } from '@/request/request_tool'
import type { UserPageRouter } from '@/routes/entity/page_routers'
import { Res } from '@/utils/look/res'
import { FollowListType, MyFollowSubView } from '../follow_list_view'
import { MyFollowSubViewDynamic } from '../user_posts_view'
import styles from './my_follow.module.css'

const TABS = ['动态', '粉丝', '关注']

/** The counters of the mine page follow what the user's own homepage has loaded. */
function _syncOwnCounts({ id, fansSum = 0, followManSum = 0, worthSum = 0 }: UserDataModel): void {
  const account = Provider.of(UserModelNoti)
  // Somebody else's homepage uses the same loader, and its counts must not get into the logged-in
  // account.
  if (!id || account.user?.id !== id) return
  // Only the three counts are overwritten and the account's other fields stay. A count that the
  // answer lacks becomes 0 through the defaults above.
  account.user = Object.assign(account.user, { fansSum, followManSum, worthSum })
}

export default function MyFollowBody({ args: { userID, tabIndex } }: { args: UserPageRouter }) {
  const { user } = useProvider(UserModelNoti)
  // On an array, the operator tests positions, not labels: 0 to 2 are kept, while 3, -1 or a
  // missing index open the first tab. It is only the initial value, so later taps are not undone
  // by the route.
  const [index, setIndex] = useState(tabIndex in TABS ? tabIndex : 0)
  const person = useLoader({
    request: (isQuiet) => new RequestTool().user.getUserPerson(userID, { isQuiet }),
    onLoaded: _syncOwnCounts,
    isPersonal: true,
    query: [userID],
  })
  // Undefined on other people's pages and for an empty userID. The header prefers the loaded
  // profile for the name and picture, but prefers this account for the counts.
  const own = userID && user?.id === userID ? user : undefined
  return (
    <div className={styles.page} style={{ backgroundImage: `url(${Res.getPng('user_home_bg')})` }}>
      <AppNavBar bgColor="transparent" titleColor="#fff" brightness="dark" />
      <Header person={person.value ?? own} counted={own ?? person.value} />
      <div className={styles.card}>
        <TabBar look="stroke" className={styles.tabs} tabs={TABS} index={index} onChange={setIndex} />
        <LoaderView loader={person}>
          {({ id }) => (
            <CusTabBarV index={index} onChange={setIndex}>
              <MyFollowSubViewDynamic userID={id} />
              <MyFollowSubView listType={FollowListType.fans} userID={id} />
              <MyFollowSubView listType={FollowListType.follows} userID={id} />
            </CusTabBarV>
          )}
        </LoaderView>
      </div>
    </div>
  )
}

/**
 * Both are undefined while somebody else's profile is loading, so the header has to draw without
 * them.
 */
interface HeaderProps {
  person?: UserDataModel
  /** Whose counts are shown: on the own page those that every follow button changes. */
  counted?: UserDataModel
}

/**
 * The follow button depends on isFavorite being present, not on its value: false still shows it,
 * undefined leaves it out. The row of counts is absent until there is a source for it.
 */
function Header({ counted, ...props }: HeaderProps) {
  const person = useProfile(props.person)
  // The order of the keys is the order on the screen, and a missing count is drawn as 0.
  const counts = { 关注: counted?.followManSum, 粉丝: counted?.fansSum, 获赞: counted?.praiseSum }
  return (
    <header className={styles.header}>
      <UserAvatar user={person} size={120} borderWidth={3} borderColor="#fff" badgeSize={36} />
      <div className={styles.texts}>
        <div className={styles.name}>
          <h1 className="ellipsis">{person?.nickName}</h1>
          {person && <CusUserLvMarkView user={person} />}
        </div>
        {counted && (
          <p className={styles.counts}>
            {Object.entries(counts).map(([title, count]) => (
              <span key={title}>
                {`${title}  `}
                <b>{count || 0}</b>
              </span>
            ))}
          </p>
        )}
      </div>
      {person?.isFavorite !== undefined && <AttBtn className={styles.follow} userID={person.id} />}
      {person && <p className={`${styles.signature} clamp`}>签名：{person.signature}</p>}
    </header>
  )
}
