import { Res } from '@/utils/look/res'
import styles from './ranking.module.css'

/** A place in a ranking. The first three have medals. */
export function Place({ place }: { place: number }) {
  const medal = [Res.dataRankOne, Res.dataRankTwo, Res.dataRankThree][place - 1]
  return <span className={styles.place}>{medal ? <img src={medal} alt={String(place)} /> : place}</span>
}
