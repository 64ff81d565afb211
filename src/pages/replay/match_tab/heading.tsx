/*
 * Sets a plain string as a third-level heading over the shared selection picture.
 */
import { Res } from '@/utils/look/res'
import styles from './collection.module.css'

export function Heading({ children }: { children: string }) {
  return (
    <h3 className={styles.heading} style={{ backgroundImage: `url(${Res.select})` }}>
      {children}
    </h3>
  )
}
