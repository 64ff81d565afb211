/*
 * Places the match's information block on a poster and, when both sides have score lists, a titled
 * table of set scores under it. Without both lists the title goes too.
 */
import { PosterSectionTitle } from '@/components/poster/poster_blocks'
import type { MatDetailModel } from '@/models/match/mat_detail_model'
import { TMatchCountWidget } from '@/pages/match_tabs/t_match_count_view'
import { MatShareQrMatInfoView } from './score_block'
import type { PosterSections } from './sections'

/** Badminton, table tennis and volleyball. */
export function SetBlocks({ match, sections }: { match: MatDetailModel; sections: PosterSections }) {
  // The first entry isn't counted as a set: a home list of 4 gives a setCount of 3.
  const { homeList, awayList } = sections.scores ?? {}
  return (
    <>
      <MatShareQrMatInfoView match={match} />
      {homeList && awayList && (
        <>
          <PosterSectionTitle>比分统计</PosterSectionTitle>
          <TMatchCountWidget
            rows={[
              [match.homeTeamPhoto, ...homeList],
              [match.awayTeamPhoto, ...awayList],
            ]}
            setCount={homeList.length - 1}
          />
        </>
      )}
    </>
  )
}
