/*
 * Draws a fixed list of seven names with their invitation counts, in the order of the array, with
 * a medal picture for the first three places and a plain number for the others.
 */
import { Res } from '@/utils/look/res'
import styles from './detail.module.css'

/** No server keeps this ranking: it is the same in every room. */
const USERS = [
  { nickName: '张三', fansSum: 1562 },
  { nickName: '李四', fansSum: 1386 },
  { nickName: '王五', fansSum: 1019 },
  { nickName: '赵六', fansSum: 892 },
  { nickName: '钱七', fansSum: 573 },
  { nickName: '周八', fansSum: 149 },
  { nickName: '孙九', fansSum: 34 },
]

export function LiShareRankV() {
  // Looked up by position from zero: at 3 there is no entry, so that row shows the number 4
  // instead.
  const medals = [Res.dataRankOne, Res.dataRankTwo, Res.dataRankThree]
  return (
    <div className={styles.shareRank}>
      <ol>
        {USERS.map(({ nickName, fansSum }, at) => (
          <li key={nickName}>
            <span className={styles.rank}>
              {medals[at] ? <img src={medals[at]} alt={`${at + 1}`} /> : at + 1}
            </span>
            <img className={styles.avatar} src={Res.defaultAvatar} alt="" />
            {nickName}
            <span className={styles.invited}>
              邀请数：<b>{fansSum}</b>
            </span>
          </li>
        ))}
      </ol>
    </div>
  )
}
