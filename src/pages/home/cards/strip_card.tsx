/*
 * Provides the shared frame for cards in a sideways row. Strip holds the row, and StripCard places
 * a ground, a picture, two lines of text, a tap area and a follow button. The caller builds the
 * ground and picture and hands them in, for which TintedGround offers a ready backdrop.
 */
import type { ReactNode } from 'react'
import { CardTap } from '@/components/buttons/card_tap'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import { cx } from '@/platform/class_names'
import type { FeedFollowTarget } from '@/service/follow_req_service'
import { Res } from '@/utils/look/res'
import { CardFollowBtn } from './card_follow_btn'
import { stripGradient } from './card_texts'
import styles from './strip_card.module.css'

/** A row of `StripCard`s that scrolls sideways. */
export function Strip({ children }: { children: ReactNode[] }) {
  // An empty array gives false, which React renders as nothing, so no bare strip is left on the
  // page.
  return children.length > 0 && <div className={styles.strip}>{children}</div>
}

interface Props {
  /** The anchor's picture reaches above its card; the star's texts stand at the left. */
  kind: 'anchor' | 'team' | 'star'
  ground: ReactNode
  picture: ReactNode
  name?: string
  note: ReactNode
  /**
   * Goes to the card's own follow button, apart from onTap, which belongs to the tap area.
   */
  follow: FeedFollowTarget
  onTap: () => void
}

export function StripCard({ kind, ground, picture, name, note, follow, onTap }: Props) {
  return (
    <article className={styles.card} data-kind={kind}>
      <div className={styles.ground}>{ground}</div>
      <CardTap label={name} onTap={onTap} />
      <div className={styles.picture}>{picture}</div>
      <h3 className="ellipsis">{name}</h3>
      <p className={cx('ellipsis', styles.note)}>{note}</p>
      <CardFollowBtn target={follow} className={styles.follow} isOnOwn />
    </article>
  )
}

/** The server's colours, with a faint blow-up of the card's picture. */
export function TintedGround({ colors, url }: { colors?: string[]; url?: string }) {
  // The layers come in document order: gradient, blurred picture, waves. Without a url the middle
  // one is left out.
  return (
    <>
      <div style={{ background: stripGradient(colors) }} />
      {url && <CusImgCacheView className={styles.blurred} url={url} defImagePath="" />}
      <img className={styles.waves} src={Res.png('home_hot_team_star_bg')} alt="" />
    </>
  )
}
