/*
 * Renders the foot of a content card: what the item is about, its comment count and, depending on
 * the props, a like button and a close button. The like state is read through a relation hook,
 * with the item's own count as the fallback. Closing an item hands its model to the shared shield
 * notifier, and the lists that listen there can drop it.
 */
import { CacheUserTool } from '@/cache/cache_user_tool'
import { CardButton } from '@/components/buttons/card_tap'
import { Icon } from '@/components/pictures/icons'
import type { DisDataModel } from '@/models/content/dis_data_model'
import { cx } from '@/platform/class_names'
import { Provider } from '@/platform/notifier'
import { Spinner } from '@/platform/overlay_view'
import { useAction } from '@/platform/view_state'
import { FindShieldModelNoti } from '@/provider/find_shield_model_noti'
import { useCommentCount, useRelation } from '@/service/use_relation'
import { Res } from '@/utils/look/res'
import { OrganiRelatType } from '@/utils/sport/organi_relat_type'
import styles from './bottom_line.module.css'
import { CusInformDialogBtn } from './cus_inform_dialog_btn'

export interface ContentItemProps {
  data: DisDataModel
  /** 0 shows the close button, except on the viewer's own. */
  displayType?: number
  /** For other margins, paddings or corners than the feed's. */
  className?: string
}

/** What the item is about, its counts and its close button. The compact one has no like button. */
export function BottomLine({
  data,
  displayType,
  className,
  isCompact,
}: ContentItemProps & { isCompact?: boolean }) {
  // The test is for exactly 0, so an omitted `displayType` shows no close button either.
  return (
    <footer className={cx(styles.line, isCompact && styles.compact, className)}>
      <p className="ellipsis">{OrganiRelatType.getRelatedNameByType(data.relatedType, data)}</p>
      <span className={styles.count}>
        <img src={Res.iconComment} alt="评论" />
        {useCommentCount(data)}
      </span>
      {!isCompact && <LikeButton data={data} />}
      {displayType === 0 && !CacheUserTool.isViewer(data.user?.id) && (
        <CusInformDialogBtn
          className={styles.close}
          icon={<Icon name="close" />}
          contentID={data.contentID}
          publishDate={data.pubTime}
          onShield={() => Provider.of(FindShieldModelNoti).shield(data)}
        />
      )}
    </footer>
  )
}

function LikeButton({ data }: { data: DisDataModel }) {
  const action = useAction()
  // The defaults replace only `undefined`: with no known relation, a `likeCount` of 4 shows as 4
  // and not liked, whereas a known count of 0 stays 0.
  const { is: isLiked = false, count = data.likeCount ?? 0 } = useRelation({
    type: 'post',
    id: data.contentID,
  })
  // Imported on tap, so the like code isn't loaded just to draw a card. The loading is part of the
  // action, so the spinner covers it too.
  const like = async () => (await import('./like_content')).likeContent(data)
  return (
    <CardButton
      className={styles.count}
      aria-label={`点赞 ${count}`}
      aria-pressed={isLiked}
      onTap={() => action.run(like, { overlay: false })}
    >
      {action.isRunning() ? (
        <Spinner />
      ) : (
        <img src={Res.png(isLiked ? 'icon_like_active' : 'icon_like')} alt="" />
      )}
      {count}
    </CardButton>
  )
}
