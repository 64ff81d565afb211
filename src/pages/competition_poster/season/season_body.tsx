/*
 * Assembles the season poster from the competition's full statistics. One loader serves two
 * readers: `useListen` gives the frame its name, logo and dates, and `PosterData` hands the loaded
 * season to the four cards.
 */
import { PosterData, usePosterData } from '@/components/poster/poster_data'
import { CompetitionFullStatisticModel } from '@/models/competition/competition_full_statistic_model'
import { useListen } from '@/platform/notifier'
import { RequestTool } from '@/request/request_tool'
import { CompPageRouter } from '@/routes/entity/competition_routers'
import { TimeTool } from '@/utils/text/time_tool'
import { CompetitionPoster } from '../competition_poster'
import { PlayerGlory, TeamGlory } from './glory'
import { CompetitionInfluence, CompetitionSplendid } from './match_figures'
import styles from './season.module.css'

interface Props {
  /**
   * Three fields are enough to ask for the statistics and set up the frame; the name and logo come
   * from the reply.
   */
  competition: Pick<CompPageRouter, 'sportType' | 'competitionID' | 'userRole'>
}

export default function CompStatsQr({ competition }: Props) {
  // The opener's record has more, such as the sponsors, which this poster leaves out.
  const { competitionID, sportType, userRole } = competition
  const loader = usePosterData(async () => {
    const reply = await new RequestTool().competition.competitionFullStatistic({ competitionID, sportType })
    // A failed reply becomes undefined instead of an exception, so the loader ends up without a
    // season.
    return reply.ok ? reply.one(CompetitionFullStatisticModel) : undefined
  })
  // Makes the component draw again when the loader changes. Until a season arrives `value` is
  // undefined, so the frame has to cope without a name, logo or dates.
  const { value } = useListen(loader)
  // Start and end are formatted one by one and joined with a hyphen in the title. The slashes
  // inside each date keep that hyphen readable as the span between them.
  const dates = [value?.startDate, value?.endDate].map((date) => TimeTool.formatDate(date, 'yyyy/MM/dd'))
  return (
    <CompetitionPoster
      competition={CompPageRouter.of({
        competitionID,
        sportType,
        userRole,
        competitionName: value?.title,
        competitionLogo: value?.logo,
      })}
      eventID={0}
      title={<p className={styles.dates}>{dates.join('-')}</p>}
    >
      <PosterData loader={loader}>
        {(season) => (
          <div className={styles.season}>
            <CompetitionInfluence season={season} />
            <CompetitionSplendid season={season} />
            <TeamGlory season={season} />
            <PlayerGlory season={season} />
          </div>
        )}
      </PosterData>
    </CompetitionPoster>
  )
}
