/*
 * Shows a competition's notices one at a time, rolling to the next every five seconds. A tap opens
 * the whole news list, whichever notice is in view.
 */
import '@/title_font.css'
import { useEffect, useState } from 'react'
import { Icon } from '@/components/pictures/icons'
import type { CompDetailsModel } from '@/models/competition/comp_details_model'
import { G } from '@/utils/g'
import styles from './home.module.css'

const TURN_MS = 5000

export function NoticeBar({ detail }: { detail: CompDetailsModel }) {
  const notices = detail.getNoticeList() ?? []
  const turns = notices.length > 1
  // Only ever grows and serves as the reel's key, so React mounts a new reel at each turn, holding
  // the outgoing title above the incoming one.
  const [turn, setTurn] = useState(0)
  useEffect(() => {
    // A single notice or none needs no timer. The effect depends on this flag rather than on the
    // list, so redrawing does not restart the interval.
    if (!turns) return
    const timer = setInterval(() => setTurn((old) => old + 1), TURN_MS)
    return () => clearInterval(timer)
  }, [turns])
  // The remainder wraps the count: with 3 notices, turn 4 shows index 1 after index 0.
  const titleAt = (at: number) => (notices.length > 0 ? notices[at % notices.length].title : '赛事暂无公告')
  return (
    <div className={styles.notices}>
      <b>公告</b>
      <button type="button" className="reach" onClick={() => G.pushNamed('/CompetitionNewsList', detail)}>
        <span className={styles.window}>
          <span key={turn} className={styles.reel}>
            {turn > 0 && (
              <span className="ellipsis" aria-hidden>
                {titleAt(turn - 1)}
              </span>
            )}
            <span className="ellipsis">{titleAt(turn)}</span>
          </span>
        </span>
        <Icon name="forward" />
      </button>
    </div>
  )
}
