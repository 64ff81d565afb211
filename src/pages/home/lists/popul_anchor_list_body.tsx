/*
 * Shows a city's popular anchors, the first three on a podium and the others as ranked rows, all
 * from one paged list. The podium is the list's head and takes the first three items, while the
 * row renderer gives those same indexes a bare placeholder. So no anchor is drawn twice and the
 * list's indexes still match its items.
 */
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { AppNavBar } from '@/components/bars/app_nav_bar'
import { CardTap } from '@/components/buttons/card_tap'
import { PagedListView } from '@/components/lists/paged_list_view'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { useAction } from '@/platform/view_state'
import { RequestTool } from '@/request/request_tool'
import { pushUserPerson } from '@/service/open_user'
import { G } from '@/utils/g'
import { Res } from '@/utils/look/res'
import { anchorFollow } from '../cards/card_actions'
import { CardFollowBtn } from '../cards/card_follow_btn'
import { medalOf } from '../cards/card_texts'
import { popularityText, useAnchorList } from './anchor_list'
import { ListRow } from './list_row'
import styles from './popul_anchor_list_body.module.css'

/**
 * Used both for the podium's slice and for the row renderer's index test. The two must agree, or
 * an anchor would appear twice or not at all.
 */
const PODIUM = 3

/** The first three, with the champion in the middle. */
export function podiumOf(anchors: readonly DisDataModel[]): DisDataModel[] {
  const [first, second, ...rest] = anchors.slice(0, PODIUM)
  // Ranks 1, 2, 3 become 2, 1, 3, and two anchors become 2, 1. A lone anchor, or a first one that
  // isn't ranked 1, leaves the order as it came.
  return second && first.rank === 1 ? [second, first, ...rest] : anchors.slice(0, PODIUM)
}

/** `args` is the city's id. */
export default function PopulAnchorListView({ args }: { args?: string }) {
  const action = useAction()
  const list = useAnchorList((page) =>
    new RequestTool().home.getMorePopularAnchorList({ cityID: args, page, sportType: G.customSportType }),
  )
  const avatar = ({ iconUrl, user, isOnLine }: DisDataModel, size: number) => (
    <UserAvatar user={{ photo: iconUrl, vipID: user?.vipID }} size={size} isLive={isOnLine} />
  )
  const button = (item: DisDataModel) => <CardFollowBtn target={anchorFollow(item)} />

  // Size and champion style follow the item's rank, not `at`, because podiumOf has moved the
  // champion off the first position. A rank without a medal falls back to the picture for third.
  const cell = (item: DisDataModel, at: number) => (
    <article key={at} className={cx(styles.cell, item.rank === 1 && styles.champion)}>
      <CardTap label={item.title} onTap={() => pushUserPerson(action, item)} />
      <div className={styles.avatar}>
        {avatar(item, item.rank === 1 ? 138 : 110)}
        <img src={medalOf(item.rank) ?? Res.dataRankThree} alt={`第${item.rank ?? 0}名`} />
      </div>
      <h2 className="ellipsis">{item.title}</h2>
      <p className="ellipsis">{popularityText(item)}</p>
      <footer>{button(item)}</footer>
    </article>
  )
  // ListRow hides only an undefined rank, so a missing one shows as 0 here.
  const row = (item: DisDataModel) => (
    <ListRow
      className={styles.row}
      rank={item.rank ?? 0}
      picture={avatar(item, 88)}
      name={item.title}
      mark={<CusUserLvMarkView user={item.user} />}
      note={popularityText(item)}
      button={button(item)}
      onTap={() => pushUserPerson(action, item)}
    />
  )
  return (
    <>
      <AppNavBar title="人气主播" />
      <PagedListView
        className={styles.list}
        list={list}
        head={list.items.length > 0 && <div className={styles.podium}>{podiumOf(list.items).map(cell)}</div>}
        // A row without any height would stall the list's measuring.
        renderItem={(item, index) => (index < PODIUM ? <div className={styles.onPodium} /> : row(item))}
        failed="暂无数据"
      />
    </>
  )
}
