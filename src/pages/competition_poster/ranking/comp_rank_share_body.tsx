/*
 * Wraps content that is already rendered in the competition's poster, with the title and the
 * optional group name in brackets above it.
 */
import { CompPageRouter, type CompRankSharePageRouter } from '@/routes/entity/competition_routers'
import { CompetitionPoster } from '../competition_poster'
import styles from './ranking.module.css'

/** The poster of a ranking or a points table, which the opener draws. */
export default function CompRankShareView({ args }: { args: CompRankSharePageRouter }) {
  // Taking these four out leaves the fields that describe the competition, from which the router
  // for the poster is built.
  const { shareTitle, groupName, shareUrl, content, ...competition } = args
  return (
    <CompetitionPoster
      competition={CompPageRouter.of(competition)}
      shareUrl={shareUrl}
      title={
        <h2 className={styles.title}>
          {shareTitle}
          {groupName && <small>{`(${groupName})`}</small>}
        </h2>
      }
    >
      <div className={styles.content}>{content}</div>
    </CompetitionPoster>
  )
}
