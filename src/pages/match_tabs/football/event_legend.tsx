/*
 * Shows two fixed rows of icons with their names as the key to the football timeline. It takes no
 * data.
 */
import type { ReactNode } from 'react'
import { CusIconBtn } from '@/components/buttons/cus_icon_btn'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import styles from './ftb_event_view.module.css'

const _card = (background: string) => <i className={styles.card} style={{ background }} />

/** The key to the timeline's icons. */
export function EventLegend() {
  // The names are both the labels and the React keys, and they appear in the order written here.
  const rows: Record<string, ReactNode>[] = [
    {
      进球: Res.goals,
      乌龙球: Res.iconOwnGoal,
      点球: Res.iconPenaltyKick,
      助攻: Res.assist,
      罚失点球: Res.iconFashi,
    },
    {
      红牌: _card('#f44336'),
      黄牌: _card('#ffeb3b'),
      换人: Res.substitute,
      角球: Res.cornerKickCircle,
      '2黄换一红': Res.iconYellowRedCard,
    },
  ]
  // Names longer than three characters get the wide style, which here are the last of each row:
  // 罚失点球 and 2黄换一红.
  return (
    <div className={styles.legend}>
      {rows.map((row, at) => (
        <p key={at}>
          {Object.entries(row).map(([name, icon]) => (
            <CusIconBtn
              key={name}
              className={cx(name.length > 3 && styles.wide)}
              icon={icon}
              iconSize={26}
              interval={10}
              text={name}
            />
          ))}
        </p>
      ))}
    </div>
  )
}
