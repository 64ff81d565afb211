import type { ReactNode } from 'react'
import { Icon } from '@/components/pictures/icons'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './display_sec_head_view.module.css'

interface Props {
  title?: string
  /** Right after the title, which it sets in italics. */
  logo?: ReactNode
  moreTitle?: string
  bottomView?: ReactNode
  hideMore?: boolean
  onTapMore?: () => void
  /** For another space around it, which is its padding. */
  className?: string
}

/** The header of a section: its name, and the way to all of it. */
export function DisplaySecHeadView({ title, logo, moreTitle = '更多', bottomView, ...props }: Props) {
  return (
    <header className={cx(styles.head, !!bottomView && styles.withBottom, props.className)}>
      <div className={styles.row}>
        <h2 className={cx('ellipsis', !!logo && styles.italic)}>{title}</h2>
        {logo}
        {!props.hideMore && (
          <button type="button" className={styles.more} onClick={props.onTapMore}>
            {moreTitle}
            <Icon name="forward" />
          </button>
        )}
      </div>
      {bottomView}
    </header>
  )
}

/** The line over the competitions' ranking. `className` gives it its margin. */
export function DisComHotTopHeadView({ className }: { className?: string }) {
  return (
    <p className={cx(styles.ranking, className)}>
      <img src={Res.iconHot} alt="" />
      <b>实时榜</b>
      <img src={Res.png('home_hot_rank_statistics')} alt="" />
      统计范围：昨天到现在
    </p>
  )
}
