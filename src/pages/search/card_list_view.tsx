/*
 * Wraps each row of a paged list so that the rows together look like one card, with special styles
 * for the two ends.
 */
import type { ComponentProps } from 'react'
import { PagedListView } from '@/components/lists/paged_list_view'
import { cx } from '@/platform/class_names'
import styles from './search_lists.module.css'

/** A paged list whose rows lie on one white card. */
export function CardListView<T>({ renderItem, ...props }: ComponentProps<typeof PagedListView<T>>) {
  // A single row is first and last at once. The last one is found anew at each render, so it moves
  // down when a page is added.
  return (
    <PagedListView
      {...props}
      className={styles.list}
      renderItem={(item, index) => (
        <div
          className={cx(
            styles.inset,
            index === 0 && styles.first,
            index === props.list.items.length - 1 && styles.last,
          )}
        >
          <div className={styles.slice}>{renderItem(item, index)}</div>
        </div>
      )}
    />
  )
}
