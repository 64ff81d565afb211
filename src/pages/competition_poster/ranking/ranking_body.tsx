/*
 * Draws the leading players or teams of a ranking as a poster. `CompRankQr` gathers the
 * competition's data, the address to share and the rendered `Ranking` into the arguments of
 * `CompRankShareView`, and returns that view directly instead of opening another page. `Ranking`
 * trims the rows and writes their figures with `valueText`.
 */
import { ImgCacheType } from '@/common/img_cache_type'
import { CusTrapezoidClipper } from '@/components/competition/poster_parts'
import { CusImgCacheView } from '@/components/pictures/cus_img_cache_view'
import type { PlayerRankGroupData, TeamRankGroupData } from '@/models/competition/rankings'
import { RequestConstUrl } from '@/request/request_const_url'
import { type CompPageRouter, CompRankSharePageRouter } from '@/routes/entity/competition_routers'
import { Res } from '@/utils/look/res'
import { rankValue } from '@/utils/sport/rank_value'
import { SportTool } from '@/utils/sport/sport_tool'
import type { RankingPoster } from '../open_poster'
import CompRankShareView from './comp_rank_share_body'
import styles from './ranking.module.css'

interface Props {
  competition: CompPageRouter
  poster: RankingPoster
}

/** The first of a ranking of players (`CompPlayerRankQr`) or teams (`CompTeamRankQr`). */
export default function CompRankQr({ competition, poster }: Props) {
  const { competitionID, competitionName, competitionLogo, competitionData, sportType, userRole } =
    competition
  // Ends in the first two query parameters; the ones that depend on the ranking are appended
  // below.
  const page = `${RequestConstUrl.getCompetitionShareUrl()}?competitionid=${competitionID}&sportType=${sportType}`
  // Goes into the shared address, so the link names the same kind of ranking as the poster.
  const tab = poster.kind === 'playerRanking' ? 'player' : 'team'
  // `content` is a rendered element and not data, so the shared view needs to know nothing of
  // rankings.
  const args = CompRankSharePageRouter.of({
    shareTitle: poster.title,
    groupName: poster.groupName,
    competitionID,
    competitionName,
    competitionLogo,
    competitionData,
    sportType,
    userRole,
    shareUrl: `${page}&navlocked=false&Firstlevel=2&Secondary=${tab}`,
    content: <Ranking poster={poster} sportType={sportType} />,
  })
  return <CompRankShareView args={args} />
}

/** The poster leaves the penalties out. */
export const valueText = (
  { total, avg }: TeamRankGroupData | PlayerRankGroupData,
  { groupName, isAverage }: RankingPoster,
) => rankValue({ total, avg }, groupName, isAverage)

function Ranking({ poster, sportType }: { poster: RankingPoster; sportType?: number }) {
  // Settles the headings and the styling only. The layout of a row depends on whether the row has
  // the key `playerName`, whatever its value, so a player without a name still gets a player's row
  // with a dash.
  const isOfPlayers = poster.kind === 'playerRanking'
  // The heading counts the rows that remain: with a `maxTop` of 10 and 7 rows it reads Top7.
  // Places are numbered by position, so the rows must arrive sorted, and equal values still get
  // successive numbers.
  const rows: (PlayerRankGroupData | TeamRankGroupData)[] = poster.rows.slice(0, poster.maxTop)
  return (
    <div className={styles.ranking} data-players={isOfPlayers || undefined}>
      <header>
        <h3 style={{ clipPath: CusTrapezoidClipper.getClip() }}>
          <i>{`Top${rows.length}`}</i>
          {isOfPlayers ? '球员' : '球队'}
        </h3>
        {isOfPlayers && <span>球队</span>}
        <span>{poster.isAverage ? '场均' : '总计'}</span>
      </header>
      <ol>
        {rows.map((row, at) => (
          <li key={at}>
            <b>{at + 1}</b>
            {'playerName' in row ? (
              <>
                <CusImgCacheView
                  url={row.playerPhoto}
                  w={46}
                  h={46}
                  imageType={ImgCacheType.userLogo}
                  defImagePath={Res.defaultAvatar}
                />
                <p className="ellipsis">{`[${row.playerNo || '-'}]${row.playerName ?? '-'}`}</p>
                <p className={styles.team}>{row.teamName ?? '-'}</p>
              </>
            ) : (
              <>
                <CusImgCacheView
                  url={row.teamLogo}
                  w={46}
                  h={46}
                  imageType={ImgCacheType.competitionTeamRankTeamLogo}
                  defImagePath={SportTool.getTeamLogo(sportType)}
                />
                <p className="ellipsis">{row.teamName}</p>
              </>
            )}
            <data>{valueText(row, poster)}</data>
          </li>
        ))}
      </ol>
    </div>
  )
}
