import type { ComponentProps, ReactNode } from 'react'
import { CardTap } from '@/components/buttons/card_tap'
import { FollowBtniew } from '@/components/buttons/follow_btniew'
import { cx } from '@/platform/class_names'
import styles from './follow_row.module.css'

interface Props {
  name: string | undefined
  /** A picture or a rank. */
  leading: ReactNode
  /** Follows the name in its line. */
  mark?: ReactNode
  follow: ComponentProps<typeof FollowBtniew>
  onTap: () => void
  className?: string
}

/** A circle, a topic or a streamer in a list, with its follow button. */
export function FollowRow({ name, leading, mark, follow, onTap, className }: Props) {
  return (
    <article className={cx(styles.row, className)}>
      <CardTap label={name} onTap={onTap} />
      {leading}
      <div className={styles.name}>
        <h3 className="clamp">{name}</h3>
        {mark}
      </div>
      <FollowBtniew look="outlined" unText="+ 关注" className={styles.follow} {...follow} />
    </article>
  )
}
