import type { CSSProperties, ReactNode } from 'react'
import { cx } from '@/platform/class_names'
import { Res } from '@/utils/look/res'
import { StyleUtil } from '@/utils/look/style_util'
import styles from './containers.module.css'

/** Size, margin, padding, corners and fill come from the caller's class, which wins over the defaults. */
interface BoxProps {
  className?: string
  children?: ReactNode
}

interface CardProps extends BoxProps {
  /** Without one there is no title row, and no `more`. */
  title?: string
  titleSize?: number
  titleColor?: string
  titleWeight?: number
  /** For the title row's margin. */
  titleClassName?: string
  /** At the right end of the title row. */
  more?: ReactNode
  /** The children fill the rest of the card's height. */
  expandChild?: boolean
}

export function CusCardView({ title, titleSize, ...props }: CardProps) {
  const titleLook = {
    fontSize: titleSize && StyleUtil.sp(titleSize),
    color: props.titleColor,
    fontWeight: props.titleWeight,
    backgroundImage: `url(${Res.png('select')})`,
  }
  return (
    <section className={cx(styles.card, props.className)}>
      {title && (
        <header className={cx(styles.head, props.titleClassName)}>
          <h2 className="ellipsis" style={titleLook}>
            {title}
          </h2>
          {props.more}
        </header>
      )}
      <div className={cx(props.expandChild && styles.expanded)}>{props.children}</div>
    </section>
  )
}

export enum LayoutOrientation {
  horizontal = 'row',
  vertical = 'column',
}

interface LinearProps extends BoxProps {
  orientation: LayoutOrientation
  mainAxisAlignment?: CSSProperties['justifyContent']
  crossAxisAlignment?: CSSProperties['alignItems']
}

/** A white row or column. */
export function CusLinearLayoutView(props: LinearProps) {
  const flow = {
    flexDirection: props.orientation,
    justifyContent: props.mainAxisAlignment,
    alignItems: props.crossAxisAlignment,
  }
  return (
    <div className={cx(styles.linear, props.className)} style={flow}>
      {props.children}
    </div>
  )
}

interface TableProps {
  /** Rows of cells, which share the row's width equally. */
  data: { label: string; value?: string | number }[][]
  /** Used in turn. */
  rowColors?: string[]
  className?: string
}

export function CusTableColumnView({ data, rowColors = ['#F5F6F8', '#FFFFFF'], className }: TableProps) {
  return (
    <div className={className}>
      {data.map((cells, row) => (
        <dl key={row} className={styles.row} style={{ background: rowColors[row % rowColors.length] }}>
          {cells.map(({ label, value }, column) => (
            <div key={column}>
              <dt>{label}</dt>
              <dd className="ellipsis">{value}</dd>
            </div>
          ))}
        </dl>
      ))}
    </div>
  )
}
