/*
 * Shows a header above a list of labelled figures, or a no-data view when the list is empty.
 */
import type { ReactNode } from 'react'
import { CusNoDataView } from '@/components/lists/empty_views'
import type { MapDataModel } from '@/models/content/figure_models'
import styles from './basketball.module.css'

interface Props {
  left?: ReactNode
  right: ReactNode
  /**
   * Labels serve as React keys, so they must differ within one card. Only an undefined value
   * becomes '-'; a 0 stays 0.
   */
  items: readonly MapDataModel[]
}

/** Labelled figures, four to a row. */
export function GridViewCardView({ left, right, items }: Props) {
  return (
    <section className={styles.grid}>
      <header>
        <div>{left}</div>
        {right}
      </header>
      {items.length === 0 ? (
        <CusNoDataView height={300} bgColor="transparent" />
      ) : (
        <dl>
          {items.map(({ label, value = '-' }) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
      )}
    </section>
  )
}
