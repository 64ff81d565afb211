/*
 * Stacks the blocks of a basketball poster: the result, the scores by period, the best players, a
 * box score for each side and the full statistics. It loads nothing itself: the match gives the
 * teams and the result, and the sections give the rows of the other blocks.
 */
import { PosterSectionTitle } from '@/components/poster/poster_blocks'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { BkbFullCountShareView } from '@/pages/match_tabs/bkb_full_count_share_view'
import { MatShareQrScoreStatView } from '@/pages/match_tabs/mat_share_qr_score_stat_view'
import { OptimalView } from '@/pages/match_tabs/optimal_view'
import { MatShareQrPlayerStatView } from './player_table'
import { MatShareQrMatInfoView } from './score_block'
import type { PosterSections } from './sections'

export function BasketballBlocks({ match, sections }: { match: MatDetailModel; sections: PosterSections }) {
  const { scores, optimal, players, boxScores, fullCount } = sections
  // In the order of `boxScores`, home before away, because the index of a box score picks its
  // heading here. A side without lines loses its heading along with its table.
  const names = [match.homeTeamName, match.awayTeamName]
  return (
    <>
      <MatShareQrMatInfoView match={match} />
      <PosterSectionTitle>比分统计</PosterSectionTitle>
      <MatShareQrScoreStatView match={match} scores={scores} />
      <PosterSectionTitle>本场最佳</PosterSectionTitle>
      <OptimalView rows={optimal} players={players} match={match} isShare />
      {boxScores.map(
        (lines, side) =>
          lines.length > 0 && (
            <section key={side}>
              <PosterSectionTitle>{names[side]}</PosterSectionTitle>
              <MatShareQrPlayerStatView players={lines} match={match} />
            </section>
          ),
      )}
      <PosterSectionTitle>全场统计</PosterSectionTitle>
      <BkbFullCountShareView rows={fullCount} match={match} />
    </>
  )
}
