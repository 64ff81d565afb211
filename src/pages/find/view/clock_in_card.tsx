/*
 * Shows a row of check-in posts next to a button that opens the publish menu. ClockInCard takes
 * the first item of each group, skips groups that have none, and hands it on with the group's
 * displayType. The item view adds the author's profile and a date label that depends on the
 * current time. A tap on its header leads to the author, while the card as a whole is wrapped in
 * the tap area for the content.
 */
import { CardButton } from '@/components/buttons/card_tap'
import { BottomLine } from '@/components/content/bottom_line'
import { ContentTap } from '@/components/content/content_tap'
import { Icon } from '@/components/pictures/icons'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import type { DisDataModel } from '@/models/content/dis_data_model'
import type { DisGroupModel } from '@/models/content/feed_models'
import { useNow } from '@/platform/clock'
import { useAction } from '@/platform/view_state'
import { useProfile } from '@/provider/user_model_noti'
import { pushUserPerson } from '@/service/open_user'
import { TimeTool } from '@/utils/text/time_tool'
import styles from './find_cards.module.css'
import { showPublishMenu } from './publish_menu'

/**
 * A missing or unreadable time gives an empty label. A post of today gets month and day, like an
 * older one; only yesterday has a word of its own.
 */
export function clockInDate(pubTime: string | undefined): string {
  const date = TimeTool.tryParse(pubTime)
  if (!date) return ''
  // The question is turned round: if now is the day after the post, the post is from yesterday. On
  // 2 March a post of 1 March reads 昨天, and on 3 March it reads 03月01日.
  return TimeTool.isTomorrow(new Date(), date) ? '昨天' : TimeTool.formatData(date, 'MM月dd日')
}

/**
 * Without groups the row is empty, but the button for today's check-in still stands.
 */
export function ClockInCard({ groups = [] }: { groups?: DisGroupModel[] }) {
  return (
    <section className={styles.clockIn} aria-label="复盘打卡">
      <h2>
        <Icon name="calendar" />
        复盘打卡
      </h2>
      <div className={styles.clockInRow}>
        <button type="button" className={styles.today} aria-label="今日打卡" onClick={showPublishMenu}>
          <span>
            <Icon name="add" />
          </span>
          {'今日\n打卡'}
        </button>
        <div className={styles.clockIns}>
          {groups.map(
            ({ displayType, displayDatas: [item] = [] }, at) =>
              item && <FindTopContentItemView key={item.contentID ?? at} {...{ item, displayType }} />,
          )}
        </div>
      </div>
    </section>
  )
}

function FindTopContentItemView({ item, displayType }: { item: DisDataModel; displayType?: number }) {
  const action = useAction()
  // The label changes with the day although pubTime doesn't, so it is worked out through the clock
  // hook and not just once per item.
  const date = useNow(() => clockInDate(item.pubTime))
  // There may be no user, hence the optional read of the name below.
  const user = useProfile(item.user)
  return (
    <ContentTap action={action} item={item} groupType={displayType}>
      <article className={styles.clockInItem}>
        <header>
          <CardButton onTap={() => pushUserPerson(action, item)}>
            <UserAvatar user={user} size={51} badgeSize={20} />
            <b className="ellipsis">{user?.nickName}</b>
          </CardButton>
          <time>{date}</time>
        </header>
        <CusTextEmojiView text={item.title} maxLines={2} />
        <BottomLine data={item} className={styles.clockInFoot} />
      </article>
    </ContentTap>
  )
}
