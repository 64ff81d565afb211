/*
 * Provides the rows and the support button from which the rankings are built. Players and teams
 * share `PlayerRow`, which can carry the button, while fans get `FanRow` with their avatar and
 * level mark. The rows only draw: the place is given by the caller, and a tap passes the entry's
 * `playerID` up through `onSupport`.
 */
import { CusUserLvMarkView } from '@/components/badges/cus_user_lv_mark_view'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { CusDefCircleImgView } from '@/components/pictures/def_images'
import { UserAvatar } from '@/components/pictures/user_avatar'
import type { PlayerRankModel } from '@/models/match/rank_models'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './rank_rows.module.css'

/**
 * The ID is optional in the model and is passed on unchecked, so a handler must cope with
 * undefined.
 */
export type OnSupport = (playerID: string | undefined) => void

interface EntryProps {
  entry: PlayerRankModel
  onSupport?: OnSupport
  className?: string
}

export function SupportButton({ entry, onSupport, className }: EntryProps) {
  return (
    <button
      type="button"
      className={cx(styles.support, className)}
      onClick={() => onSupport?.(entry.playerID)}
    >
      点赞
    </button>
  )
}

/**
 * A missing count is shown as 0, which agrees with how `byLikes` sorts it.
 */
function Likes({ entry }: EntryProps) {
  return (
    <CusIconBtn
      className={styles.likes}
      icon={Res.png('red_like_icon')}
      iconSize={28}
      interval={8}
      text={String(entry.likeNum ?? 0)}
    />
  )
}

/** Without `onSupport` it has no button. */
export function PlayerRow({ place, className, ...props }: EntryProps & { place: number }) {
  // `className` has been taken out of `props` and belongs to the row alone. Otherwise spreading
  // `props` into the button below would put the row's class on the button too.
  const { entry, onSupport } = props
  return (
    <li className={cx(styles.row, className)}>
      <span className={styles.place}>{place}</span>
      <CusDefCircleImgView url={entry.photo} width={94} height={94} />
      <div className={styles.texts}>
        <h3 className="ellipsis">{entry.playerName}</h3>
        <Likes entry={entry} />
      </div>
      {onSupport && <SupportButton {...props} />}
    </li>
  )
}

/**
 * Takes the same props as a player's row but reads only the place and the entry, so an `onSupport`
 * given to it has no effect.
 */
export function FanRow({ place, entry }: EntryProps & { place: number }) {
  return (
    <li className={styles.row}>
      <span className={styles.place}>{place}</span>
      <UserAvatar user={entry} size={94} />
      <div className={styles.fan}>
        <h3 className="clamp">{entry.playerName}</h3>
        <CusUserLvMarkView user={entry} />
      </div>
      <span className={styles.label}>贡献值</span>
      <Likes entry={entry} />
    </li>
  )
}
