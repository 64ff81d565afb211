/*
 * Draws a post as a column: author, title, media and bottom line. The caller picks the kind of
 * media with `itemType`, and the record supplies the rest. The author and the menu button have
 * taps of their own; opening the post is left to whatever wraps the card.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CardButton } from '@/components/buttons/card_tap'
import { Icon } from '@/components/pictures/icons'
import { UserAvatar } from '@/components/pictures/user_avatar'
import { CusTextEmojiView } from '@/components/text/cus_text_emoji_view'
import { cx } from '@/platform/class_names'
import { useAction } from '@/platform/view_state'
import { useProfile } from '@/provider/user_model_noti'
import { pushUserPerson } from '@/service/open_user'
import { CusUserLvMarkView } from '../badges/cus_user_lv_mark_view'
import { BottomLine, type ContentItemProps } from './bottom_line'
import { type ShareContentOptions, shareContent } from './content_actions'
import styles from './content_items.module.css'
import { ContentPictures, VideoCover } from './content_media'

/**
 * Plain numbers, compared with `itemType` below; a value that matches neither still gives a valid
 * card, just without media.
 */
export const ContentItemType = { pictures: 1, shortVideo: 2 } as const

interface Props extends ContentItemProps, ShareContentOptions {
  /** A `ContentItemType`; any other shows no media. */
  itemType: number
}

/** The card of a picture post or a short video, under its author. */
export function CusGraphColumnItem({ itemType, data, displayType, className, ...share }: Props) {
  // Whatever isn't named in the parameters ends up in `share` and goes to `shareContent`. A new
  // prop for the card itself must be taken out there, or it travels along.
  const { title, mediaList = [] } = data
  // May be undefined, so the label falls back to 作者 and the level badge is left out.
  const user = useProfile(data.user)
  const action = useAction()
  // An empty `mediaList` hides the media of both types, so `ContentPictures` never draws an empty
  // grid here. This holds for a short video as well, although its cover comes from `iconUrl`.
  const shown = mediaList.length > 0 ? itemType : undefined
  // The title gets the `viewed` style from the record's `isViewed`, which changes in place, so the
  // card has to be drawn again to show it.
  return (
    <article className={cx(styles.card, styles.column, className)}>
      <header className={styles.author}>
        <CardButton
          aria-label={`${user?.nickName ?? '作者'}的主页`}
          onTap={() => pushUserPerson(action, data)}
        >
          <UserAvatar
            user={user}
            size={74}
            borderWidth={1}
            borderColor="#E2E5EC"
            badgeSize={27}
            badgeRight={2}
          />
        </CardButton>
        <div>
          <div className={styles.name}>
            <b className="ellipsis">{user?.nickName}</b>
            {user && <CusUserLvMarkView user={user} />}
          </div>
          <time>{data.pubTime}</time>
        </div>
        <CardButton className={styles.more} aria-label="更多" onTap={() => shareContent(data, share)}>
          <Icon name="moreUpright" />
        </CardButton>
      </header>
      {title && (
        <CusTextEmojiView
          text={title}
          maxLines={2}
          className={cx(styles.title, data.isViewed && styles.viewed)}
        />
      )}
      {shown === ContentItemType.pictures && <ContentPictures mediaList={mediaList} />}
      {shown === ContentItemType.shortVideo && (
        <VideoCover url={data.iconUrl} imageType={ImgCacheType.videoNews} className={styles.shortVideo} />
      )}
      <BottomLine data={data} displayType={displayType} className={styles.columnLine} />
    </article>
  )
}
